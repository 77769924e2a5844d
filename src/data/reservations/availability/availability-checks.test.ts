/*
 * Checks what the booking service says about places, against an instance with made-up data. Birch
 * is booked by Maya on two Tuesdays, 2 and 9 June, from 10:00 to 11:00; Alder has no bookings but
 * a rule on length. The tests ask as Jonas, so the bookings in his way are somebody else's. Each
 * test starts its own instance before it asks anything, and the clock stands at Monday, 1 June,
 * 07:00 UTC.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya, ownAccount } from '~/testing/people'
import type { ReservationEvent } from '../bookings/reservation'
import { browseReservationUIService as service } from '../browse-reservation-ui-service'
import { reservationApiService } from '../reservation-api-service'
import type { Recurrence } from '../times/recurrence'

// A Monday.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-06-01T07:00Z') }))
// Only Date is faked, so timeouts and requests run in real time during the tests.
afterEach(() => void vi.useRealTimers())

/**
 * Alder alone carries this rule, so a refusal there can't come from a booking.
 */
const limit = { id: 'limit', category: 'Constraint', type: 'MaxReservationDuration', value: { minutes: 60 } }
const birch = place({ name: 'Birch', locationId: harbourHouse.id })
const alder = place({ name: 'Alder', locationId: harbourHouse.id, reservationRules: [limit] })
/**
 * Gives Tuesday the 2nd unless told otherwise: from('10:00', '09') is 2026-06-09T10:00:00.000Z.
 */
const from = (hours: string, day = '02') => `2026-06-${day}T${hours}:00.000Z`
const meeting = (day: string) =>
  booking({ resourceIds: [birch.id], attendeeIds: [maya.id], startAt: from('10:00', day), endAt: from('11:00', day) })

/**
 * The tests begin this series on Wednesday the 3rd, so its Tuesdays are the 9th, 16th and 23rd.
 * Only the 9th meets a booking of Birch.
 */
const weekly: Recurrence = {
  pattern: { type: 'Weekly', interval: 1, daysOfWeek: ['Tuesday'], firstDayOfWeek: 'Monday' },
  range: { type: 'Numbered', numberOfOccurrences: 3 },
}
/**
 * All locations are in UTC, so that the hours in the labels equal those in the times above.
 */
const start = (allowOccurenceConflict: boolean) =>
  startInstance({
    accounts: [{ ...ownAccount, reservations: { isRecurrenceEventEnabled: true, allowOccurenceConflict } }],
    locations: locations.map((one) => ({ ...one, timeZone: 'UTC' })),
    places: [birch, alder],
    bookings: [meeting('02'), meeting('09')],
    people: [maya, jonas],
    as: jonas,
  })

test('a place is free, taken or against a rule, and its day says until when', async () => {
  await start(false)
  const check = (resourceId: string, [startDate, endDate]: [string, string]) =>
    service.checkEventAvailability({ resourceId, startDate, endDate, timeZone: 'UTC' }, true)

  const free = await check(birch.id, [from('08:00'), from('09:00')])
  expect([free.isAvailable, free.schedules?.statusLabel]).toEqual([true, 'Free until 10:00 AM'])
  const taken = await check(birch.id, [from('10:30'), from('11:30')])
  expect([taken.isAvailable, taken.schedules?.statusLabel]).toEqual([false, 'Taken, free at 11:00 AM'])
  // From 10:00 on, the booking lies within the span, yet an all-day check gets the plain label
  // without an hour.
  const day = { resourceId: birch.id, startDate: from('10:00'), endDate: from('23:59'), isAllDay: true }
  expect((await service.checkEventAvailability(day, true)).schedules?.statusLabel).toBe('Unavailable')
  // It begins while the place is free, and ends too late.
  const long = await check(birch.id, [from('09:00'), from('10:30')])
  expect([long.isAvailable, long.schedules?.statusLabel]).toEqual([false, 'Unavailable'])
  // Two hours against a limit of 60 minutes: the place is free, and the rule alone refuses it.
  const tooLong = await check(alder.id, [from('08:00'), from('10:00')])
  expect([tooLong.reservableStatus, tooLong.constraintErrors.map(service.getConstraintErrorLabel)]).toEqual([
    'Unavailable',
    ['Book at most 1 hour.'],
  ])
  // An unknown place must not reject: the answer is unavailable, without a resource.
  const gone = await service.checkEventAvailability({ resourceId: 'gone', startDate: from('08:00') })
  expect([gone.isAvailable, gone.resource]).toEqual([false, undefined])
})

