import { observer } from 'mobx-react-lite'
import { Fragment, useImperativeHandle, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { getTextScale } from '~/kit/layout/text-size'
import { useWidth } from '~/kit/layout/use-width'
import type { MenuItems } from '~/kit/overlays/menu-entries'
import { useRegisteredComponent } from '~/kit/overlays/use-registered-component'
import { RowMenu } from '../rows/row-menu'
import { useWaitingTicks } from '../selection/waiting-ticks'
import { ListEnd } from '../states/list-end'
import { ListStates } from '../states/list-states'
import type { ListStore } from '../store/list-store'
import { useListStore } from '../store/use-list-store'
import { GridBody } from './grid-body'
import { type GridApi, type GridRecord, type GridView, type ItemGridProps, menuOfCard } from './grid-options'
import * as styles from './item-grid.css'

/**
 * Records as cards. It reads them itself while people scroll, and keeps ticks through paging, sorting and searching.
 * What the host asks of it later goes through its `ref`. An item with `isHeader` is a heading over those that follow.
 *
 *     const grid = useRef<GridApi<Content>>(null)
 *     <ItemGrid ref={grid} itemTemplate={ContentCard} retrieveItemsAsync={libraryService.getContents} query={query} />
 *     grid.current?.removeItem(content.id)
 */
export const ItemGrid: typeof Grid = observer<typeof Grid>(Grid)

function Grid<Item extends GridRecord>(options: ItemGridProps<Item>) {
  const { query, emptyState, noSearchResultsImage, onClearSearch } = options
  const store = useListStore(options, { type: 'virtual', itemsPerPage: 20 })
  useImperativeHandle(options.ref, () => createApi(store), [store])

  const { ref: frame, width } = useWidth()
  const measures = measuresOf(options, width)
  const [isUnfolded, setIsUnfolded] = useState(false)
  const { fold } = options
  const isFolded = fold && !isUnfolded && store.list.totalItems > fold.rowCount * measures.columnCount
  const rowLimit = isFolded ? fold.rowCount : undefined
  const waitingTicks = useWaitingTicks(store, options.checkBox === 'onhover')
  const view = { options, store, ...measures, waitingTicks, rowLimit, drawing: store.list.drawing }
  const skeleton = <Skeletons view={view} />
  const firstCount = fold || options.direction === 'horizontal' ? measures.columnCount : options.paging?.itemsPerPage
  const firstPage = options.itemSkeleton ? <Skeletons view={view} count={firstCount} /> : skeleton

  return (
    <div ref={frame} className={styles.frame}>
      <ListStates {...{ store, query, emptyState, noSearchResultsImage, onClearSearch, skeleton: firstPage }}>
        <GridBody view={view} />
      </ListStates>
      {isFolded ? (
        <Button category="blind" size="small" className={styles.unfold} onClick={() => setIsUnfolded(true)}>
          {fold.buttonText(store.list.totalItems)}
        </Button>
      ) : (
        <ListEnd
          store={store}
          pagingType={options.paging?.type ?? 'virtual'}
          listName={options['aria-label']}
          skeleton={options.direction === 'horizontal' ? undefined : skeleton}
        />
      )}
      {options.onGroupActionMenuItemClick && (
        <ChosenCards
          store={store}
          entries={options.groupActionMenus ?? []}
          onAction={options.onGroupActionMenuItemClick}
        />
      )}
      <RowMenu
        store={store}
        entriesOf={(item) => waitingTicks.menuFor(item, menuOfCard(item, options))}
        titleOf={options.contextMenuTitle}
        onAction={(item, key) => waitingTicks.begin(item, key) || options.onContextMenuClick?.(key, item)}
      />
    </div>
  )
}

interface ChosenProps<Item extends GridRecord> {
  store: ListStore<Item>
  entries: MenuItems
  onAction(items: Item[], value: string): void
}

/** Most pages with cards have nothing to tick, so the bar comes with the first tick. */
const ChosenCards = observer(function ChosenCards<Item extends GridRecord>(options: ChosenProps<Item>) {
  const { store, entries, onAction } = options
  const { ownSelection } = store
  const { Component: Bar } = useRegisteredComponent(loadBatchBar, ownSelection.size > 0)
  return (
    Bar && (
      <Bar
        selection={ownSelection}
        entries={entries}
        onAction={(_, value) => onAction(ownSelection.getItems(), value)}
      />
    )
  )
})

const loadBatchBar = async () => ({ default: (await import('../selection/batch-bar')).BatchBar })

/** In pixels at the usual text size: in less, names break within their words. */
const leastWidth = 128

/** As many columns as there is room for. */
function measuresOf<Item extends GridRecord>(options: ItemGridProps<Item>, width: number) {
  const { itemWidth = 240, hasLines, checkBox } = options
  const gap = hasLines ? 0 : width < 668 ? 12 : 16
  const isList = itemWidth === 'full'
  const least = isList ? width : Math.max(itemWidth, leastWidth * getTextScale())
  const columnCount = isList ? 1 : Math.max(1, Math.floor((width + gap) / (least + gap)))
  return {
    isList,
    width,
    pictureHeight: width < 668 ? 112 : 140,
    columnCount,
    gap,
    cardWidth: Math.round((width - gap * (columnCount - 1)) / columnCount),
    itemWidth: isList ? width : itemWidth,
    hasTicks: checkBox === 'always' || checkBox === 'onhover',
  }
}

/** In pixels, of any row. Placeholders below the window would only cost a slow phone time. */
const leastHeight = 72

function Skeletons<Item extends GridRecord>({ view, count }: { view: GridView<Item>; count?: number }) {
  const { columnCount, cardWidth, gap, isList, pictureHeight, options } = view
  const { itemSkeleton } = options
  const mostRows = Math.ceil(window.innerHeight / leastHeight)
  const height = isList ? 72 : options.aspectOf ? pictureHeight : Math.max(120, Math.round(cardWidth * 0.8))
  const rowCount = options.direction === 'horizontal' ? 1 : isList ? 4 : 2
  return (
    <div className={styles.skeletons} style={{ gap, gridTemplateColumns: `repeat(${columnCount}, minmax(0, 1fr))` }}>
      {Array.from({ length: Math.min(count ?? columnCount * rowCount, columnCount * mostRows) }, (_, index) =>
        itemSkeleton ? (
          <Fragment key={index}>{itemSkeleton}</Fragment>
        ) : (
          <Skeleton key={index} height={height} borderRadius={20} />
        ),
      )}
    </div>
  )
}

function createApi<Item extends GridRecord>(store: ListStore<Item>): GridApi<Item> {
  const { list, selection, ownSelection } = store
  return {
    reloadData: store.reloadData,
    refresh: store.refresh,
    getItems: () => list.items,
    getSelected: ownSelection.getItems,
    select: (ids) => selection.choose(ids, list.items),
    unselectAll: selection.clear,
    toggle: store.toggle,
    tickTo: store.tickTo,
    putItem: store.putItem,
    removeItem: store.removeItem,
  }
}
