import { parseDate, resetLocalTimeZone, setLocalTimeZone } from '@internationalized/date'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import {
  findGroupings,
  getDateRange,
  getPreviousTrendDateRange,
  type Grouping,
  movePeriod,
  readPeriod,
  writePeriod,
} from './periods'

beforeEach(() => {
  setLocalTimeZone('Europe/London')
  vi.useFakeTimers({ now: new Date('2024-05-15T08:00:00Z'), toFake: ['Date'] })
})
afterEach(() => {
  resetLocalTimeZone()
  vi.useRealTimers()
})

const days = (first: string, last: string, grouping: Grouping = 'auto') => ({
  firstDay: parseDate(first),
  lastDay: parseDate(last),
  grouping,
})

test.each([
  ['2024-01-01', '2024-01-14', 'auto', 14, 'Jan 1', 'Jan 14'],
  ['2024-01-01', '2024-01-15', 'auto', 8, 'Jan 1 - 2', 'Jan 15'],
  ['2024-01-03', '2024-02-01', 'auto', 10, 'Jan 3 - 5', 'Jan 30 - Feb 1'],
  ['2024-12-01', '2025-01-03', 'auto', 12, 'Dec 1 - 3 2024', 'Jan 3 2025'],
  ['2024-12-25', '2025-01-03', 'auto', 10, 'Dec 25 2024', 'Jan 3 2025'],
  ['2024-12-06', '2025-01-01', 'auto', 9, 'Dec 6 - 8 2024', 'Dec 30 - Jan 1 2025'],
  ['2024-01-05', '2024-01-07', 'day', 3, '5 Jan', '7 Jan'],
  ['2024-01-03', '2024-01-12', 'week', 2, 'Jan 3 - 9', 'Jan 10 - 12'],
  ['2024-01-29', '2024-02-11', 'week', 2, 'Jan 29 - Feb 4', 'Feb 5 - 11'],
  ['2024-01-15', '2024-03-10', 'month', 3, 'Jan', 'Mar'],
  ['2023-11-01', '2024-07-31', 'quarter', 3, 'Nov 2023 - Jan 2024', 'May - Jul 2024'],
  ['2022-06-01', '2024-02-01', 'year', 3, '2022', '2024'],
] as const)('%s to %s by %s makes %i groups, from "%s" to "%s"', (first, last, grouping, count, from, to) => {
  const { fullRange, groupRange } = getDateRange(days(first, last, grouping))
  const { dateRange, rangeLabels } = groupRange
  expect([rangeLabels.length, rangeLabels[0], rangeLabels.at(-1)]).toEqual([count, from, to])
  // They leave no gap, and nothing belongs to two of them.
  expect(dateRange.map(({ startDate }) => startDate)).toEqual([
    fullRange[0].startDate,
    ...dateRange.slice(0, -1).map(({ endDate }) => endDate),
  ])
  expect(dateRange.at(-1)?.endDate).toEqual(fullRange[0].endDate)
})

test('a quarter that begins on the 31st ends on the last day that there is', () => {
  const { dateRange } = getDateRange(days('2024-01-31', '2024-06-30', 'quarter')).groupRange
  expect(dateRange[1]?.startDate).toEqual(new Date('2024-04-29T23:00:00Z'))
})

test.each([
  ['2024-05-02', 24, '01:00'],
  ['2024-03-31', 23, '02:00'],
  ['2024-10-27', 25, '01:00'],
])('%s has %i hours', (day, hours, second) => {
  const { rangeLabels } = getDateRange(days(day, day)).groupRange
  expect([rangeLabels.length, rangeLabels[0], rangeLabels[1], rangeLabels.at(-1)]).toEqual([
    hours,
    '00:00',
    second,
    '23:00',
  ])
})

test('what is over is compared with as many days before, and what still runs with what they had by this time', () => {
  const previous = (first: string, last: string) =>
    getPreviousTrendDateRange(getDateRange(days(first, last)).fullRange[0])
  expect(previous('2024-05-01', '2024-05-07')).toEqual({
    startDate: new Date('2024-04-23T23:00:00Z'),
    endDate: new Date('2024-04-30T23:00:00Z'),
  })
  // Nine o'clock in London. In March clocks show an hour less.
  expect(previous('2024-04-01', '2024-05-15')).toEqual({
    startDate: new Date('2024-02-16T00:00:00Z'),
    endDate: new Date('2024-03-31T08:00:00Z'),
  })
})

test('addresses keep a period, and what nobody can read is the last 30 days', () => {
  const april = { startdate: '2024-04-01', enddate: '2024-04-30', grouping: 'week' }
  expect(writePeriod(readPeriod(april))).toEqual(april)
  const usual = { startdate: '2024-04-16', enddate: '2024-05-15', grouping: 'auto' }
  for (const parameters of [
    {},
    { startdate: '2024-04-01', enddate: '2024-03-01' },
    { startdate: 'April', enddate: '2024-04-30' },
  ])
    expect(writePeriod(readPeriod(parameters))).toEqual(usual)
  // A point for each day of ten years tells nobody anything.
  expect(readPeriod({ startdate: '2014-01-01', enddate: '2023-12-31', grouping: 'day' }).grouping).toBe('auto')
  expect(findGroupings(days('2024-04-01', '2024-04-30'))).toEqual(['auto', 'day', 'week'])
})

test.each([
  ['2024-03-01', '2024-03-31', '2024-02-01', '2024-02-29'],
  ['2024-01-01', '2024-03-31', '2023-10-01', '2023-12-31'],
  ['2024-04-16', '2024-05-15', '2024-03-17', '2024-04-15'],
])('one step back from %s to %s is %s to %s', (first, last, from, to) => {
  const { firstDay, lastDay } = movePeriod(days(first, last), -1)
  expect([String(firstDay), String(lastDay)]).toEqual([from, to])
  expect(String(movePeriod({ firstDay, lastDay, grouping: 'auto' }, 1).lastDay)).toBe(last)
})
