import {
  type Range,
  type VirtualItem,
  type VirtualizerOptions,
  useVirtualizer,
  useWindowVirtualizer,
} from '@tanstack/react-virtual'
import { type RefObject, useCallback, useEffectEvent, useLayoutEffect, useState } from 'react'
import { findScroller } from '~/kit/layout/find-scroller'

export interface VisibleRowsOptions extends Pick<
  VirtualizerOptions<Element, HTMLElement>,
  'count' | 'gap' | 'lanes' | 'horizontal'
> {
  /** The element that all rows lie in. */
  container: RefObject<HTMLElement | null>
  /** A row that stays in the page though it is out of sight, because the focus is on it or comes back to it. */
  keptIndex: number
  /** About as high as a row is, or as wide. Rows are alike: once some were drawn, they say it better. */
  usualSize: number
  /** Must stay the same function for the same rows: a new one makes all of them be laid out again. */
  getItemKey: (index: number) => string | number
}

/**
 * Draws only the rows in sight, however long the list is. It scrolls with whatever scrolls around it: the page, a
 * dialog, or its own container when it is horizontal.
 */
export function useVisibleRows({ container, keptIndex, usualSize, ...options }: VisibleRowsOptions) {
  const { horizontal = false, count } = options
  const [scroller, setScroller] = useState<HTMLElement | Window>()
  const [margin, setMargin] = useState(0)
  const [isRtl, setIsRtl] = useState(false)
  const [seen, setSeen] = useState({ usualSize, size: 0 })
  const estimate = seen.usualSize === usualSize && seen.size > 0 ? seen.size : usualSize

  const shared = {
    ...options,
    estimateSize: useCallback(() => estimate, [estimate]),
    isRtl,
    // A column is short or long by what its cards turn out to be.
    laneAssignmentMode: 'measured' as const,
    // New rows come between two frames, not inside one. Enough of them are drawn ahead for nobody to notice.
    useFlushSync: false,
    overscan: horizontal ? 3 : 6,
    scrollMargin: margin,
    rangeExtractor: (range: Range) => withKept(range, keptIndex),
    initialMeasurementsCache: (count > 0 && !horizontal && layouts.get(options.getItemKey(0))) || [],
  }
  const isPage = scroller === window
  // oxlint-disable-next-line react/incompatible-library -- it hands out functions whose answers change
  const inPage = useWindowVirtualizer<HTMLElement>({ ...shared, enabled: isPage })
  const inElement = useVirtualizer<Element, HTMLElement>({
    ...shared,
    enabled: scroller !== undefined && !isPage,
    getScrollElement: () => (scroller instanceof Element ? scroller : null),
  })
  const rows = isPage ? inPage : inElement

  const leave = useEffectEvent(() => {
    if (!horizontal) rememberLayout(rows.takeSnapshot())
  })
  useLayoutEffect(() => () => leave(), [])

  // What stands above the list may have grown since people last scrolled. To look at it in every frame costs too much.
  const { isScrolling } = rows
  useLayoutEffect(() => {
    const list = container.current
    if (!list) return
    const found = horizontal ? list.parentElement : findScroller(list)
    if (!found) return
    setScroller(found)
    // Otherwise the browser draws every row in sight again in each frame, which pictures make slow.
    if (found instanceof HTMLElement) found.style.willChange = 'scroll-position'
    setIsRtl(horizontal && getComputedStyle(list).direction === 'rtl')
    setMargin(horizontal ? 0 : Math.round(distanceToTop(list, found)))
  }, [container, horizontal, count, isScrolling])

  useLayoutEffect(() => {
    const sizes = [...rows.itemSizeCache.values()]
    if (sizes.length === 0) return
    const average = Math.round(sizes.reduce((sum, size) => sum + size, 0) / sizes.length)
    setSeen((before) => (before.usualSize === usualSize && before.size > 0 ? before : { usualSize, size: average }))
  }, [rows, usualSize, scroller, count])

  return { rows, margin }
}

/** How the last lists lay when people left them, by the key of their first row. Whoever comes back finds them so. */
const layouts = new Map<VirtualItem['key'], VirtualItem[]>()

function rememberLayout(rows: VirtualItem[]): void {
  const [first] = rows
  if (first?.index !== 0) return
  layouts.delete(first.key)
  layouts.set(first.key, rows)
  const [oldest] = layouts.keys()
  if (layouts.size > 10 && oldest !== undefined) layouts.delete(oldest)
}

function distanceToTop(element: HTMLElement, scroller: HTMLElement | Window): number {
  const { top } = element.getBoundingClientRect()
  if (!(scroller instanceof Element)) return top + scroller.scrollY
  return top - scroller.getBoundingClientRect().top - scroller.clientTop + scroller.scrollTop
}

function withKept({ startIndex, endIndex, overscan, count }: Range, keptIndex: number): number[] {
  const first = Math.max(0, startIndex - overscan)
  const last = Math.min(count - 1, endIndex + overscan)
  const indexes = Array.from({ length: last - first + 1 }, (_, index) => first + index)
  if (keptIndex >= count || keptIndex < 0) return indexes
  if (keptIndex < first) return [keptIndex, ...indexes]
  return keptIndex > last ? [...indexes, keptIndex] : indexes
}
