import type { VirtualItem } from '@tanstack/virtual-core'
import { type RefObject, useLayoutEffect, useReducer } from 'react'

export interface RowsOptions {
  /** The element that all rows lie in. */
  container: RefObject<HTMLElement | null>
  count: number
  gap?: number
  /** How many stand beside each other, each below the one above it. */
  lanes?: number
  horizontal?: boolean
  /** About as high as a row is, or as wide. Rows are alike: once some were drawn, they say it better. */
  usualSize: number
  /** Must stay the same function for the same rows: a new one makes all of them be laid out again. */
  getItemKey: (index: number) => string | number
  /** A row that stays in the page though it is out of sight, because the focus is on it or comes back to it. */
  keptIndex: number
}

/** Where rows lie, and which of them to draw. */
export interface Layout {
  getVirtualItems(): VirtualItem[]
  getTotalSize(): number
  /** Goes to every row as its `ref`. The row carries its place in `data-index`. */
  measureElement(row: HTMLElement | null): void
  /** All rows, drawn or not. */
  measurementsCache: VirtualItem[]
  range: { startIndex: number; endIndex: number } | null
  scrollOffset: number | null
}

/** Lays out the rows of one list. */
export interface RowsLayout<Kind extends Layout = Layout> {
  layout: Kind
  /** From where the starts of rows count. */
  getMargin(): number
  /** Before each drawing. With `draw` it asks for another. */
  describe(options: RowsOptions, draw: () => void): void
  /** After each drawing. */
  look(): void
  leave(): void
}

/** Lets a layout follow the list on show. */
export function useLayout<Kind extends Layout>(rows: RowsLayout<Kind>, options: RowsOptions) {
  const [, draw] = useReducer((count: number) => count + 1, 0)
  rows.describe(options, draw)
  useLayoutEffect(() => () => rows.leave(), [rows])
  useLayoutEffect(() => rows.look())
  return { rows: rows.layout, margin: rows.getMargin() }
}
