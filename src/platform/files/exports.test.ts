import { inflateRawSync } from 'node:zlib'
import { afterEach, beforeEach, expect, it } from 'vitest'
import { exportCsv, exportToCsv, exportToExcel, exportXlsx } from './exports'

let saved: { name: string; data: Buffer } | undefined
let blob = new Blob()

// Stands in for the browser's own saving, which jsdom doesn't have.
function save(event: Event) {
  event.preventDefault()
  if (!(event.target instanceof HTMLAnchorElement)) return
  const { download: name } = event.target
  const reader = new FileReader()
  reader.addEventListener('load', () => {
    if (reader.result instanceof ArrayBuffer) saved = { name, data: Buffer.from(reader.result) }
  })
  reader.readAsArrayBuffer(blob)
}

beforeEach(() => {
  saved = undefined
  URL.createObjectURL = (data: Blob) => {
    blob = data
    return '#'
  }
  URL.revokeObjectURL = () => {}
  document.addEventListener('click', save)
})

afterEach(() => document.removeEventListener('click', save))

const fail = (message: string) => expect.fail(message)

const rows = [
  { name: 'A "b", c', count: 3 },
  { count: 0, place: null, name: 'Zoë' },
]

it('puts every value under its own heading in a CSV file', async () => {
  const names: string[] = []
  exportCsv(rows, fail, (name) => names.push(name))
  await expect.poll(() => saved?.data.toString()).toBe('\uFEFF"name","count","place"\r\n"A ""b"", c",3,\r\n"Zoë",0,')
  expect(saved?.name).toMatch(/^export_\d\d-\d\d-\d\d-\d\d-\d\d\.csv$/)
  expect(names).toEqual([saved?.name])

  const texts = ['007', '=SUM(A1)', '+ 10 minutes', '-5.5', '@all', '\t=1+1']
  await exportToCsv(
    texts.map((code) => ({ code })),
    'Connector Logs',
  )
  await expect.poll(() => saved?.name).toBe('Connector Logs.csv')
  // What begins like a formula must not run.
  expect(saved?.data.toString()).toBe(
    '\uFEFF"code"\r\n"007"\r\n"\'=SUM(A1)"\r\n"\'+ 10 minutes"\r\n"-5.5"\r\n"\'@all"\r\n"\'\t=1+1"',
  )
})

it('does the same in a spreadsheet, with columns as wide as their texts', async () => {
  await exportXlsx([...rows, { note: 'x'.repeat(40_000) }], fail)
  await expect.poll(() => saved?.name).toMatch(/\.xlsx$/)

  const sheet = unzip(saved!.data, 'xl/worksheets/sheet1.xml')
  expect(cut(sheet, /<c r="(\w+)"/g)).toEqual(['A1', 'B1', 'C1', 'D1', 'A2', 'B2', 'A3', 'B3', 'D4'])
  // The note is shortened to what a spreadsheet can hold.
  expect(cut(sheet, /width="(\d+)"/g)).toEqual(['10', '7', '7', '255'])
  expect(cut(unzip(saved!.data, 'xl/sharedStrings.xml'), /(x{3,})/g)).toEqual(['x'.repeat(32_767)])
})

it('keeps a long name for the file, and digits that are texts', async () => {
  await exportToExcel([{ phone: '0201234567' }], 'Visitors of Mill Yard 2025/26: first half')
  await expect.poll(() => saved?.name).toBe('Visitors of Mill Yard 2025/26: first half.xlsx')
  expect(cut(unzip(saved!.data, 'xl/workbook.xml'), /<sheet [^>]*name="([^"]*)"/g)).toEqual([
    'Visitors of Mill Yard 2025 26',
  ])
  expect(unzip(saved!.data, 'xl/sharedStrings.xml')).toContain('0201234567')
})

it('lets people type texts of digits, below its rows too', async () => {
  await exportToExcel([{ name: '2.10', count: 1 }, { count: 2 }], 'Rooms', ['name'])
  await expect.poll(() => saved?.name).toBe('Rooms.xlsx')
  const sheet = unzip(saved!.data, 'xl/worksheets/sheet1.xml')
  const styled = cut(sheet, /<c r="(\w+)" s="[1-9]/g)
  expect([styled.slice(0, 3), styled.length > 100]).toEqual([['A2', 'A3', 'A4'], true])
  expect(unzip(saved!.data, 'xl/styles.xml')).toMatch(/numFmtId="49"|formatCode="@"/)
})

const cut = (text: string, pattern: RegExp) => [...text.matchAll(pattern)].map(([, part]) => part)

function unzip(archive: Buffer, name: string): string {
  const header = archive.indexOf(name) - 30
  const start = header + 30 + name.length + archive.readUInt16LE(header + 28)
  return inflateRawSync(archive.subarray(start, start + archive.readUInt32LE(header + 18))).toString()
}
