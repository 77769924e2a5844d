// @vitest-environment node
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createInstance } from '../instance'
import { location } from '../locations/location'
import { person } from '../people/person'
import { place } from '../places/place'
import { fromNow, madeDaysAgo } from '../core/times'
import { booking } from '../reservations/booking'
import { visitsIn } from '../visitors/visit'
import { followCalendars } from './follow'
import { type OpenMeeting, readMeeting, writeMeeting } from './write-meeting'

/**
 * Both rooms are in this building, and the test with visitors books the building itself.
 */
const harbourHouse = location({ name: 'Harbour House' })
const roomOf = (name: string) =>
  place({
    name,
    locationId: harbourHouse.id,
    provider: { id: 'daybook', type: 'daybook' },
    providerCalendar: { calendarId: `${name}@daybook.example` },
  })
const [birch, cedar] = [roomOf('Birch'), roomOf('Cedar')]
const [jonas, maya] = ['Jonas', 'Maya'].map((firstName) =>
  person({ firstName, lastName: 'Lund', email: `${firstName}@pellandry.example` }),
) as [ReturnType<typeof person>, ReturnType<typeof person>]
/**
 * The id has to be the one that the rooms name as their provider, or their calendars would count
 * as no longer followed.
 */
const daybook = { id: 'daybook', passportId: 'account', name: 'Daybook', type: 'daybook', ...madeDaysAgo(9) }

let data: ReturnType<typeof createInstance>['data']
beforeEach(() => {
  // Only the date is faked, and it stands still until a test moves it. The days expected below
  // count from this 1 March.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-03-01T08:00:00') })
  // Each test gets fresh data, and with it no memory of earlier passes in followCalendars.
  data = createInstance({
    people: [jonas, maya],
    locations: [harbourHouse],
    places: [birch, cedar],
    calendarProviders: [{ ...daybook, syncType: 'Calendar', status: 'Active', isEventSynced: true }],
  }).data
})
afterEach(() => void vi.useRealTimers())

/**
 * One entry is a room of ours, one a mere name and one a calendar that nobody here follows. The
 * last two must never become places of a booking.
 */
const inBirch = { type: 'email', value: 'birch@daybook.example' }
const cafe = { type: 'name', value: 'The café at the corner' }
const foreign = { type: 'email', value: 'kiln@elsewhere.example' }

/**
 * The address in capitals checks that people are recognised whatever the case.
 */
const meeting = (details: Partial<OpenMeeting> = {}): OpenMeeting => ({
  title: 'Glazes',
  schedule: { start: fromNow({ days: 1 }), end: fromNow({ days: 1, minutes: 60 }) },
  organizer: { emailAddress: jonas.email },
  resources: [inBirch],
  attendees: [{ email: maya.email.toUpperCase() }],
  ...details,
})

/** Writes it, and waits until the organisation has heard of it. */
function send(written: OpenMeeting): string {
  const id = writeMeeting(written, data)
  // Until it arrives, a meeting is skipped, so the clock has to pass that moment before the next
  // exchange.
  vi.setSystemTime(Date.now() + 3500)
  followCalendars(data)
  return id
}
/**
 * Cancelled bookings are left out, so an empty list doesn't mean that the table is empty.
 */
const bookings = () => data.bookings.all().filter(({ cancelledAt }) => !cancelledAt)

test('a meeting is booked some seconds after it was sent, and follows each change there and here', () => {
  // Even a minute later a draft isn't booked, as waiting alone doesn't send it.
  const draft = writeMeeting({ ...meeting(), isDraft: true }, data)
  vi.setSystemTime(Date.now() + 60_000)
  followCalendars(data)
  expect(bookings()).toEqual([])

  // Sent under the draft's id, but the clock hasn't moved, so it is still on its way.
  writeMeeting(meeting({ id: draft }), data)
  followCalendars(data)
  expect(bookings()).toEqual([])
  send(meeting({ id: draft, resources: [inBirch, foreign] }))
  expect(bookings()).toMatchObject([
    { resourceIds: [birch.id], organizerId: jonas.id, attendees: [{ userId: jonas.id }, { userId: maya.id }] },
  ])

  const [booked] = bookings()
  // Now the booking changes. In the meeting Cedar replaces Birch, while the foreign calendar
  // stays, since the booking knows nothing of it. Jonas isn't among its attendees because he is
  // the organizer.
  data.bookings.change(booked?.id ?? '', { resourceIds: [cedar.id], attendees: [{ userId: jonas.id }] })
  followCalendars(data)
  expect(readMeeting(draft, false, data)).toMatchObject({
    resources: [{ type: 'email', value: 'cedar@daybook.example' }, foreign],
    attendees: [],
  })

  // Without a room of ours the booking is cancelled but stays linked to the meeting, which is why
  // the same id comes back when Birch does.
  send(meeting({ id: draft, resources: [cafe] }))
  expect(bookings()).toEqual([])
  send(meeting({ id: draft }))
  expect(bookings()).toMatchObject([{ id: booked?.id, resourceIds: [birch.id] }])
  expect(readMeeting(draft, false, data).resources).toEqual([inBirch])
})

