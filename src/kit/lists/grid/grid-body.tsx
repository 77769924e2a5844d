import { observer } from 'mobx-react-lite'
import { useCallback, useMemo, useRef } from 'react'
import { getTextScale } from '~/kit/layout/text-size'
import { PictureLoading } from '~/kit/media/use-picture'
import { useListRows } from '../rows/use-list-rows'
import { GridCard } from './grid-card'
import type { GridRecord, GridView } from './grid-options'
import * as styles from './item-grid.css'
import { layInColumns, layPictures } from './row-layouts'
import { useCardsInArea } from './use-cards-in-area'
import { useKeptPlace } from './use-kept-place'

/** The cards in sight. */
export function GridBody<Item extends GridRecord>({ view }: { view: GridView<Item> }) {
  const { direction } = view.options
  const Layout = direction === 'masonry' ? Masonry : direction === 'horizontal' ? Strip : CardsInRows
  return (
    <PictureLoading value="eager">
      <Layout view={view} />
    </PictureLoading>
  )
}

/** Cards beside each other are equally high. */
const CardsInRows = observer<typeof InRows>(InRows)

function InRows<Item extends GridRecord>({ view }: { view: GridView<Item> }) {
  const { store, columnCount, cardWidth, gap, isList, width, pictureHeight } = view
  const { items } = store.list
  const { aspectOf } = view.options
  const layout = useMemo(
    () =>
      aspectOf
        ? layPictures(items, aspectOf, { width, height: pictureHeight, gap, textScale: getTextScale() })
        : layInColumns(items, { columnCount, width: cardWidth, gap }),
    [items, aspectOf, width, pictureHeight, columnCount, cardWidth, gap],
  )
  const { firstOfRow, rowOfItem } = layout
  const container = useRef<HTMLDivElement>(null)
  const { rows, margin, handlers } = useListRows({
    ...behaviourOf(view),
    container,
    gap,
    count: Math.min(firstOfRow.length, view.rowLimit ?? Infinity),
    rowOf: (index) => rowOfItem[index] ?? 0,
    usualSize: isList ? 72 : aspectOf ? pictureHeight + 48 : Math.round(cardWidth * 0.9),
    getItemKey: useCallback(
      (row) => {
        const first = items[firstOfRow[row] ?? 0]?.id
        // Rows of pictures are equally high, so those below keep their place when one comes at the top.
        return aspectOf ? `${width} ${row === 0 ? first : row}` : `${columnCount} ${first}`
      },
      [items, firstOfRow, aspectOf, width, columnCount],
    ),
  })
  useCardsInArea({ store, container, layout, rows, margin })
  useKeptPlace({ store, container, layout, rows })

  return (
    <div
      {...rolesOf(view)}
      {...handlers}
      ref={container}
      className={view.options.hasLines ? styles.bodyWithLines : styles.body}
      style={{ height: rows.getTotalSize(), '--picture-height': `${pictureHeight}px` }}
    >
      {rows.getVirtualItems().map(({ key, index, start }) => {
        const first = firstOfRow[index] ?? 0
        return (
          <div
            key={key}
            ref={rows.measureElement}
            data-index={index}
            role="presentation"
            className={styles.row}
            style={{ top: start - margin, gap, gridTemplateColumns: layout.columnsOf(index) }}
          >
            {items.slice(first, firstOfRow[index + 1]).map((item, place) => (
              <GridCard key={item.id} view={view} item={item} index={first + place} />
            ))}
          </div>
        )
      })}
    </div>
  )
}

/** Each card follows the one above it, however high that is. */
const Masonry = observer<typeof InColumns>(InColumns)

function InColumns<Item extends GridRecord>({ view }: { view: GridView<Item> }) {
  const { store, columnCount, cardWidth, gap } = view
  const { items } = store.list
  const container = useRef<HTMLDivElement>(null)
  const { rows, margin, handlers } = useListRows({
    ...behaviourOf(view),
    container,
    gap,
    count: items.length,
    lanes: columnCount,
    usualSize: Math.round(cardWidth * 1.1),
    getItemKey: useCallback((index) => `${columnCount} ${items[index]?.id}`, [items, columnCount]),
  })
  return (
    <div
      {...rolesOf(view)}
      {...handlers}
      ref={container}
      className={styles.body}
      style={{ height: rows.getTotalSize() }}
    >
      {rows.getVirtualItems().map(({ key, index, start, lane }) => {
        const item = items[index]
        const place = { top: start - margin, width: cardWidth, insetInlineStart: lane * (cardWidth + gap) }
        return (
          <div
            key={key}
            ref={rows.measureElement}
            data-index={index}
            role="presentation"
            className={styles.free}
            style={place}
          >
            {item && <GridCard view={view} item={item} index={index} />}
          </div>
        )
      })}
    </div>
  )
}

/** One row of cards that scrolls sideways. */
const Strip = observer<typeof Sideways>(Sideways)

function Sideways<Item extends GridRecord>({ view }: { view: GridView<Item> }) {
  const { store, gap, itemWidth } = view
  const { items } = store.list
  const container = useRef<HTMLDivElement>(null)
  const { rows, handlers } = useListRows({
    ...behaviourOf(view),
    container,
    gap,
    count: items.length,
    horizontal: true,
    usualSize: itemWidth,
    getItemKey: useCallback((index) => items[index]?.id ?? index, [items]),
  })
  return (
    <div className={styles.strip}>
      <div
        {...rolesOf(view)}
        {...handlers}
        ref={container}
        className={styles.stripBody}
        style={{ width: rows.getTotalSize() }}
      >
        {rows.getVirtualItems().map(({ key, index, start }) => {
          const item = items[index]
          return (
            <div
              key={key}
              ref={rows.measureElement}
              data-index={index}
              role="presentation"
              className={styles.inStrip}
              style={{ marginInlineStart: start, width: itemWidth }}
            >
              {item && <GridCard view={view} item={item} index={index} />}
            </div>
          )
        })}
      </div>
    </div>
  )
}

function behaviourOf<Item extends GridRecord>({ store, options, hasTicks, rowLimit }: GridView<Item>) {
  const readsOn = (options.paging?.type ?? 'virtual') === 'virtual' && rowLimit === undefined
  return { store, readsOn, canTickItems: hasTicks }
}

function rolesOf<Item extends GridRecord>({ store, options, hasTicks }: GridView<Item>) {
  return {
    role: 'grid',
    'aria-label': options['aria-label'],
    'aria-rowcount': store.list.totalItems,
    'aria-multiselectable': hasTicks || undefined,
  }
}
