import { CalendarDate } from '@internationalized/date'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { writeWallClock } from '~/platform/time/schedules'
import { endOfExpiry, type Expiry } from './expiry'

beforeEach(() => void vi.useFakeTimers({ now: new Date(2026, 11, 25, 14) }))
afterEach(() => void vi.useRealTimers())

test.each<[Expiry, string | null | undefined]>([
  [{ choice: 'Never', lastDay: null }, null],
  [{ choice: 'Week', lastDay: null }, '2027-01-01T23:59:59'],
  [{ choice: 'Month', lastDay: null }, '2027-01-24T23:59:59'],
  [{ choice: 'Custom', lastDay: new CalendarDate(2026, 12, 25) }, '2026-12-25T23:59:59'],
  // Neither may be confirmed: it would stay for good, or not at all.
  [{ choice: 'Custom', lastDay: null }, undefined],
  [{ choice: 'Custom', lastDay: new CalendarDate(2026, 12, 24) }, undefined],
])('%o ends on %s', (expiry, wallClock) => {
  const end = endOfExpiry(expiry)
  expect(end === undefined ? undefined : writeWallClock(end)).toBe(wallClock)
})
