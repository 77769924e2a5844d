import {
  type Range,
  type Rect,
  type VirtualItem,
  Virtualizer,
  type VirtualizerOptions,
  elementScroll,
  observeElementOffset,
  observeElementRect,
  observeWindowOffset,
  observeWindowRect,
  windowScroll,
} from '@tanstack/virtual-core'
import { findScroller } from '~/kit/layout/find-scroller'
import type { RowsLayout, RowsOptions } from './laid-rows'

type Scroller = HTMLElement | Window
type Options = VirtualizerOptions<Scroller, HTMLElement>

/**
 * Draws only the rows in sight, however long the list is. It scrolls with whatever scrolls around it: the page, a
 * dialog, or its own container when it is horizontal. `drawn` says how its first rows lie already.
 */
export function createRowsInSight(drawn: VirtualItem[] = []): RowsLayout<Virtualizer<Scroller, HTMLElement>> {
  const rows = new Virtualizer<Scroller, HTMLElement>({
    ...inElement,
    count: 0,
    getScrollElement: () => null,
    estimateSize: () => 0,
  })
  let place: Place | undefined
  let seen: SeenSize = { usualSize: 0, size: 0 }
  let options: RowsOptions
  let draw: () => void
  let lastCount = -1
  let wasScrolling = false

  function apply(): void {
    const { container: _, keptIndex, usualSize, ...rest } = options
    const { horizontal = false, count, getItemKey } = options
    const left = count > 0 && !horizontal ? layouts.get(nameLayout(getItemKey(0), usualSize)) : undefined
    if (left && seen.size === 0) seen = left.seen
    rows.setOptions({
      ...rest,
      ...(place?.scroller === window ? inPage : inElement),
      enabled: place !== undefined,
      getScrollElement: () => place?.scroller ?? null,
      initialRect: place?.size,
      initialOffset: place?.offset,
      scrollMargin: place?.margin,
      isRtl: place?.isRtl,
      onChange: draw,
      estimateSize: () => (seen.usualSize === usualSize ? seen.size : usualSize),
      // A column is short or long by what its cards turn out to be.
      laneAssignmentMode: 'measured',
      // Enough of them are drawn ahead for nobody to notice that new ones come.
      overscan: horizontal ? 3 : 6,
      rangeExtractor: (range) => withKept(range, keptIndex),
      initialMeasurementsCache: left?.rows ?? drawn,
    })
  }

  return {
    layout: rows,
    getMargin: () => place?.margin ?? 0,

    describe(next, drawAgain) {
      options = next
      draw = drawAgain
      place ??= findPlace(options)
      apply()
    },

    look() {
      // What stands above the list may have grown since people last scrolled. To look at it in every frame costs too much.
      if (lastCount !== options.count || wasScrolling !== rows.isScrolling) {
        const margin = place?.margin
        place = findPlace(options)
        apply()
        if (place?.margin !== margin) draw()
      }
      lastCount = options.count
      wasScrolling = rows.isScrolling
      rows._willUpdate()

      const { usualSize } = options
      const sizes = [...rows.itemSizeCache.values()]
      const average = Math.round(sizes.reduce((sum, size) => sum + size, 0) / sizes.length)
      if (seen.usualSize !== usualSize && average > 0) seen = { usualSize, size: average }
    },

    leave() {
      if (!options.horizontal) rememberLayout({ rows: rows.takeSnapshot(), seen }, options.usualSize)
      rows._didMount()()
    },
  }
}

/** Where a list is on the page, as far as it matters to its rows. */
interface Place {
  scroller: Scroller
  size: Rect
  offset: number
  margin: number
  isRtl: boolean
}

function findPlace({ container, horizontal = false }: RowsOptions): Place | undefined {
  const list = container.current
  const scroller = list && (horizontal ? list.parentElement : findScroller(list))
  if (!scroller) return undefined
  const isRtl = horizontal && getComputedStyle(list).direction === 'rtl'
  const margin = horizontal ? 0 : Math.round(distanceToTop(list, scroller))
  if (!(scroller instanceof Element)) {
    const { innerWidth: width, innerHeight: height, scrollY: offset } = scroller
    return { scroller, size: { width, height }, offset, margin, isRtl }
  }
  // Otherwise the browser draws every row in sight again in each frame, which pictures make slow.
  scroller.style.willChange = 'scroll-position'
  const { clientWidth: width, clientHeight: height, scrollTop, scrollLeft } = scroller
  const offset = horizontal ? scrollLeft * (isRtl ? -1 : 1) : scrollTop
  return { scroller, size: { width, height }, offset, margin, isRtl }
}

type OffsetTaker = (offset: number, isScrolling: boolean) => void
type Ways = Pick<Options, 'observeElementRect' | 'observeElementOffset' | 'scrollToFn'>

// The library has one of each for pages and for elements, and types that keep the two apart.
const inElement = {
  observeElementRect,
  observeElementOffset: (rows: Virtualizer<HTMLElement, HTMLElement>, take: OffsetTaker) =>
    observeElementOffset(rows, (offset, isScrolling) =>
      // From right to left, browsers count below zero. A switch of the language may not have reached `isRtl` yet.
      take(rows.options.horizontal ? Math.abs(offset) : offset, isScrolling),
    ),
  scrollToFn: elementScroll,
} as unknown as Ways
const inPage = {
  observeElementRect: observeWindowRect,
  observeElementOffset: observeWindowOffset,
  scrollToFn: windowScroll,
} as unknown as Ways

/** What rows turned out to have on average, where `usualSize` was expected. */
interface SeenSize {
  usualSize: number
  size: number
}

/** Those that people passed over too quickly are missing in `rows`, and have the size in `seen`. */
interface LeftLayout {
  rows: VirtualItem[]
  seen: SeenSize
}

/** How the last lists lay when people left them. Whoever comes back finds them so. */
const layouts = new Map<string, LeftLayout>()

/** Lists that begin with the same record, such as a table of places and their calendar, have rows of another size. */
const nameLayout = (firstKey: VirtualItem['key'], usualSize: number) => `${usualSize} ${firstKey}`

function rememberLayout(left: LeftLayout, usualSize: number): void {
  const [first] = left.rows
  if (first?.index !== 0) return
  const name = nameLayout(first.key, usualSize)
  layouts.delete(name)
  layouts.set(name, left)
  const [oldest] = layouts.keys()
  if (layouts.size > 10 && oldest !== undefined) layouts.delete(oldest)
}

function distanceToTop(element: HTMLElement, scroller: Scroller): number {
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
