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
  const columns = columnsOf(rows)
  const lines = [columns, ...rows.map((row) => columns.map((column) => row[column]))]
  const text = lines.map((values) => values.map(csvValue).join(',')).join('\r\n')
  downloadBlob(new Blob([text], { type: 'text/csv;charset=utf-8;' }), exportName('csv'), onError, onSuccess)
}

/** Saves rows as a spreadsheet. Rejects when the writer can't be loaded or the rows can't be written. */
export const exportXlsx = (rows: readonly ExportRow[], onError: (message: string) => void): Promise<void> =>
  saveSpreadsheet(rows, 'data', exportName('xlsx'), onError)

/** The same under a name of one's own, which the sheet has too, as far as it may. Texts of digits stay texts. */
export const exportToExcel = (rows: readonly ExportRow[], fileName: string): Promise<void> =>
  saveSpreadsheet(rows, sheetName(fileName), `${fileName}.xlsx`, (message) => {
    throw new Error(message)
  })

async function saveSpreadsheet(
  rows: readonly ExportRow[],
  sheet: string,
  fileName: string,
  onError: (message: string) => void,
): Promise<void> {
  const { default: writeSpreadsheet } = await import('write-excel-file/browser')
  const columns = columnsOf(rows)
  const lines = [columns, ...rows.map((row) => columns.map((column) => cellValue(row[column])))]
  const workbook = await writeSpreadsheet(lines, {
    sheet,
    dateFormat: 'yyyy-mm-dd hh:mm',
    columns: columns.map((column) => ({ width: widthOf(column, rows) })),
  }).toBlob()
  downloadBlob(new Blob([workbook], { type: 'application/octet-stream' }), fileName, onError)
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
  return typeof value === 'string' ? `"${value.replaceAll('"', '""')}"` : String(value ?? '')
}

/** Spreadsheet programs call a file damaged that goes beyond these. */
const longestText = 32_767
const widestColumn = 255

function cellValue(value: unknown): string | number | boolean | Date | null {
  if (value === undefined || value === null) return null
  if (typeof value === 'number' || typeof value === 'boolean' || value instanceof Date) return value
  return String(value).slice(0, longestText)
}

/** In characters, with a little air. */
function widthOf(column: string, rows: readonly ExportRow[]): number {
  const lengths = rows.map((row) => String(row[column] || '').length)
  return Math.min(lengths.reduce((longest, length) => Math.max(longest, length), column.length) + 2, widestColumn)
}
