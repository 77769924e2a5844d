import { observer } from 'mobx-react-lite'
import { useImperativeHandle } from 'react'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { getTextScale } from '~/kit/layout/text-size'
import { useWidth } from '~/kit/layout/use-width'
import { mediaQueries } from '~/kit/styles/tokens'
import { RowMenu } from '../rows/row-menu'
import { BatchBar } from '../selection/batch-bar'
import { useWaitingTicks } from '../selection/waiting-ticks'
import { ListEnd } from '../states/list-end'
import { ListStates } from '../states/list-states'
import type { ListStore } from '../store/list-store'
import { useListStore } from '../store/use-list-store'
import * as styles from './item-table.css'
import { TableBody } from './table-body'
import { columnsFor, isPicture, tracksOf } from './table-columns'
import { TableHead } from './table-head'
import { type ItemTableProps, type TableApi, type TableView, menuOfRow } from './table-options'
import type { TableRecord } from './table-record'
import { useColumnWidths } from './use-column-widths'

/**
 * Records as rows; on a phone as cards. It reads them itself, page by page, and keeps ticks through paging, sorting
 * and searching. What the host asks of it later goes through its `ref`.
 *
 *     const table = useRef<TableApi<Device>>(null)
 *     <ItemTable ref={table} columns={columns} retrieveItemsAsync={deviceService.getDevices} query={query} showHeader />
 *     table.current?.reloadData()
 */
export const ItemTable: typeof Table = observer<typeof Table>(Table)

function Table<Row extends TableRecord>(options: ItemTableProps<Row>) {
  const { query, emptyState, noSearchResultsImage, onClearSearch } = options
  const store = useListStore(options, { type: 'paged', itemsPerPage: 10 })
  useImperativeHandle(options.ref, () => createApi(store, options.selectAll), [store, options.selectAll])

  const { ref: frame, width } = useWidth()
  const view = useTableView(options, store, width / getTextScale())
  const { phase, drawing } = store.list
  const tracks = [
    options.dragSort && '44px',
    options.orderInput && '80px',
    view.hasTicks && '48px',
    ...tracksOf(view.columns, view.resizing.widths),
    view.hasMenus && '52px',
  ]
  const head = options.showHeader && !view.hasCards && <TableHead view={view} />
  const table = {
    className: styles.table,
    style: { '--tracks': tracks.filter(Boolean).join(' ') },
  }
  const skeleton = Array.from({ length: 3 }, (_, index) => <SkeletonRow key={index} isCard={view.hasCards} />)

  return (
    <div ref={frame} className={styles.frame} data-drawing={drawing}>
      {phase === 'empty' && options.showHeaderWhenNoData && <table {...table}>{head}</table>}
      <ListStates
        {...{ store, query, emptyState, noSearchResultsImage, onClearSearch }}
        skeleton={
          <div inert>
            {head && <table {...table}>{head}</table>}
            {skeleton}
          </div>
        }
      >
        <table
          {...table}
          role="grid"
          aria-label={options['aria-label']}
          aria-rowcount={store.list.totalItems + 1}
          aria-multiselectable={view.hasTicks || undefined}
        >
          {head}
          <TableBody view={view} />
        </table>
      </ListStates>
      <ListEnd
        store={store}
        pagingType={options.paging?.type ?? 'paged'}
        listName={options['aria-label']}
        skeleton={skeleton}
      />
      {options.onGroupActionMenuItemClick && (
        <BatchBar
          selection={store.ownSelection}
          entries={options.groupActionMenus ?? []}
          onAction={options.onGroupActionMenuItemClick}
        />
      )}
      <RowMenu
        store={store}
        entriesOf={(row) => view.waitingTicks.menuFor(row, menuOfRow(row, options))}
        onAction={(row, value) => view.waitingTicks.begin(row, value) || options.onActionMenuItemClick?.(row, value)}
      />
    </div>
  )
}

function useTableView<Row extends TableRecord>(
  options: ItemTableProps<Row>,
  store: ListStore<Row>,
  /** At the usual text size: in larger text, fewer columns have room. */
  width: number,
): TableView<Row> {
  const isDesk = useMediaQuery(mediaQueries.tabletLandscape)
  const resizing = useColumnWidths()
  const columns = columnsFor(options.columns, width)
  const hasCards = !isDesk || (width > 0 && width < 600)
  const openerOf = ({ onItemClick = options.onItemClick }: Row) => (options.ticksOnClick ? store.toggle : onItemClick)
  return {
    options,
    store,
    columns,
    lead: columns.find((column) => !isPicture(column)),
    resizing,
    hasCards,
    hasTicks: options.checkBox === 'always' || options.checkBox === 'onhover',
    waitingTicks: useWaitingTicks(store, hasCards && options.checkBox === 'onhover'),
    hasMenus: options.onActionMenuItemClick !== undefined,
    canOpen: (item) => openerOf(item) !== undefined,
    open: (item) => openerOf(item)?.(item),
  }
}

function createApi<Row extends TableRecord>(store: ListStore<Row>, selectAll: 'all' | undefined): TableApi<Row> {
  const { list, selection } = store
  return {
    reloadData: store.reloadData,
    showItem: store.show,
    refresh: store.refresh,
    getItems: () => list.items,
    getCheckedItems: store.ownSelection.getItems,
    toggleCheckAll: (isTicked) => (isTicked ? void store.tickAll(selectAll) : selection.clear()),
    toggleCheckbox: (place, isTicked) => selection.tick(list.items.slice(place, place + 1), isTicked),
    putItem: store.putItem,
    removeItem: store.removeItem,
  }
}

const SkeletonRow = ({ isCard }: { isCard: boolean }) => (
  <div className={isCard ? styles.skeletonCard : styles.skeletonRow}>
    <Skeleton width={isCard ? 88 : 56} height={isCard ? 52 : 40} borderRadius={8} />
    <span className={styles.skeletonWords}>
      <Skeleton width="46%" />
      <Skeleton width="28%" height={12} />
    </span>
  </div>
)
