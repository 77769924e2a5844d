import { type ReactNode, useRef } from 'react'
import type { BroadcastHistoryItem, BroadcastListItem } from '~/data/broadcasts/broadcast-list-item'
import { isRunning } from '~/data/broadcasts/settle-running'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { ItemTableProps, TableApi } from '~/kit/lists/table/table-options'
import { deleteAction } from '~/parts/records/usual-actions'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import type { ListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'
import { actOnBroadcast, deleteBroadcasts, openEditBroadcastModal } from './broadcast-actions'
import { getBroadcastColumns, type ListedBroadcast, toBroadcastRow } from './broadcast-columns'
import { findOperation, getBroadcastContextMenu } from './broadcast-menu'
import { getRunColumns, type ListedRun, toRunRow } from './run-columns'
import { useFreshRows } from './use-fresh-rows'

interface Props<Item> {
  name: string
  read(criteria: ListCriteria): Task<ListPage<Item>>
  emptyState: ReactNode
  /** As `useListQuery` has it. Without one it is one of several short lists, in which nobody searches. */
  list?: Pick<ItemTableProps<never>, 'query' | 'onSortChange' | 'onClearSearch'>
  onCount?(found: number): void
  /** The rows are being read again because something has changed. */
  onRead?(): void
}

/** Broadcasts, to be started and stopped on the spot. */
export function BroadcastTable({ name, read, emptyState, list, onCount, onRead }: Props<BroadcastListItem>) {
  const table = useRef<TableApi<ListedBroadcast>>(null)
  const whenRead = useFreshRows(table, (rows) => !list || rows.some(({ record }) => isRunning(record)), onRead)
  const mayDelete = ({ allowedOperations }: BroadcastListItem) =>
    findOperation(allowedOperations, BroadcastEnums.Operations.Delete)
  const deleteTicked = async (rows: readonly ListedBroadcast[]) => {
    if (await deleteBroadcasts(rows.map(({ record }) => record))) table.current?.toggleCheckAll(false)
  }
  return (
    <ItemTable
      {...list}
      ref={table}
      aria-label={name}
      columns={getBroadcastColumns(whenRead)}
      showHeader={list !== undefined}
      sortable={list !== undefined}
      checkBox={list && 'onhover'}
      selectAll="all"
      paging={{ type: 'virtual', itemsPerPage: 40 }}
      noSearchResultsImage="images/smcta/no-search-results.svg"
      emptyState={emptyState}
      retrieveItemsAsync={(criteria) =>
        read(criteria).map(({ items, size }) => ({
          size,
          items: items.map((one) => ({ ...toBroadcastRow(one), isSelectable: mayDelete(one) })),
        }))
      }
      onDataLoad={(_, size) => onCount?.(size)}
      onItemClick={({ record }) => void openEditBroadcastModal(record)}
      onActionMenuItemClick={({ record }, action) => {
        const entry = getBroadcastContextMenu(record).find(({ value }) => value === action)
        if (entry) void actOnBroadcast(entry.value, record)
      }}
      groupActionMenus={[{ items: [deleteAction()] }]}
      onGroupActionMenuItemClick={(rows) => void deleteTicked(rows)}
    />
  )
}

/** What has run. Each can be looked at, as it was then. */
export function RunTable({ name, read, emptyState, list, onCount, onRead }: Props<BroadcastHistoryItem>) {
  const table = useRef<TableApi<ListedRun>>(null)
  useFreshRows(table, (rows) => !list || rows.some(({ run }) => !run.deactivatedAt), onRead)
  return (
    <ItemTable
      {...list}
      ref={table}
      aria-label={name}
      columns={getRunColumns()}
      showHeader={list !== undefined}
      sortable={list !== undefined}
      paging={{ type: 'virtual', itemsPerPage: 40 }}
      noSearchResultsImage="images/smcta/no-search-results.svg"
      emptyState={emptyState}
      retrieveItemsAsync={(criteria) => read(criteria).map(({ items, size }) => ({ size, items: items.map(toRunRow) }))}
      onDataLoad={(_, size) => onCount?.(size)}
      onItemClick={({ run }) => void openEditBroadcastModal(run)}
    />
  )
}