test.each([true, false])('taken times of a series stand in its way unless they may be left out: %s', async (mayBe) => {
  await start(mayBe)
  // The setting under test belongs to the account, so the configuration is refreshed before the
  // first check.
  await service.refreshReservationConfiguration()
  const series = { startDate: from('10:00', '03'), endDate: from('11:00', '03'), recurrence: weekly }
  const one = await service.checkEventAvailability({ resourceId: birch.id, ...series })
  // The conflict on the 9th is reported either way; the setting only decides whether it makes
  // Birch unavailable.
  expect([one.isAvailable, one.conflicts.map(({ startAt }) => startAt)]).toEqual([mayBe, [from('10:00', '09')]])

  // One hour just keeps to Alder's limit, so Alder stays available in both runs.
  const query = { resourceIds: [birch.id, alder.id], startAt: from('10:00', '03'), endAt: from('11:00', '03') }
  const several = await service.checkResourcesRecurrenceAvailability({ ...query, recurrence: weekly })
  const found = several.resources.map((place) => [place.name, place.isAvailable, place.conflicts?.length])
  // Sorted, so that the order of the answer doesn't matter.
  expect(found.toSorted()).toEqual([
    ['Alder', true, 0],
    ['Birch', mayBe, 1],
  ])
  const searched = await service.checkResourcesAvailability({ ...query, recurrence: weekly })
  // Alder counts in both runs, Birch only when the taken Tuesday may be left out.
  expect(searched.availableCount).toBe(mayBe ? 2 : 1)
})

test('a check that nobody needs any more never answers, and asks nothing further', async () => {
  await start(false)
  const requests = vi.spyOn(globalThis, 'fetch')
  const series = { startDate: from('10:00', '03'), endDate: from('11:00', '03'), recurrence: weekly }
  const checking = service.checkEventAvailability({ resourceId: birch.id, ...series })
  const answered = vi.fn()
  // The same spy takes success and failure, so a rejection after cancelling would be noticed too.
  checking.then(answered, answered)
  checking.cancel()
  // Waiting for a second check gives the cancelled one time in which it could still answer or ask
  // more.
  await service.checkEventDateTimeAvailability({ resourceId: alder.id, ...series })
  expect(answered).not.toHaveBeenCalled()
  expect(requests.mock.calls.filter(([request]) => String(request).includes('recurrence'))).toEqual([])
})

test('who is at a place: nobody who has left, declined or cancelled, and on an empty day those who come next', async () => {
  await start(false)
  // Takes the event from the API instead of writing it by hand, so its attendees have the shape
  // that the service really gets.
  const { items } = await reservationApiService.getReservableResources({
    filters: [
      { key: 'resourceIds', value: birch.id },
      { key: 'startat', value: from('10:00') },
      { key: 'reservablestatus', value: 'available,unavailable,checkin' },
    ],
  })
  const [event] = items[0]?.events ?? []
  if (!event) throw new Error('Nobody has booked it.')
  // Lays the changes over a copy, so one fetched event serves all the cases below.
  const namesAt = (time: string | undefined, minutes = 30, isAllDay = false, changes: Partial<ReservationEvent> = {}) =>
    service
      .getCurrentEventAttendees({ events: [{ ...event, ...changes }] }, time, minutes, isAllDay)
      .map((one) => one.name)

  expect(namesAt(from('10:00'))).toEqual(['Maya Okafor'])
  expect(namesAt(from('10:00'), 0)).toEqual(['Maya Okafor'])
  // Without a time the booking counts, although the clock stands at the day before.
  expect(namesAt(undefined)).toEqual(['Maya Okafor'])
  // The end is exclusive: at 11:00 the meeting is over.
  expect(namesAt(from('11:00'))).toEqual([])
  // 09:30 and 30 minutes end at 10:00, just as the meeting begins, and touching isn't enough.
  expect(namesAt(from('09:30'))).toEqual([])
  expect(namesAt(from('10:00'), 30, false, { status: 'Cancelled' })).toEqual([])
  const declined = event.attendees.map((one) => ({ ...one, status: 'Declined' }))
  expect(namesAt(from('10:00'), 30, false, { attendees: declined })).toEqual([])
  // Nobody is there on 1 June, so asking for the whole day yields the meeting of the 2nd.
  expect(namesAt(from('00:00', '01'), 1440, true)).toEqual(['Maya Okafor'])
  // The same 1440 minutes, not marked as all day, end at midnight, ten hours before the meeting,
  // and nobody is looked up beyond them.
  expect(namesAt(from('00:00', '01'), 1440)).toEqual([])
})
