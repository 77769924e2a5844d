/*
 * Lists the organisation's people with search, filters, orders and menus for one or several of
 * them. The list query feeds both the bar and the table, and the table reads its rows through
 * readRows, which adds to each person the menu that applies. Row menus and the group menu end in
 * the same act function, which writes, navigates to the form or opens the move dialog. Changes
 * announced by the user service make the table load again.
 */
import { Mail, MapPin } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import type { User } from '~/data/users/user'
import { userService } from '~/data/users/user-service'
import { userUIService } from '~/data/users/user-ui-service'
import { AdminPage } from '~/kit/layout/admin-page'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableApi } from '~/kit/lists/table/table-options'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { mediaQueries } from '~/kit/styles/tokens'
import { useListQuery } from '~/parts/records/use-list-query'
import { editAction } from '~/parts/records/usual-actions'
import { mayEdit } from '~/parts/users/person/person-store'
import { ownLocations, toListFilters, useUserFilters } from '~/parts/users/person/user-filters'
import { modalService } from '~/platform/dialogs'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { mailTo } from '~/parts/users/person/contact'
import { peopleColumns, peopleOrders } from './people-columns'

/** Everybody in the organisation. */
export default function PeoplePage() {
  // Undefined until the table has loaded for the first time, then set through onDataLoad.
  const [count, setCount] = useState<number>()
  const filters = useUserFilters()
  const places = ownLocations(filters)
  const { bar, list } = useListQuery('samplelayouts.people', toListFilters(filters), peopleOrders())

  const isWide = useMediaQuery(mediaQueries.tabletLandscape)
  const table = useRef<TableApi<Row>>(null)
  // The table is looked up when a change arrives, not when subscribing, so the effect needs no
  // dependencies. What subscribe returns goes to React as the effect's cleanup.
  useEffect(() => userUIService.subscribe(() => void table.current?.reloadData()), [])

  // Takes a list even for a single row, whose menu passes [person], so that both menus can share
  // it.
  async function act(people: User[], action: string): Promise<void> {
    if (action === 'write') window.location.assign(mailTo(people))
    const [first] = people
    // Editing concerns one person, so only the first counts; the action is offered in row menus,
    // not in the group menu.
    if (action === 'edit' && first) await routerService.navigate('samplelayouts.personform', { id: first.id })
    // Writing and editing end here, and so does any unknown action.
    if (action !== 'move') return
    const isMoved = await modalService.ask({
      component: 'samplePeopleMoveModal',
      size: 'sm',
      resolve: { people, places },
    })
    // The boxes are cleared only after a move; whoever cancels keeps the selection and can try
    // again.
    if (isMoved) table.current?.toggleCheckAll(false)
  }

  return (
    <AdminPage
      title={t('SAMPLES.PEOPLE.TITLE', 'People')}
      count={count}
      backHref={routerService.getHref('samplelayouts.kit') ?? ''}
    >
      <ListBar {...bar} searchPlaceholder={t('SAMPLES.PEOPLE.SEARCH', 'Name, job or department')} />
      <ItemTable
        {...list}
        ref={table}
        aria-label={t('SAMPLES.PEOPLE.TITLE', 'People')}
        columns={peopleColumns()}
        showHeader
        sortable
        // On a phone each row's menu is enough, and the boxes would lie on the faces.
        checkBox={isWide ? 'always' : 'none'}
        paging={{ type: 'virtual', itemsPerPage: 50 }}
        retrieveItemsAsync={readRows}
        onDataLoad={(_, found) => setCount(found)}
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={
          <EmptyState
            imageSrc="images/smcta/no-users.svg"
            title={t('SAMPLES.PEOPLE.NOBODY', 'Nobody is here yet')}
            text={t('SAMPLES.PEOPLE.NOBODY_HINT', 'People appear here once they are invited.')}
          />
        }
        onItemClick={({ id }) => void routerService.navigate('samplelayouts.person', { id })}
        onActionMenuItemClick={(person, action) => void act([person], action)}
        groupActionMenus={[{ items: [writeAction(), ...(places.length > 1 ? [moveAction()] : [])] }]}
        onGroupActionMenuItemClick={(people, action) => void act(people, action)}
      />
    </AdminPage>
  )
}

/**
 * A person plus what the table itself needs on a row, such as the menu under _ActionMenu.
 */
type Row = User & TableRecord

const writeAction = () => ({ value: 'write', label: t('SAMPLES.PEOPLE.WRITE', 'Write'), icon: Mail })
/**
 * Offered only where there is more than one location, since with a single one there is nowhere to
 * move to.
 */
const moveAction = () => ({ value: 'move', label: t('SAMPLES.PEOPLE.MOVE', 'Move'), icon: MapPin })

/**
 * Stands outside the component, so the table gets the same function on each render. Only the items
 * are changed into rows; the size passes through as it came. Somebody without an email address
 * whom the signed-in person may not edit gets a menu with no items.
 */
const readRows = (criteria: ListCriteria) =>
  userService.getProfilesUsers(criteria).map(({ items, size }) => ({ items: items.map(toRow), size }))

/** A row offers what its person and the signed-in one allow. */
const toRow = (person: User): Row => ({
  ...person,
  _ActionMenu: [{ items: [...(person.email ? [writeAction()] : []), ...(mayEdit(person) ? [editAction()] : [])] }],
})
