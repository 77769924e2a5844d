/*
 * Checks which days timesOf gives for each kind of pattern, and that a series stays at 22:30 in
 * Berlin when the clocks change on 29 March 2026. Each row holds a name, the first day, the
 * pattern, the range and the expected days.
 */
import { expect, test } from 'vitest'
import type { Recurrence } from '~/data/reservations/times/recurrence'
import { timesOf } from './series'

/**
 * This is 23:59:59 in Berlin, so 30 June itself still belongs to the series.
 */
const untilJune = { type: 'EndDate', endDate: '2026-06-30T21:59:59Z' } as const

// Short months and years are the edge cases: the 31st becomes 04-30, and 29 February becomes 02-28
// until the leap year 2028.
test.each<[string, string, Partial<Recurrence['pattern']>, Recurrence['range'], string]>([
  [
    'every other day',
    '03-30',
    { type: 'Daily', interval: 2 },
    { type: 'Numbered', numberOfOccurrences: 3 },
    '03-30 04-01 04-03',
  ],
  [
    'every second week, twice',
    '03-30',
    { type: 'Weekly', interval: 2, daysOfWeek: ['Monday', 'Sunday'] },
    { type: 'Numbered', numberOfOccurrences: 4 },
    '03-30 04-05 04-13 04-19',
  ],
  ['on the 31st', '03-31', { type: 'AbsoluteMonthly', dayOfMonth: 31 }, untilJune, '03-31 04-30 05-31 06-30'],
  [
    'on the last Friday',
    '03-27',
    { type: 'RelativeMonthly', weekIndex: 5, daysOfWeek: ['Friday'] },
    untilJune,
    '03-27 04-24 05-29 06-26',
  ],
  [
    'on the second Tuesday',
    '03-10',
    { type: 'RelativeMonthly', weekIndex: 'Second', daysOfWeek: ['Tuesday'] },
    untilJune,
    '03-10 04-14 05-12 06-09',
  ],
  [
    'every year',
    '02-28',
    { type: 'AbsoluteYearly', month: 2, dayOfMonth: 29 },
    { type: 'Numbered', numberOfOccurrences: 3 },
    '02-28 02-28 02-29',
  ],
  ['once', '03-30', { type: 'Weekly' }, { type: 'Numbered', numberOfOccurrences: 1 }, '03-30'],
])('a series %s keeps its time of day in Berlin', (_, first, pattern, range, expected) => {
  // 22:30 in Berlin is 21:30 UTC in winter and 20:30 in summer. Comparing the days as texts works
  // because month and day have two digits each.
  const when = { startAt: `2026-${first}T${first < '03-29' ? '21' : '20'}:30:00Z`, timeZone: 'Europe/Berlin' }
  const times = timesOf({ pattern: { type: 'Daily', interval: 1, ...pattern }, range }, when)
  const clock = new Intl.DateTimeFormat('en-CA', { timeZone: 'Europe/Berlin', timeStyle: 'short', hourCycle: 'h23' })
  // A set with one entry proves that no time has moved by the clock.
  expect(new Set(times.map(({ startAt }) => clock.format(new Date(startAt))))).toEqual(new Set(['22:30']))
  // The days are read from the UTC text, which is fine because 22:30 in Berlin falls on the same
  // day in UTC.
  expect(times.map(({ startAt }) => startAt.slice(5, 10)).join(' ')).toBe(expected)
})
