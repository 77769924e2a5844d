import { type RefObject, useEffect, useEffectEvent } from 'react'
import type { Area } from '../selection/list-selection'
import type { Layout } from '../rows/laid-rows'
import type { ListStore } from '../store/list-store'
import type { GridRecord } from './grid-options'
import type { RowLayout } from './row-layouts'

interface Options<Item extends GridRecord> {
  store: ListStore<Item>
  container: RefObject<HTMLElement | null>
  layout: RowLayout
  rows: Layout
  /** From where the starts of rows count. */
  margin: number
}

/** Tells the selection which records lie in an area. Most have no element, so the layout knows it. */
export function useCardsInArea<Item extends GridRecord>({ store, container, layout, rows, margin }: Options<Item>) {
  const findIn = useEffectEvent(({ left, top, right, bottom }: Area): Item[] => {
    const list = container.current
    if (!list) return []
    const box = list.getBoundingClientRect()
    const isRtl = getComputedStyle(list).direction === 'rtl'
    const from = isRtl ? box.right - right : left - box.left
    const to = isRtl ? box.right - left : right - box.left
    const isTouched = (index: number) => {
      const [start, end] = layout.spanOf(index) ?? [Infinity, Infinity]
      return start < to && end > from
    }
    const { items } = store.list
    const { firstOfRow } = layout
    return rows.measurementsCache
      .filter((row) => row.start - margin < bottom - box.top && row.end - margin > top - box.top)
      .flatMap(({ index: row }) => {
        const first = firstOfRow[row] ?? items.length
        return items.slice(first, firstOfRow[row + 1]).filter((_, place) => isTouched(first + place))
      })
  })
  useEffect(() => store.selection.join((area) => findIn(area)), [store])
}
