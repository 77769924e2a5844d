/*
 * Lists visitors with search, filters, a count and actions for one or several rows. Two entrances
 * share `VisitorList`: one takes its query from the route, the other keeps it to itself and brings
 * its own page around it. The bar owns the query, the table asks `findVisitors` for pages of it,
 * and the size that comes back feeds the count above the table. Everything that changes visitors
 * ends in a reload through the table's ref, since the rows are not held here.
 */
import { Download } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import type { Visitor } from '~/data/visitors/visitor'
import { visitorChoices } from '~/data/visitors/visitor-choices'
import { visitorClient } from '~/data/visitors/visitor-client'
import { visitorsSidebarHelper } from '~/data/visitors/visitors-sidebar-helper'
import { ListBar, type ListBarProps } from '~/kit/lists/bar/list-bar'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { ItemTableProps, TableApi } from '~/kit/lists/table/table-options'
import { EditingPage } from '~/parts/editing/editor-page'
import { useListQuery, useOwnListQuery } from '~/parts/records/use-list-query'
import { deleteAction } from '~/parts/records/usual-actions'
import { BuildingButton } from '~/parts/reservations/buildings/building-button'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import { isVisitorsHostPrivacySupported } from '~/platform/session/platform-version'
import { sessionService } from '~/platform/session/session-service'
import { writeCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { deleteVisitors, exportChosen } from './visitor-actions'
import * as styles from './visitor-directory.css'
import { getVisitorColumns, toVisitorRow, type VisitorRow } from './visitor-columns'

/** Everybody who was ever invited to somebody's locations. */
export const VisitorDirectory = observer(function VisitorDirectory({ children }: { children: ReactNode }) {
  // The state's name has to be the one declared in the routes, and the filter names are those of
  // its parameters, `locationid` and `visitortype`.
  return <VisitorList {...useListQuery('visitors.visitors', getFilters(), getOrders())}>{children}</VisitorList>
})

/** The same as a page by itself, whose address knows nothing of it. */
export default observer(function MountedVisitorDirectory() {
  const orders = getOrders()
  // The list starts with the first of the orders, by name from A to Z. Whoever puts another order
  // first in `getOrders` changes that start as well.
  const { bar, list } = useOwnListQuery(orders[0]?.value)
  return (
    <EditingPage title={t('VISITORS.TITLE', 'Visitors')}>
      <VisitorList bar={{ ...bar, filters: getFilters(), sortItems: orders }} list={list} />
    </EditingPage>
  )
})

interface Props {
  bar: ListBarProps
  /**
   * The table gets just the part of its properties that depends on the query; the rest is set in
   * `VisitorList`, the same for both entrances.
   */
  list: Pick<ItemTableProps<VisitorRow>, 'query' | 'onSortChange' | 'onClearSearch'>
  /** Further buttons of the bar. */
  children?: ReactNode
}

function VisitorList({ bar, list, children }: Props) {
  // Reloading and unchecking are commands to the table, not state, so they go through this ref. It
  // is null until the table is mounted, hence the `?.` at each use.
  const table = useRef<TableApi<VisitorRow>>(null)
  // Undefined means that nothing was loaded yet, which is not the same as 0. Until then the count
  // shows a no-break space, so that its line keeps its height and the table doesn't jump.
  const [found, setFound] = useState<number>()
  // Subscribes once for as long as the list is mounted, and what `subscribe` returns serves as the
  // effect's cleanup. The empty dependencies are enough because the ref is read only when an event
  // arrives.
  useEffect(
    () =>
      eaVisitorsService.subscribe(({ type, state }) => {
        // Other events, and updates in another state than success, leave the table alone.
        if (type === ConsoleEventEnums.Visitors.VisitorUpdate && state === 'success') void table.current?.reloadData()
      }),
    [],
  )

  const { value: query, onChange } = bar
  // The building is set by its own button, so its filter is taken out here and put back with the
  // new id. This keeps a single `locationid` in the query: choosing B after A replaces A, and
  // clearing the button leaves the other filters as they were.
  const otherFilters = (query.filters ?? []).filter(({ key }) => key !== 'locationid')
  const locationId = query.filters?.find(({ key }) => key === 'locationid')?.value
  // Serves the menu of one row as well as that of the checked rows. Both menus send every action
  // here that isn't their first one, edit or export, so a further entry needs a branch of its own,
  // or it would ask to delete.
  const remove = async (rows: readonly VisitorRow[]) => {
    // After a no or a failure the answer is false, and the checked rows stay checked for another
    // try.
    if (!(await deleteVisitors(rows.map(({ visitor }) => visitor)))) return
    // The checks go first, as they would otherwise still stand for visitors who are gone.
    table.current?.toggleCheckAll(false)
    void table.current?.reloadData()
  }
  return (
    <>
      <ListBar {...bar} searchPlaceholder={t('EMPLOYEEAPP.VISITORS.LABELS.SEARCH_VISITORS', 'Name or address')}>
        {children}
        <BuildingButton
          isFilter
          model={locationId ? { id: String(locationId) } : null}
          onChange={(building) =>
            onChange({
              ...query,
              filters: building ? [...otherFilters, { key: 'locationid', value: building.id }] : otherFilters,
            })
          }
        />
      </ListBar>
      <p role="status" className={styles.count}>
        {found === undefined
          ? '\u00a0'
          : t('VISITORS.DIRECTORY.COUNT', '{{count | one: # visitor | other: # visitors}}', {
              count: writeCount(found),
            })}
      </p>
      <ItemTable
        {...list}
        ref={table}
        aria-label={t('VISITORS.TITLE', 'Visitors')}
        columns={getVisitorColumns()}
        showHeader
        sortable
        checkBox="onhover"
        selectAll="all"
        paging={{ type: 'virtual', itemsPerPage: 60 }}
        retrieveItemsAsync={(criteria) =>
          findVisitors(criteria).map(({ items, size }) => ({ items: items.map(toVisitorRow), size }))
        }
        onDataLoad={(_, size) => setFound(size)}
        onDataFailure={() =>
          notificationHelper.showError(t('EMPLOYEEAPP.VISITORS.LABELS.VISITORS_NOT_LOADED', 'Error getting visitors'))
        }
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={
          <EmptyState
            imageSrc="images/smcta/no-users.svg"
            title={t('VISITORS.DIRECTORY.NONE', 'Nobody was invited yet')}
            text={t('VISITORS.DIRECTORY.NONE_HINT', 'Everybody who is invited is listed here from then on.')}
          />
        }
        onItemClick={({ visitor }) => edit(visitor)}
        onActionMenuItemClick={(row, action) => void (action === 'edit' ? edit(row.visitor) : remove([row]))}
        groupActionMenus={[
          {
            items: [{ value: 'export', label: t('COMMON.ACTIONS.EXPORT', 'Export'), icon: Download }, deleteAction()],
          },
        ]}
        onGroupActionMenuItemClick={(rows, action) =>
          void (action === 'export' ? exportChosen(rows.map(({ visitor }) => visitor)) : remove(rows))
        }
      />
    </>
  )
}

/** Also those whom others have invited. Until somebody chooses a building, administrators see those of their location. */
function findVisitors(criteria: Criteria) {
  // A chosen building wins over the session's location. With building 7 chosen, 7 is asked for,
  // whoever is looking; with none, an account owner sends no location and everybody else sends
  // that of the session.
  const chosen = criteriaHelper.getFilter(criteria, 'locationid')?.value
  const own = permissionHelper.isAccountOwner() ? undefined : sessionService.getUserSession().currentNetworkId
  // `|| undefined` turns false into undefined, so `includeUninvited` is either true or has no
  // value, and never an explicit false.
  return visitorClient.getVisitors(
    criteriaHelper.withFilters(criteria, {
      locationid: chosen ?? own,
      includeUninvited: isVisitorsHostPrivacySupported() || undefined,
    }),
  )
}

/** Nobody can change what was masked, but look at it. */
const edit = ({ id, visitorType }: Visitor) => void visitorsSidebarHelper.openVisitorSidebar({ id, visitorType })

/** The building has a button of its own. */
const getFilters = () =>
  [
    { name: 'locationid', items: [] },
    {
      name: 'visitortype',
      label: t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_TYPE', 'Visitor type'),
      items: visitorChoices.getVisitorTypesItems(true),
    },
  ] as const

/**
 * A leading minus turns the order round. `fullName` is also the name of the first column, the only
 * one that isn't marked as unsortable.
 */
const getOrders = () => [
  { value: 'fullName', label: t('COMMON.ORDERS.NAME', 'Name, A to Z') },
  { value: '-fullName', label: t('COMMON.ORDERS.NAME_REVERSED', 'Name, Z to A') },
  { value: '-createdAt', label: t('COMMON.ORDERS.LATEST', 'Latest first') },
]
