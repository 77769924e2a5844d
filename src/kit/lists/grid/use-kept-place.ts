import { type RefObject, useLayoutEffect, useRef } from 'react'
import { findScroller } from '~/kit/layout/find-scroller'
import type { RecordId } from '../store/list-record'
import type { Layout } from '../rows/laid-rows'
import type { ListStore } from '../store/list-store'
import type { GridRecord } from './grid-options'
import type { RowLayout } from './row-layouts'

interface Options<Item extends GridRecord> {
  store: ListStore<Item>
  container: RefObject<HTMLElement | null>
  layout: RowLayout
  rows: Layout
}

/** What people look at: the first card of the first row that is whole. */
interface Anchor {
  id: RecordId
  start: number
  offset: number
}

/** When records come or go above what people look at, that stays where it is on the screen. */
export function useKeptPlace<Item extends GridRecord>({ store, container, layout, rows }: Options<Item>): void {
  const { items, visit } = store.list
  const seen = useRef({ items, visit })
  const anchor = useRef<Anchor>(undefined)
  useLayoutEffect(() => {
    const startOf = (index: number) => rows.measurementsCache[layout.rowOfItem[index] ?? -1]?.start
    const hasOthers = seen.current.items !== items
    const isSameVisit = seen.current.visit === visit
    seen.current = { items, visit }
    const kept = anchor.current
    if (hasOthers && isSameVisit && kept && container.current) {
      const start = startOf(items.findIndex(({ id }) => id === kept.id))
      if (start !== undefined) {
        const way = start - kept.start
        if (way !== 0 && isScrolledInto(container.current)) {
          findScroller(container.current).scrollBy({ top: way, behavior: 'instant' })
        }
        // It stays the same card until people scroll by themselves: others change their rows meanwhile.
        anchor.current = { id: kept.id, start, offset: kept.offset + way }
        return
      }
    }
    const offset = rows.scrollOffset ?? 0
    if (kept && isSameVisit && Math.abs(offset - kept.offset) < 2) return
    const first = layout.firstOfRow[(rows.range?.startIndex ?? 0) + 1] ?? 0
    const item = items[first]
    anchor.current = item && { id: item.id, start: startOf(first) ?? 0, offset }
  })
}

function isScrolledInto(list: HTMLElement): boolean {
  const scroller = findScroller(list)
  return list.getBoundingClientRect().top < (scroller instanceof Element ? scroller.getBoundingClientRect().top : 0)
}
