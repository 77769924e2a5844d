// @vitest-environment node
import { afterEach, expect, it, vi } from 'vitest'
import { presetDateRangeFilter } from './preset-date-range-filter'
import { formatScheduleDateRange, parseTime } from './schedules'

afterEach(() => void vi.useRealTimers())

it.each([
  ['2:30 PM', '14:30'],
  ['2:30pm', '14:30'],
  ['14:30', '14:30'],
  ['12:05 am', '00:05'],
  ['12:05 pm', '12:05'],
  ['13:00 pm', undefined],
  ['24:00', undefined],
  ['noon', undefined],
])('reads %j as a time of today', (text, time) => {
  vi.useFakeTimers({ now: new Date(2025, 0, 5, 23, 59) })
  expect(parseTime(text)?.format('YYYY-MM-DD HH:mm')).toBe(time && `2025-01-05 ${time}`)
})

it('a schedule that only ends starts now', () => {
  vi.useFakeTimers({ now: new Date(2025, 0, 5, 9, 30) })
  const endDate = new Date(2025, 0, 6, 17)
  expect(formatScheduleDateRange({ endDate })).toEqual({
    startDate: '2025-01-05T09:30:00',
    endDate: '2025-01-06T17:00:00',
  })
  expect(formatScheduleDateRange({})).toEqual({ startDate: null, endDate: null })
})

it.each([
  ['lastWEEK', 'Last Week'],
  ['nextday', 'Tomorrow'],
  ['last7day', 'Last 7 days'],
  ['Last30Days', 'Last 30 Days'],
  ['Quarter', 'Quarter'],
  ['', ''],
])('calls the preset %j %j', (key, label) => expect(presetDateRangeFilter(key)).toBe(label))