test('a building has its visitors until they are removed in the calendar', () => {
  const elif = { email: 'elif@norwick.example', name: 'Elif Sarı' }
  // A building has no calendar address, so the meeting names it by its id.
  const inHouse = { resources: [{ type: 'resourceId', value: harbourHouse.id }], attendees: [elif] }
  // Written as a draft first, because its id is needed to store the visitor's details before the
  // meeting is taken over.
  const id = writeMeeting({ ...meeting(inHouse), isDraft: true }, data)
  const visitor = data.visitors.add({ ...madeDaysAgo(1), id: 'elif', firstName: 'Elif', lastName: 'Sarı' })
  const attendees = [{ email: elif.email, externalType: 'Visitor', externalId: visitor.id }]
  data.externalReservations.add({ id, attendees, ...madeDaysAgo(0) })
  send(meeting({ id, ...inHouse }))
  expect(visitsIn(data)).toMatchObject([{ resourceId: harbourHouse.id, guests: [{ visitorId: visitor.id }] }])
  send(meeting({ id, ...inHouse, attendees: [] }))
  expect(visitsIn(data)).toEqual([])
})

test('the times of a series are one reservation, and one that was moved stays there', () => {
  const recurrence = {
    pattern: { type: 'Daily' as const, interval: 1 },
    range: { type: 'Numbered' as const, numberOfOccurrences: 3 },
  }
  const { schedule } = meeting()
  const id = send(meeting({ schedule: { ...schedule, recurrence } }))
  // The later times find the first one's booking and share its reservation.
  expect(new Set(bookings().map(({ reservationId }) => reservationId)).size).toBe(1)
  const days = () => bookings().map(({ startAt }) => new Date(startAt).getDate())
  expect(days()).toEqual([2, 3, 4])

  const last = data.calendarMeetings.all().at(-1)?.id
  // Six days after 1 March is the 7th. Only this time moves, and sending the whole series again
  // must change its title but not its day.
  send(meeting({ id: last, isOnlyThis: true, schedule: { start: fromNow({ days: 6 }), end: fromNow({ days: 7 }) } }))
  send({ ...readMeeting(id, false, data), title: 'Other glazes' })
  expect(days()).toEqual([2, 3, 7])
  expect(bookings().map(({ title }) => title)).toEqual(['Other glazes', 'Other glazes', 'Other glazes'])
  // The schedule has no recurrence any more, so a single meeting on the 2nd remains.
  send(meeting({ id, schedule }))
  expect(days()).toEqual([2])
})

test('a series that was booked here stays one, also when one of its times moves there', () => {
  const recurrence = { pattern: { type: 'Daily' as const, interval: 1 }, range: null }
  for (const days of [1, 2]) {
    const time = { startAt: fromNow({ days }), endAt: fromNow({ days, minutes: 30 }) }
    const series = { reservationId: 'drawings', recurrence, timeZone: 'Europe/London' }
    data.bookings.add(booking({ resourceIds: [birch.id], attendeeIds: [jonas.id], ...time, ...series }))
  }
  followCalendars(data)
  const [first] = data.calendarMeetings.all()
  // Nothing has changed since the pass before, so this one must not disturb what the change of
  // title then meets.
  followCalendars(data)
  data.calendarMeetings.change(first?.id ?? '', { title: 'Drawings' })
  followCalendars(data)
  // The meetings carry neither recurrence nor time zone, so the booking has to keep its own when
  // the title comes back.
  expect(bookings()).toMatchObject([{ title: 'Drawings', recurrence, timeZone: 'Europe/London' }, { recurrence }])
})

test('whole days end on their last one here, and on the midnight after it there', () => {
  // Months count from zero, so this runs from midnight on 5 March to midnight on 8 March: three
  // whole days.
  const [start, end] = [new Date(2027, 2, 5).toISOString(), new Date(2027, 2, 8).toISOString()]
  const id = send(meeting({ schedule: { start, end, isAllDay: true } }))
  const [booked] = bookings()
  expect(new Date(booked?.endAt ?? '').getDate()).toBe(7)
  // Any change here sends the times back too, and the end must be midnight again, not a
  // millisecond before it.
  data.bookings.change(booked?.id ?? '', { title: 'Sketching' })
  followCalendars(data)
  expect(readMeeting(id, false, data)).toMatchObject({ title: 'Sketching', schedule: { start, end } })
})
