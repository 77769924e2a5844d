import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { writeTimeOnDay } from './visit-words'

beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-05-19T08:00') }))
afterEach(() => vi.useRealTimers())

test.each([
  ['2027-05-19T09:00', '2027-05-19T10:30', '9:00 AM - 10:30 AM'],
  ['2027-05-18T09:00', '2027-05-19T10:30', 'Until 10:30 AM'],
  ['2027-05-18T09:00', '2027-05-20T10:30', 'Until tomorrow at 10:30 AM'],
  ['2027-05-19T09:00', '2027-05-20T10:30', '9:00 AM - tomorrow at 10:30 AM'],
])('a visit from %s to %s reads “%s” in today’s list', (startAt, endAt, text) =>
  expect(writeTimeOnDay({ startAt, endAt, isAllDay: false }, '2027-05-19T08:00')).toBe(text),
)
