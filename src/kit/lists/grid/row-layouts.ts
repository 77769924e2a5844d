import { untracked } from 'mobx'
import type { GridRecord } from './grid-options'

/** Which cards stand in which row, and where. All lengths are in pixels, from the side on which lines begin. */
export interface RowLayout {
  firstOfRow: readonly number[]
  rowOfItem: readonly number[]
  /** A row's columns, as styles have them. */
  columnsOf(row: number): string
  /** Where a card begins and ends. Nothing for a heading. */
  spanOf(index: number): readonly [start: number, end: number] | undefined
}

/** Cards of one width below each other. A heading has a row to itself. */
export function layInColumns(
  items: readonly GridRecord[],
  { columnCount, width, gap }: { columnCount: number; width: number; gap: number },
): RowLayout {
  const firstOfRow: number[] = []
  const rowOfItem: number[] = []
  let room = 0
  items.forEach((item, index) => {
    if (room === 0 || item.isHeader) {
      firstOfRow.push(index)
      room = columnCount
    }
    rowOfItem.push(firstOfRow.length - 1)
    room = item.isHeader ? 0 : room - 1
  })
  return {
    firstOfRow,
    rowOfItem,
    columnsOf: () => `repeat(${columnCount}, minmax(0, 1fr))`,
    spanOf(index) {
      if (items[index]?.isHeader) return undefined
      const start = (index - (firstOfRow[rowOfItem[index] ?? 0] ?? 0)) * (width + gap)
      return [start, start + width]
    },
  }
}

/** Room for a name and a menu, at the usual text size. */
const narrowest = 120

/**
 * Pictures of one height, each about as wide as it is by itself: a row ends where its pictures have to change least to fill
 * it. The last row stays as it is.
 */
export function layPictures<Item extends GridRecord>(
  items: readonly Item[],
  aspectOf: (item: Item) => number,
  { width: present, height, gap, textScale = 1 }: { width: number; height: number; gap: number; textScale?: number },
): RowLayout {
  // Before it is measured, and in tests, there is no width.
  const width = present || Infinity
  const firstOfRow: number[] = []
  const rowOfItem: number[] = []
  const starts: number[] = []
  const widths: number[] = []

  const close = (end: number, stretch: number) => {
    const first = firstOfRow.at(-1) ?? 0
    let start = 0
    for (let index = first; index < end; index++) {
      // The last one takes what rounding has left.
      const own = stretch === 1 || index < end - 1 ? Math.floor((widths[index] ?? 0) * stretch) : width - start
      widths[index] = Math.max(0, own)
      starts[index] = start
      start += own + gap
    }
  }

  let sum = 0
  // Which records there are counts, not what changes on them: to watch thousands would cost more than all the rest.
  untracked(() => {
    items.forEach((item, index) => {
      const own = Math.min(width, Math.max(narrowest * textScale, aspectOf(item) * height))
      const count = index - (firstOfRow.at(-1) ?? 0)
      const without = (width - (count - 1) * gap) / sum
      const together = (width - count * gap) / (sum + own)
      if (index === 0) firstOfRow.push(0)
      else if (together < 1 && 1 / together > without) {
        close(index, without)
        firstOfRow.push(index)
        sum = 0
      }
      rowOfItem.push(firstOfRow.length - 1)
      widths.push(own)
      sum += own
    })
  })
  const countInLast = items.length - (firstOfRow.at(-1) ?? 0)
  close(items.length, Math.min(1, (width - (countInLast - 1) * gap) / sum))

  return {
    firstOfRow,
    rowOfItem,
    columnsOf: (row) =>
      widths
        .slice(firstOfRow[row], firstOfRow[row + 1])
        .map((own) => `${own}px`)
        .join(' '),
    spanOf: (index) => [starts[index] ?? 0, (starts[index] ?? 0) + (widths[index] ?? 0)],
  }
}
