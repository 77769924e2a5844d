/*
 * Checks writeTodaysTime against a clock fixed at nine in the morning, for bookings that start
 * today, start on a later day or began yesterday.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { writeTodaysTime } from './event-labels'
import type { ReservationEvent } from './reservation'

/** A Thursday. */
beforeEach(() => void vi.useFakeTimers({ now: new Date(2026, 4, 14, 9) }))
afterEach(() => void vi.useRealTimers())

// The 18th is four days ahead, near enough to be named by its weekday.
test.each([
  ['today', [14, 14], 'Today at 11:00 AM - 11:45 AM'],
  ['on Monday', [18, 18], 'Monday at 11:00 AM'],
  ['since yesterday', [13, 14], 'Until 11:45 AM'],
])('a booking with something to do %s', (_, [first = 0, last = 0], text) => {
  // Built in local time, so the expected hours hold in any time zone.
  const [startAt, endAt] = [new Date(2026, 4, first, 11), new Date(2026, 4, last, 11, 45)].map((at) => at.toISOString())
  const written = writeTodaysTime({ startAt, endAt } as ReservationEvent)
  expect(written.replaceAll('\u202f', ' ')).toBe(text)
})
