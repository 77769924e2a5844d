/**
 * The rows of a spreadsheet's first sheet, as records by the headings in its first row. Empty cells are left out, unless
 * `defval` takes their place. Rejects when the file can't be read.
 */
export async function excelToJson(
  file: Blob,
  { defval }: { defval?: unknown } = {},
): Promise<Record<string, unknown>[]> {
  const { readSheet } = await import('read-excel-file/browser')
  const [headings = [], ...rows] = await readSheet(file)
  const toRecord = (row: readonly unknown[]) =>
    headings.flatMap((heading, index) => {
      const value = row[index] ?? defval
      return heading === null || value === undefined ? [] : [[String(heading), value] as const]
    })
  const isFilled = (row: readonly unknown[]) => row.some((value) => value !== null)
  return rows.filter(isFilled).map((row) => Object.fromEntries(toRecord(row)))
}

/** The same row, with texts in place of what spreadsheet programs have made of them: 3-10 may have become a date. */
export const readTexts = (row: Readonly<Record<string, unknown>>): Record<string, string> =>
  Object.fromEntries(Object.entries(row).map(([column, cell]) => [column, readText(cell)]))

const readText = (cell: unknown) => (cell instanceof Date ? cell.toISOString().slice(0, 10) : String(cell ?? '').trim())
