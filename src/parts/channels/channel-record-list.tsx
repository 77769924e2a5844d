import { type ReactNode, useRef, useState } from 'react'
import type { Channel, ChannelGroup } from '~/data/channels/channel'
import type { ChannelEvent } from '~/data/channels/channel-events'
import type { ChannelMenuEntry } from '~/data/channels/channel-menu'
import { ListBar, type ListBarProps } from '~/kit/lists/bar/list-bar'
import { useLoaded } from '~/kit/layout/use-loaded'
import type { GridApi, GridRecord } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import type { ListCriteria, ListQuery } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableApi } from '~/kit/lists/table/table-options'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { ViewSwitch } from '~/parts/records/view-switch'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import type { ListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'
import { routerService } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'
import { readableName } from '~/platform/texts/names'
import { useChannelEvents } from './use-channel-events'
import { useListView } from './use-list-view'

/** What there is to know about channels, and about groups, to list them. */
export interface ChannelRecordKind<Item> {
  getMenu(chosen: Item | readonly Item[]): ChannelMenuEntry[] | null
  /** Whether people can do something with several at once: with this one among them, or with any. */
  mayChoose(item?: Item): boolean
  onAction(action: string, item: Item): void
  onGroupAction(action: string, items: readonly Item[]): void
  findPage(item: Item): StateReference
  card: (cell: { item: ListedRecord<Item> }) => ReactNode
  getColumns(): TableColumn<ListedRecord<Item>>[]
}

export type ListedRecord<Item> = GridRecord & TableRecord & { name: string; record: Item }

export interface ChannelListProps<Item> {
  /** Answers a page of them. It gets the filters as the address has them, but none that stands for everything. */
  retrieve: (criteria: ListCriteria) => Task<ListPage<Item>>
  /** Both of `useListQuery`. Without a bar, the list says only what it was asked for. */
  bar?: ListBarProps
  list: { query: ListQuery; onSortChange?(sortBy: string): void; onClearSearch?(): void }
  emptyState: ReactNode
  /** Something stands below the list, so it goes on only when people ask for more. */
  endsSoon?: boolean
  /** Hears how many there are on show, with whatever people search for. */
  onCount?: (count: number) => void
}

interface Props<Item> extends ChannelListProps<Item> {
  kind: ChannelRecordKind<Item>
  'aria-label': string
}

/** Channels or groups, as cards or as rows, with all that can be done with them. It follows what happens to them. */
export function ChannelRecordList<Item extends Channel | ChannelGroup>({
  kind,
  retrieve,
  bar,
  list,
  emptyState,
  endsSoon = false,
  onCount,
  'aria-label': name,
}: Props<Item>) {
  const [view, switchMode] = useListView()
  const [chosen, setChosen] = useState<readonly Item[]>([])
  const [found, setFound] = useState<number>()
  const { result: total, reload: countAgain } = useLoaded(() => retrieve({ limit: 0 }).map(({ size }) => size))
  const api = useRef<GridApi<ListedRecord<Item>> & TableApi<ListedRecord<Item>>>(null)
  useChannelEvents((events) => {
    // What is gone can't stay ticked.
    const isGone = ({ type }: ChannelEvent) => type === ChannelDelete || type === ChannelGroupDelete
    events.filter(isGone).forEach(({ item }) => api.current?.removeItem(item.id))
    void api.current?.reloadData()
    countAgain()
  })

  const shared = {
    ...list,
    ref: api,
    'aria-label': name,
    checkBox: kind.mayChoose() ? ('onhover' as const) : undefined,
    emptyState,
    noSearchResultsImage: 'images/smcta/no-search-results.svg',
    retrieveItemsAsync: (criteria: ListCriteria) =>
      retrieve(withoutOpenFilters(criteria)).map(({ items, size }) => ({
        size,
        items: items.map((item) => toRow(item, kind)),
      })),
    paging: endsSoon ? { type: 'ondemand' as const, itemsPerPage: 12 } : { type: 'virtual' as const, itemsPerPage: 30 },
    onCountChange(count: number) {
      setFound(count)
      onCount?.(count)
    },
    onItemClick: ({ record }: ListedRecord<Item>) => void routerService.goTo(kind.findPage(record)),
    onSelectionChange: (rows: ListedRecord<Item>[]) => setChosen(rows.map(({ record }) => record)),
    groupActionMenus: [{ items: (chosen.length > 0 && kind.getMenu(chosen)) || [] }],
    onGroupActionMenuItemClick: (rows: ListedRecord<Item>[], action: string) =>
      kind.onGroupAction(
        action,
        rows.map(({ record }) => record),
      ),
  }
  const isGrid = view === 'grid'
  return (
    <>
      {bar && (
        <ListBar aria-label={name} {...bar} totalItems={total} totalFilteredItems={found}>
          {bar.children}
          <ViewSwitch isGrid={isGrid} onChange={(isNowGrid) => switchMode(isNowGrid ? 'grid' : 'list')} />
        </ListBar>
      )}
      {isGrid ? (
        <ItemGrid
          {...shared}
          itemTemplate={kind.card}
          itemWidth={160}
          onContextMenuClick={(action, { record }) => kind.onAction(action, record)}
        />
      ) : (
        <ItemTable
          {...shared}
          columns={kind.getColumns()}
          showHeader
          sortable
          onActionMenuItemClick={({ record }, action) => kind.onAction(action, record)}
        />
      )}
    </>
  )
}

/** Who can do nothing with a record has no menu there, and can't tick it. */
function toRow<Item extends Channel | ChannelGroup>(record: Item, kind: ChannelRecordKind<Item>): ListedRecord<Item> {
  const menu = kind.getMenu(record)
  return {
    id: record.id,
    name: readableName(record.name),
    record,
    isSelectable: kind.mayChoose(record),
    contextMenu: menu,
    _ActionMenu: menu && [{ items: menu }],
  }
}

/** Older links name the choice that leaves nothing out. */
const withoutOpenFilters = (criteria: ListCriteria): ListCriteria => ({
  ...criteria,
  filters: criteria.filters?.filter(({ value }) => value !== 'all'),
})

const { ChannelDelete, ChannelGroupDelete } = ConsoleEventEnums.Channels
