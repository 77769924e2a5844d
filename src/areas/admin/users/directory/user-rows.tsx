import { observer } from 'mobx-react-lite'
import { useRef, useState } from 'react'
import type { User } from '~/data/users/user'
import { type ListedPerson, userListHelper, type UserPlace } from '~/data/users/user-list-helper'
import type { GridApi } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { BatchBar } from '~/kit/lists/selection/batch-bar'
import { createSelection, type ListSelection } from '~/kit/lists/selection/list-selection'
import type { ListCriteria, ListQuery } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableApi } from '~/kit/lists/table/table-options'
import { t } from '~/platform/texts/texts'
import { canBeDone, getUserMenu, type UserAction } from '../user-menu'
import { NoUsers } from './no-users'
import { useUserEditor } from './use-user-editor'
import { useUserEvents } from './use-user-events'
import { actOnUsers } from './user-actions'
import { getUserColumns, toUserRow, UmUserCard, type UserListRow } from './user-columns'

interface Props {
  place: UserPlace
  isGrid: boolean
  query: ListQuery
  onSortChange(sortBy: string): void
  onClearSearch(): void
  /** Hears how many fit the query. */
  onFound(count: number): void
  /** Something couldn't be done: others may have been faster. */
  onFailure(): void
}

/** The people themselves, and what can be done with them. They follow what happens elsewhere. */
export function UserRows({ place, isGrid, onFound, onFailure, ...list }: Props) {
  const { groupId } = place
  const [selection] = useState(createSelection<UserListRow>)
  const api = useRef<GridApi<UserListRow> & TableApi<UserListRow>>(null)
  const readAgain = () => void api.current?.reloadData()
  useUserEvents(readAgain)

  const edit = useUserEditor(selection.forget)
  async function act(action: UserAction, chosen: readonly UserListRow[]): Promise<void> {
    const rows = chosen.filter(({ person }) => canBeDone(action, person))
    const [first] = rows
    if (action === 'edit') return first && edit(first.id)
    try {
      const refused = (await actOnUsers[action](rows.map(({ person }) => toUser(person)))) ?? []
      const done = rows.filter(({ id }) => !refused.includes(id))
      selection.tick(done, false)
    } catch (failure) {
      // Without a reason, people have changed their mind.
      if (failure === undefined) return
      readAgain()
      onFailure()
    }
  }

  const shared = {
    ...list,
    ref: api,
    selection,
    'aria-label': t('USERS.DIRECTORY.TITLE', 'Users'),
    paging: { type: 'virtual' as const, itemsPerPage: 30 },
    noSearchResultsImage: 'images/smcta/no-search-results.svg',
    emptyState: <NoUsers place={place} />,
    retrieveItemsAsync: (criteria: ListCriteria) =>
      (groupId === 'requests' ? userListHelper.getUserRequests : userListHelper.getUsers)(criteria, place).map(
        ({ items, size }) => ({ size, items: items.map(toUserRow) }),
      ),
    onDataLoad: (_: unknown, count: number) => onFound(count),
    onItemClick: groupId === 'requests' ? undefined : ({ id }: UserListRow) => edit(id),
  }
  return (
    <>
      {isGrid ? (
        <ItemGrid
          {...shared}
          itemTemplate={UmUserCard}
          itemWidth={280}
          checkBox="onhover"
          onContextMenuClick={(action, row) => void act(action as UserAction, [row])}
        />
      ) : (
        <ItemTable
          {...shared}
          columns={getUserColumns(groupId)}
          checkBox="always"
          selectAll="all"
          showHeader
          sortable
          onActionMenuItemClick={(row, action) => void act(action as UserAction, [row])}
        />
      )}
      <ChosenUsers selection={selection} onAction={(action, rows) => void act(action, rows)} />
    </>
  )
}

/** By itself, so that the list isn't drawn again with every tick. */
const ChosenUsers = observer(function ChosenUsers({
  selection,
  onAction,
}: {
  selection: ListSelection<UserListRow>
  onAction(action: UserAction, rows: readonly UserListRow[]): void
}) {
  return (
    <BatchBar
      selection={selection}
      entries={getUserMenu(selection.getItems().map(({ person }) => person))}
      onAction={(rows, action) => onAction(action as UserAction, rows)}
    />
  )
})

/** That somebody asks to join only lists know. */
const toUser = ({ status, ...person }: ListedPerson): User => ({
  ...person,
  status: status === 'requested' ? undefined : status,
})
