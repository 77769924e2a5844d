import type { Virtualizer } from '@tanstack/react-virtual'
import { type RefObject, useLayoutEffect, useRef } from 'react'
import { findScroller } from '~/kit/layout/find-scroller'
import type { RecordId } from '../store/list-record'
import type { ListStore } from '../store/list-store'
import type { GridRecord } from './grid-options'
import type { RowLayout } from './row-layouts'

interface Options<Item extends GridRecord> {
  store: ListStore<Item>
  container: RefObject<HTMLElement | null>
  layout: RowLayout
  rows: Pick<Virtualizer<Element, Element>, 'measurementsCache' | 'range'>
}

/** When records come or go above what people look at, that stays where it is on the screen. */
export function useKeptPlace<Item extends GridRecord>({ store, container, layout, rows }: Options<Item>): void {
  const { items, visit } = store.list
  const seen = useRef<{ id: RecordId; start: number; items: readonly Item[]; visit: number }>(undefined)
  useLayoutEffect(() => {
    const before = seen.current
    const startOf = (index: number) => rows.measurementsCache[layout.rowOfItem[index] ?? -1]?.start
    if (before && before.items !== items && before.visit === visit && container.current) {
      const start = startOf(items.findIndex(({ id }) => id === before.id))
      const scroller = findScroller(container.current)
      const edge = scroller instanceof Element ? scroller.getBoundingClientRect().top : 0
      const isScrolledInto = container.current.getBoundingClientRect().top < edge
      if (start !== undefined && start !== before.start && isScrolledInto) {
        scroller.scrollBy({ top: start - before.start, behavior: 'instant' })
      }
    }
    const first = layout.firstOfRow[rows.range?.startIndex ?? 0] ?? 0
    const item = items[first]
    seen.current = item && { id: item.id, start: startOf(first) ?? 0, items, visit }
  })
}
