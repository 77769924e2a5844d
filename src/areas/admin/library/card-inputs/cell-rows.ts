import { isRecord } from '~/platform/records'

/** A column of a card's table. */
export interface CellColumn {
  /** The name of its value in each row. */
  key: string
  label: string
  type?: 'text' | 'number'
  required?: boolean
}

export type Cells = Readonly<Record<string, unknown>>

/** A row on the screen. It keeps its id while rows around it come and go. */
export interface CellRow {
  id: number
  cells: Cells
}

export const readColumns = (options: Readonly<Record<string, unknown>> = {}): CellColumn[] =>
  (Array.isArray(options.columns) ? options.columns.filter(isRecord) : []).flatMap(({ key, label, type, required }) =>
    typeof key === 'string'
      ? [{ key, label: String(label ?? key), type: type === 'number' ? type : 'text', required: required === true }]
      : [],
  )

export const readCells = (value: unknown): Cells[] => (Array.isArray(value) ? value.filter(isRecord) : [])

export const textOfCell = (cells: Cells, key: string): string => String(cells[key] ?? '')

export const isEmptyRow = (cells: Cells): boolean => Object.values(cells).every((value) => String(value ?? '') === '')

/** Empty rows at the end are only there to be filled. */
export const withoutSpareRows = (rows: readonly Cells[]): Cells[] =>
  rows.slice(0, rows.findLastIndex((cells) => !isEmptyRow(cells)) + 1)

/** What is wrong with a cell. Empty rows may lack everything. */
export function isWrong(cells: Cells, { key, type, required }: CellColumn): boolean {
  const text = textOfCell(cells, key).trim()
  if (!text) return Boolean(required) && !isEmptyRow(cells)
  return type === 'number' && !/^-?\d+([.,]\d+)?$/.test(text)
}

/** The cells of what was copied from a spreadsheet, row by row. Those with line breaks or quotes come in quotes. */
export function readPastedCells(text: string): string[][] {
  const rows: string[][] = []
  const cells = `\n${text.replaceAll(/\r\n?/g, '\n').replace(/\n$/, '')}`
  for (const [, before, quoted, plain = ''] of cells.matchAll(/([\t\n])(?:"((?:[^"]|"")*)"(?=[\t\n]|$)|([^\t\n]*))/g)) {
    if (before === '\n') rows.push([])
    rows.at(-1)?.push(quoted?.replaceAll('""', '"') ?? plain)
  }
  return rows
}
