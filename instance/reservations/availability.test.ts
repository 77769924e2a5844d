import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { openData } from '../core/data'
import { location } from '../locations/location'
import { person } from '../people/person'
import { place, type Place } from '../places/place'
import { getResource } from '../places/resource'
import { resourceLink } from '../places/resource-link'
import { availabilityOf, type Wish } from './availability'
import { booking } from './booking'

// A Monday. On the Sunday after it, clocks in London go forward.
const now = Date.parse('2026-03-23T09:40Z')
beforeAll(() => void vi.useFakeTimers({ toFake: ['Date'], now }))
afterAll(() => void vi.useRealTimers())

const maya = person({ firstName: 'Maya', lastName: 'Okafor' })
const jonas = person({ firstName: 'Jonas', lastName: 'Lindqvist', groupIds: ['movers'] })

const rule = (type: string, value: ReservationRule['value'] = {}, more: Partial<ReservationRule> = {}) => ({
  id: JSON.stringify([type, value]),
  category: 'Constraint',
  type,
  value,
  ...more,
})
const house = location({
  name: 'Harbour House',
  timeZone: 'Europe/London',
  reservationRules: [rule('MaxReservationDuration', { minutes: 240 })],
})

interface Given extends Partial<Omit<Wish, 'when'>> {
  isAllDay?: boolean
  rules?: ReservationRule[]
  place?: Partial<Place>
}

/** How a room stands for Jonas. Maya has it on Tuesday from twelve to one, and he has another on Wednesday at ten. */
function ask([start, end]: string[], { isAllDay, rules, place: details, ...wish }: Given = {}) {
  const birch = place({ name: 'Birch', locationId: house.id, capacity: 6, reservationRules: rules, ...details })
  const alder = place({ name: 'Alder', locationId: house.id, reservationRules: rules })
  const lunch = { startAt: '2026-03-24T12:00Z', endAt: '2026-03-24T13:00Z' }
  const data = openData({
    locations: [house],
    places: [birch, alder],
    people: [maya, jonas],
    bookings: [
      booking({ id: 'lunch', resourceIds: [birch.id], attendeeIds: [maya.id], ...lunch }),
      booking({
        resourceIds: [alder.id],
        attendeeIds: [jonas.id],
        startAt: '2026-03-25T10:00Z',
        endAt: '2026-03-25T11:00Z',
      }),
    ],
    resourceLinks: [resourceLink({ id: 'code', resourceId: birch.id })],
  })
  const when = { startAt: `2026-${start}Z`, endAt: `2026-${end}Z`, isAllDay }
  return availabilityOf(getResource(birch.id, data), { when, person: jonas, ...wish }, data)
}

const weekdays = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday']
const opening = (startTime: string, endTime: string, days = weekdays) =>
  rule('RestrictedTimes', { daypartings: [{ days, startTime, endTime }] })
const friday = ['03-27T10:00', '03-27T11:00']
const inMarch = { startDate: '2026-03-01T00:00Z', endDate: '2026-03-26T00:00Z' }

