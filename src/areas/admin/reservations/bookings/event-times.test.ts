import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { writeEventTime } from '~/data/reservations/bookings/event-labels'
import type { Resource } from '~/data/reservations/places/resource'
import type { Recurrence } from '~/data/reservations/times/recurrence'
import { toInstant } from '~/platform/time/time-zone-helper'
import { CalendarDateTime } from '@internationalized/date'
import { getDateTimeLabel } from './event-times'

beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 2, 4, 12) }))
afterEach(() => void vi.useRealTimers())

/** As the clocks here show it in March 2026. */
const at = (day: number, hour = 0, minute = 0) => new Date(2026, 2, day, hour, minute).toISOString()
const inSamoa = (day: number, hour: number) =>
  toInstant(new CalendarDateTime(2026, 3, day, hour), 'Pacific/Pago_Pago').toISOString()
const weekly: Recurrence = { pattern: { type: 'Weekly', interval: 1 }, range: { type: 'Numbered' } }
const building: Resource = {
  id: 'house',
  name: 'Harbour House',
  type: 'Building',
  facilities: [],
  _dtoType: 'reservationResource',
}

test.each([
  ['a morning', { startAt: at(3, 9), endAt: at(3, 10, 30) }, ['9:00 AM - 10:30 AM', 'March 3, 2026']],
  ['an evening until midnight', { startAt: at(3, 20), endAt: at(4) }, ['8:00 PM - 12:00 AM', 'March 3, 2026']],
  ['a night', { startAt: at(3, 21), endAt: at(4, 6) }, ['9:00 PM - 6:00 AM', 'Mar 3 - 4, 2026', 'DAY 2/2']],
  ['nothing of an hour', { startAt: at(3), endAt: at(3) }, ['12:00 AM', 'March 3, 2026']],
  [
    'a whole day far away',
    { startAt: inSamoa(3, 0), endAt: inSamoa(4, 0), isAllDay: true, startTimeZone: 'Pacific/Pago_Pago' },
    ['All day', 'March 3, 2026'],
  ],
  [
    'three days, on the second',
    { startAt: at(3), endAt: at(6), isAllDay: true },
    ['All day', 'Mar 3 - 5, 2026', 'DAY 2/3'],
  ],
  ['days to come', { startAt: at(5), endAt: at(7), isAllDay: true }, ['All day', 'Mar 5 - 6, 2026']],
  [
    'days of a series',
    { startAt: at(5, 9), endAt: at(6, 9), recurrence: weekly },
    ['Mar 5 - 6, 2026', 'March 5, 2026'],
  ],
  ['a pass for a day', { startAt: at(5), endAt: at(6), resource: building }, ['Day pass', 'March 5, 2026']],
  ['a pass for a week', { startAt: at(5), endAt: at(12), resource: building }, ['Week pass', 'Mar 5 - 11, 2026']],
])('%s', (_, event, [time, date, multiDayProgress]) => {
  expect(getDateTimeLabel(event)).toEqual({ time, date, ...(multiDayProgress && { multiDayProgress }) })
})

test('a whole day until midnight is one day everywhere', () => {
  expect(writeEventTime({ startAt: at(4), endAt: at(5), isAllDay: true })).toBe('Today · All day')
  expect(writeEventTime({ startAt: at(4), endAt: at(6), isAllDay: true })).toBe('Today - Tomorrow · All day')
})
