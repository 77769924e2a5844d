// @vitest-environment node
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import {
  type Bound,
  isRelativeTextValid,
  lastWeekUntilToday,
  periodOf,
  readRelativeRange,
  writeRelativeRange,
} from './relative-range'

test.each([
  { text: 'last7day:currentday', isValid: true },
  { text: 'next1day:currentday', isValid: false },
  { text: 'currentday:currentday', isValid: true },
  { text: 'lastday:currentday', isValid: true },
  { text: 'last1year:last2year', isValid: false },
  // Its end takes over direction and unit, but not the number.
  { text: 'last2week:', written: 'last2week:lastweek', isValid: true },
  { text: 'lastweek', written: 'lastweek:lastweek', isValid: true },
])('reads and judges "$text"', ({ text, written = text, isValid }) => {
  expect(writeRelativeRange(readRelativeRange(text, lastWeekUntilToday))).toBe(written)
  expect(isRelativeTextValid(text)).toBe(isValid)
})

test.each<{ bound: Bound; start: string; end: string }>([
  { bound: { direction: 'last', number: 3, unit: 'hour' }, start: '2027-05-19T11:00', end: '2027-05-19T11:59:59.999' },
  { bound: { direction: 'current', unit: 'week' }, start: '2027-05-16', end: '2027-05-22T23:59:59.999' },
  { bound: { direction: 'next', number: 1, unit: 'month' }, start: '2027-06-01', end: '2027-06-30T23:59:59.999' },
])('knows when $bound.direction $bound.number $bound.unit is', ({ bound, start, end }) => {
  const period = periodOf(bound, dayjs('2027-05-19T14:20').locale('de'))
  expect([period.start, period.end].map((moment) => moment.valueOf())).toEqual([+dayjs(start), +dayjs(end)])
})
