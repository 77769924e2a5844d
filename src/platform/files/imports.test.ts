// @vitest-environment node
import writeSpreadsheet from 'write-excel-file/browser'
import { expect, it } from 'vitest'
import { excelToJson } from './imports'

it('reads the first sheet by its headings', async () => {
  const lines = [
    ['Name', 'Phone', null],
    ['Elif', '0201234567', 'no heading'],
    [null, null, null],
    ['Zoë', null, null],
  ]
  const file = await writeSpreadsheet(lines, { sheet: 'Visitors' }).toBlob()
  expect(await excelToJson(file)).toEqual([{ Name: 'Elif', Phone: '0201234567' }, { Name: 'Zoë' }])
  expect(await excelToJson(file, { defval: '' })).toEqual([
    { Name: 'Elif', Phone: '0201234567' },
    { Name: 'Zoë', Phone: '' },
  ])
  await expect(excelToJson(new Blob(['no spreadsheet']))).rejects.toThrow()
})
