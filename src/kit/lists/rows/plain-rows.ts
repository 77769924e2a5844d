import type { VirtualItem } from '@tanstack/virtual-core'
import type { RowsLayout, RowsOptions } from './laid-rows'

type Key = VirtualItem['key']

/** More than fit into any window. */
const mostRows = 40

/**
 * Draws the beginning of a list down to the edge of the window. Each row follows the one before by the size that it turns
 * out to have.
 */
export function createPlainRows(): RowsLayout {
  const sizes = new Map<Key, number>()
  const lanes = new Map<Key, number>()
  let options: RowsOptions
  let draw: () => void
  let rows: VirtualItem[] = []
  /** Of the list, as far as people see it. At first it isn't known where it begins. */
  let room = 1

  const keyOf = (row: HTMLElement) => options.getItemKey(Number(row.dataset.index))
  function measure(row: Element): void {
    if (!(row instanceof HTMLElement) || !row.isConnected) return growth.unobserve(row)
    const size = options.horizontal ? row.offsetWidth : row.offsetHeight
    if (sizes.get(keyOf(row)) === size) return
    sizes.set(keyOf(row), size)
    draw()
  }
  const growth = new ResizeObserver((entries) => entries.forEach(({ target }) => measure(target)))

  function lookForRoom(): void {
    const list = options.container.current
    if (!list || rows.length === Math.min(options.count, mostRows)) return
    const present = options.horizontal ? window.innerWidth : window.innerHeight - list.getBoundingClientRect().top
    if (present <= room) return
    room = present
    draw()
  }
  /** What stands above may leave, and the list moves up. */
  const end = new IntersectionObserver(lookForRoom)

  return {
    layout: {
      getVirtualItems: () => rows,
      getTotalSize() {
        const { count, usualSize, gap = 0, lanes = 1 } = options
        const rest = ((count - rows.length) * (usualSize + gap)) / lanes
        return Math.max(0, ...rows.map(({ end }) => end)) + rest
      },
      measureElement(row) {
        if (!row) return
        growth.observe(row)
        measure(row)
      },
      get measurementsCache() {
        return rows
      },
      // Nobody has scrolled yet.
      range: null,
      scrollOffset: 0,
    },
    getMargin: () => 0,

    describe(next, drawAgain) {
      options = next
      draw = drawAgain
      rows = layOut(options, sizes, lanes).filter(({ start }) => start < room)
    },
    look() {
      lookForRoom()
      end.disconnect()
      const last = options.container.current?.querySelector(`:scope > [data-index="${rows.length - 1}"]`)
      if (last) end.observe(last)
    },
    leave() {
      growth.disconnect()
      end.disconnect()
    },
  }
}

/** Each row goes below the shortest column. It stays there from then on, also when one above it grows. */
function layOut(
  { count, getItemKey, usualSize, gap = 0, lanes = 1 }: RowsOptions,
  sizes: ReadonlyMap<Key, number>,
  known: Map<Key, number>,
): VirtualItem[] {
  const ends = Array.from({ length: lanes }, () => 0)
  return Array.from({ length: Math.min(count, mostRows) }, (_, index) => {
    const key = getItemKey(index)
    const lane = known.get(key) ?? ends.indexOf(Math.min(...ends))
    if (sizes.has(key)) known.set(key, lane)
    const start = ends[lane] ?? 0
    const size = sizes.get(key) ?? usualSize
    ends[lane] = start + size + gap
    return { key, index, lane, start, size, end: start + size }
  })
}
