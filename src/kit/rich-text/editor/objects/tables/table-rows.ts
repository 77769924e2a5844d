/*
 * Creates, searches and reshapes the rows of a table. A change answers new arrays and leaves the
 * given ones alone. Cells are found by id, lines are handled by index, and rows and columns offer
 * the same three operations through one interface.
 */
import { type EntityData, createBlockKey } from '~/platform/texts/rich-text'

export type TableRows = NonNullable<EntityData['rows']>
type TableRow = TableRows[number]
type TableCell = NonNullable<TableRow['columns']>[number]

/** Counted from 0. */
export interface CellPlace {
  row: number
  column: number
}

const createCell = (): TableCell => ({ id: createBlockKey(), content: {} })
const createRow = (length: number): TableRow => ({
  id: createBlockKey(),
  columns: Array.from({ length }, createCell),
})
export const createTable = (rows: number, columns: number): EntityData => ({
  id: createBlockKey(),
  rows: Array.from({ length: rows }, () => createRow(columns)),
})

export function findCell(rows: TableRows, id: string | undefined): CellPlace | undefined {
  const row = rows.findIndex(({ columns = [] }) => columns.some((cell) => cell.id === id))
  return row < 0 ? undefined : { row, column: rows[row]?.columns?.findIndex((cell) => cell.id === id) ?? 0 }
}

/**
 * Rows without the cell stay the same objects, so a comparison by identity such as isAlike can
 * skip them.
 */
export const changeCell = (rows: TableRows, id: string | undefined, changes: TableCell): TableRows =>
  rows.map((row) =>
    row.columns?.some((cell) => cell.id === id)
      ? { ...row, columns: row.columns.map((cell) => (cell.id === id ? { ...cell, ...changes } : cell)) }
      : row,
  )

/** What people do with rows, and in the same way with columns. A row may have fewer cells than others. */
export interface Line {
  add(rows: TableRows, index: number): TableRows
  move(rows: TableRows, from: number, to: number): TableRows
  remove(rows: TableRows, index: number): TableRows
}

export const rowLine: Line = {
  // As wide as the widest row: beside rows of 2 and 3 cells the new one gets 3.
  add: (rows, index) => rows.toSpliced(index, 0, createRow(countColumns(rows))),
  move: moveItem,
  remove: (rows, index) => rows.toSpliced(index, 1),
}

export const columnLine: Line = {
  // In a row shorter than index, toSpliced puts the cell at the end.
  add: (rows, index) => changeRows(rows, (cells) => cells.toSpliced(index, 0, createCell())),
  // A row too short to have the column stays as it is.
  move: (rows, from, to) => changeRows(rows, (cells) => (from < cells.length ? moveItem(cells, from, to) : cells)),
  // Rows left without cells go too, so removing the only column answers an empty list.
  remove: (rows, index) =>
    changeRows(rows, (cells) => cells.toSpliced(index, 1)).filter(({ columns }) => columns?.length),
}

/**
 * The 0 is for a table without rows, where Math.max would answer -Infinity.
 */
export const countColumns = (rows: TableRows): number => Math.max(0, ...rows.map(({ columns = [] }) => columns.length))

/**
 * The target counts after the item has been taken out: [a, b, c] from 0 to 2 becomes [b, c, a].
 */
function moveItem<Item>(items: Item[], from: number, to: number): Item[] {
  const moved = items.slice(from, from + 1)
  return items.toSpliced(from, 1).toSpliced(to, 0, ...moved)
}

const changeRows = (rows: TableRows, change: (cells: TableCell[]) => TableCell[]): TableRows =>
  rows.map(({ columns = [], ...row }) => ({ ...row, columns: change(columns) }))
