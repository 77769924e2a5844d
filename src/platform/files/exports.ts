import dayjs from 'dayjs'
import { downloadBlob } from './download'

/** One line of a table: its values by the name of their column. */
export type ExportRow = Readonly<Record<string, unknown>>

/** Saves rows as a CSV file. A column stands for every name that any row has. */
export function exportCsv(
  rows: readonly ExportRow[],
  onError: (message: string) => void,
  onSuccess?: (fileName: string) => void,
): void {
  downloadBlob(writeCsv(rows), exportName('csv'), onError, onSuccess)
}

/** The same under a name of one's own. Rejects when it can't be saved. */
export const exportToCsv = (rows: readonly ExportRow[], fileName: string): Promise<void> =>
  save(writeCsv(rows), `${fileName}.csv`)

function writeCsv(rows: readonly ExportRow[]): Blob {
  const columns = columnsOf(rows)
  const lines = [columns, ...rows.map((row) => columns.map((column) => row[column]))]
  const text = lines.map((values) => values.map(csvValue).join(',')).join('\r\n')
  // Without the mark, spreadsheet programs read "Zoë" as "ZoÃ«".
  return new Blob([`\uFEFF${text}`], { type: 'text/csv;charset=utf-8;' })
}

/** The same as JSON, for programs. Records and lists inside the rows stay as they are. */
export function exportJson(
  rows: readonly ExportRow[],
  onError: (message: string) => void,
  onSuccess?: (fileName: string) => void,
): void {
  const type = 'application/json;charset=utf-8;'
  downloadBlob(new Blob([JSON.stringify(rows, null, 2)], { type }), exportName('json'), onError, onSuccess)
}

/** Saves rows as a spreadsheet. Rejects when the writer can't be loaded or the rows can't be written. */
export async function exportXlsx(
  rows: readonly ExportRow[],
  onError: (message: string) => void,
  onSuccess?: (fileName: string) => void,
): Promise<void> {
  downloadBlob(await writeSpreadsheet(rows, 'data'), exportName('xlsx'), onError, onSuccess)
}

/**
 * The same under a name of one's own, which the sheet has too, as far as it may. Texts of digits stay texts. So does what
 * people type into `textColumns` later: elsewhere, programs make 2.1 of a room called 2.10.
 */
export const exportToExcel = async (
  rows: readonly ExportRow[],
  fileName: string,
  textColumns?: readonly string[],
): Promise<void> => save(await writeSpreadsheet(rows, sheetName(fileName), textColumns), `${fileName}.xlsx`)

const save = (blob: Blob, fileName: string): Promise<void> =>
  new Promise((resolve, reject) =>
    downloadBlob(
      blob,
      fileName,
      (message) => reject(new Error(message)),
      () => resolve(),
    ),
  )

async function writeSpreadsheet(
  rows: readonly ExportRow[],
  sheet: string,
  textColumns: readonly string[] = [],
): Promise<Blob> {
  const { default: writeFile } = await import('write-excel-file/browser')
  const columns = columnsOf(rows)
  const writeCell = (column: string, value: unknown) =>
    textColumns.includes(column) ? { value: textOf(value), type: String, format: '@' } : cellValue(value)
  const spareRows = textColumns.length > 0 ? Array.from({ length: spareRowCount }, (): ExportRow => ({})) : []
  const lines = [
    columns,
    ...[...rows, ...spareRows].map((row) => columns.map((column) => writeCell(column, row[column]))),
  ]
  const workbook = await writeFile(lines, {
    sheet,
    dateFormat: 'yyyy-mm-dd hh:mm',
    columns: columns.map((column) => ({ width: widthOf(column, rows) })),
  }).toBlob()
  return new Blob([workbook], { type: 'application/octet-stream' })
}

/** Spreadsheet programs refuse longer names, and those with signs that mean something in formulas. */
const sheetName = (name: string) =>
  name
    .replaceAll(/[[\]:*?/\\]/g, ' ')
    .slice(0, 31)
    .trim() || 'data'

const columnsOf = (rows: readonly ExportRow[]) => [...new Set(rows.flatMap((row) => Object.keys(row)))]

const exportName = (extension: string) => `export_${dayjs().format('DD-MM-YY-HH-mm')}.${extension}`

function csvValue(value: unknown): string {
  if (typeof value !== 'string') return String(value ?? '')
  // Spreadsheet programs would run what begins like a formula, and texts may come from anybody.
  const isFormula = /^[=+\-@＝＋－＠\t\r\n]/.test(value) && Number.isNaN(Number(value))
  return `"${isFormula ? "'" : ''}${value.replaceAll('"', '""')}"`
}

/** Spreadsheet programs call a file damaged that goes beyond these. */
export const longestText = 32_767
const widestColumn = 255

/** Below the last one, for what people add. */
const spareRowCount = 200

const textOf = (value: unknown) => String(value ?? '').slice(0, longestText)

function cellValue(value: unknown): string | number | boolean | Date | null {
  if (value === undefined || value === null) return null
  if (typeof value === 'number' || typeof value === 'boolean' || value instanceof Date) return value
  return textOf(value)
}

/** In characters, with a little air. */
function widthOf(column: string, rows: readonly ExportRow[]): number {
  const lengths = rows.map((row) => String(row[column] || '').length)
  return Math.min(lengths.reduce((longest, length) => Math.max(longest, length), column.length) + 2, widestColumn)
}
