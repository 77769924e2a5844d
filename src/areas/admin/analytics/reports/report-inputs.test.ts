import { expect, test } from 'vitest'
import { sanitizeReportFilename } from '~/data/reports/report-files'
import type { CriteriaSchemaEntry } from '~/data/reports/report'
import type { FieldType } from '~/parts/forms/form-field'
import { arrangeColumns } from './report-columns'
import { convertSchemaToFormInputs, generateReportRequestCriteria } from './report-inputs'

const answer = (type: FieldType, value: unknown) =>
  generateReportRequestCriteria([{ id: 'a', type, timeZone: 'Asia/Kolkata', model: { id: 'a', value } }]).a

test.each([
  ['UserDropdown', { id: 'all' }, undefined],
  ['LocationDropdown', { id: 'mill' }, 'mill'],
  ['VisitorDropdown', { id: 'wren' }, ['wren']],
  ['ToggleButton', false, undefined],
  ['TextBox', '', undefined],
  ['PresetDateRange', { pattern: 'lastweek' }, { pattern: 'lastweek', timeZone: 'Asia/Kolkata' }],
  [
    'PresetDateRange',
    { startDate: new Date(2026, 4, 1), endDate: new Date(2026, 4, 2, 23, 59, 59, 999) },
    { startAt: '2026-05-01T00:00:00.000', endAt: '2026-05-02T23:59:59.999', timeZone: 'Asia/Kolkata' },
  ],
] as const)('writes the answer of a %s %j', (type, value, written) => expect(answer(type, value)).toEqual(written))

test.each<[Partial<CriteriaSchemaEntry>, FieldType | undefined]>([
  [{ type: 'Dropdown', options: { source: 'User' } }, 'UserDropdown'],
  [{ type: 'Dropdown', options: { items: [] } }, 'Dropdown'],
  [{ type: 'Number' }, 'TextBox'],
  [{ type: 'Date' }, 'Date'],
  [{ type: 'DateRange' }, 'DateRange'],
  [{ type: 'DateRange', options: { customSourceValues: [{ value: 'lastweek' }] } }, 'PresetDateRange'],
  [{ type: 'TimeZone' }, 'TimeZone'],
])('asks for %j', (entry, type) =>
  expect(convertSchemaToFormInputs([{ name: 'a', displayName: 'A', type: '', ...entry }])[0]?.type).toBe(type),
)

test('puts chosen columns first, in their own order', () => {
  const columns = ['a', 'b', 'c'].map((fieldName) => ({ fieldName, isEnabled: true }))
  expect(arrangeColumns({ columns }, ['c', 'a'])).toEqual([
    { fieldName: 'c', isEnabled: true },
    { fieldName: 'a', isEnabled: true },
    { fieldName: 'b', isEnabled: false },
  ])
  expect(arrangeColumns({ columns }, [])).toEqual(columns)
})

test.each([
  ['2026: 12!', 'Report'],
  ['Rooms of the week – 2', 'Roomsoftheweek2'],
  ['a'.repeat(40), 'a'.repeat(31)],
])('calls the file of %j %s', (name, file) => expect(sanitizeReportFilename(name)).toBe(file))