test.each<[string, string[], Given, string]>([
  ['back to back', ['03-24T13:00', '03-24T14:00'], {}, 'Available'],
  ['taken', ['03-24T12:59', '03-24T14:00'], {}, 'Unavailable'],
  ['taken by what is being changed', ['03-24T12:00', '03-24T14:00'], { excludedIds: ['lunch'] }, 'Available'],
  ['begun half an hour ago', ['03-23T09:10', '03-23T10:00'], {}, 'Available'],
  ['begun earlier', ['03-23T09:00', '03-23T10:00'], {}, 'Unavailable'],
  ['closed', friday, { place: { status: 'Inactive' } }, 'Unavailable'],
  ['as long as the house allows', ['03-27T10:00', '03-27T14:00'], {}, 'Available'],
  ['longer', ['03-27T10:00', '03-27T14:15'], {}, 'Unavailable MaxReservationDuration'],
  [
    'longer, where the room lifts the limit',
    ['03-27T10:00', '03-27T14:15'],
    { rules: [rule('MaxReservationDuration', { minutes: 0 })] },
    'Available',
  ],
  [
    'longer, where the room lifts the limit for others',
    ['03-27T10:00', '03-27T14:15'],
    { rules: [rule('MaxReservationDuration', { minutes: 0 }, { targets: [{ id: maya.id }] })] },
    'Unavailable MaxReservationDuration',
  ],
  [
    'too short',
    friday,
    { rules: [rule('MinReservationDuration', { minutes: 90 })] },
    'Unavailable MinReservationDuration',
  ],
  [
    'too late',
    ['03-23T10:30', '03-23T11:00'],
    { rules: [rule('MinAdvanceBooking', { minutes: 60 })] },
    'Unavailable MinAdvanceBooking',
  ],
  ['too early', friday, { rules: [rule('MaxAdvanceBooking', { minutes: 1440 })] }, 'Unavailable MaxAdvanceBooking'],
  [
    'for others',
    friday,
    { rules: [rule('MaxAdvanceBooking', { minutes: 1440 }, { targets: [{ id: maya.id }] })] },
    'Available',
  ],
  [
    'for a group',
    friday,
    { rules: [rule('MaxAdvanceBooking', { minutes: 1440 }, { targets: [{ id: 'movers' }] })] },
    'Unavailable MaxAdvanceBooking',
  ],
  [
    'for desks',
    friday,
    { rules: [rule('MaxAdvanceBooking', { minutes: 1440 }, { resourceTypes: ['Space'] })] },
    'Available',
  ],
  [
    'no longer',
    friday,
    { rules: [rule('MaxAdvanceBooking', { minutes: 1440 }, { ruleActiveDateRange: inMarch })] },
    'Available',
  ],
  [
    'too near',
    ['03-24T13:10', '03-24T14:00'],
    { rules: [rule('MinDurationBetweenReservations', { minutes: 15 })] },
    'Unavailable MinDurationBetweenReservations',
  ],
  ['too many', friday, { people: 7 }, 'Unavailable MaxCapacity'],
  [
    'more than half of the seats',
    friday,
    { people: 4, rules: [rule('MaxCapacity', { capacity: 50 })] },
    'Unavailable MaxCapacity',
  ],
  [
    'beside another',
    ['03-25T10:30', '03-25T11:30'],
    { rules: [rule('ConcurrentReservationRule')] },
    'Unavailable ConcurrentReservationRule',
  ],
  [
    'beside another, where two are allowed',
    ['03-25T10:30', '03-25T11:30'],
    { rules: [rule('ConcurrentReservationRule', { maxReservations: 2 })] },
    'Available',
  ],
  ['open', friday, { rules: [opening('10:00', '11:00')] }, 'Available'],
  ['not open yet', friday, { rules: [opening('10:30', '18:00')] }, 'Unavailable RestrictedTimes'],
  // At eight by the clock there, which is seven in UTC.
  ['open in summer time', ['03-30T07:00', '03-30T08:00'], { rules: [opening('08:00', '18:00')] }, 'Available'],
  ['open over midnight', ['03-27T23:00', '03-28T01:00'], { rules: [opening('22:00', '02:00')] }, 'Available'],
  [
    'closed at weekends',
    ['03-28T10:00', '03-28T11:00'],
    { rules: [opening('00:00', '00:00')] },
    'Unavailable RestrictedTimes',
  ],
  [
    'all day, on the day without two o’clock',
    ['03-29T09:00', '03-29T09:00'],
    {
      isAllDay: true,
      rules: [rule('MinReservationDuration', { minutes: 1440 }), rule('MaxReservationDuration', { minutes: 1440 })],
    },
    'Available',
  ],
  [
    'without the code',
    friday,
    { action: 'Create', rules: [rule('InPersonQRCodeActions', { actions: ['Create'] })] },
    'Unavailable InPersonQRCodeActions',
  ],
  [
    'with the code',
    friday,
    { action: 'Create', linkId: 'code', rules: [rule('InPersonQRCodeActions', { actions: ['Create'] })] },
    'Available',
  ],
  [
    'with visitors',
    friday,
    { hasVisitors: true, rules: [rule('AllowVisitorReservations', { enabled: false })] },
    'Unavailable AllowVisitorReservations',
  ],
])('a room, %s', (_, times, given, expected) => {
  const { status, rules } = ask(times, given)
  expect([status, ...rules.map(({ type }) => type)].join(' ')).toBe(expected)
})
