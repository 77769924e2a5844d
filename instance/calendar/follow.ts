import { randomUUID } from 'node:crypto'
import { importRooms } from '../calendar-providers/import'
import { minute } from '../core/clocks'
import type { Data } from '../core/data'
import { newRecord } from '../core/table'
import { isBrought, type Place } from '../places/place'
import type { Booking } from '../reservations/booking'
import { titleOf } from '../reservations/shown-events'
import type { Meeting } from './meeting'

/** Rooms and meetings go back and forth between the pretended calendar and the organisation, as soon as either has changed. */
export function followCalendars(data: Data): void {
  const due = data.calendarProviders
    .all()
    .filter(({ nextResourceSyncAt }) => nextResourceSyncAt && Date.parse(nextResourceSyncAt) <= Date.now())
  due.forEach((provider) => importRooms(provider, data))
  if (isAsBefore(data)) return
  exchange(data)
  seen.set(data, tablesOf(data))
}

const seen = new WeakMap<Data, unknown[]>()

const tablesOf = (data: Data) => [
  data.calendarProviders.all(),
  data.calendarMeetings.all(),
  data.places.all(),
  data.bookings.all(),
]

const isAsBefore = (data: Data) => {
  const before = seen.get(data)
  return data.calendarProviders.all().length === 0 || tablesOf(data).every((table, index) => table === before?.[index])
}

function exchange(data: Data): void {
  const rooms = followedRooms(data)
  const isFollowed = (email: string) => rooms.has(email)
  for (const meeting of data.calendarMeetings.all()) {
    if (meeting.roomEmails.some(isFollowed)) settle(meeting, rooms, data)
    // Its booking went with the room, which may come back one day.
    else if (meeting.here && !data.bookings.find(meeting.here.bookingId)) {
      data.calendarMeetings.change(meeting.id, { here: undefined })
    }
  }

  const known = new Set(data.calendarMeetings.all().map(({ here }) => here?.bookingId))
  for (const booking of data.bookings.all()) {
    if (known.has(booking.id) || booking.cancelledAt || isOver(booking)) continue
    const copy = copyOf(booking, rooms, data)
    if (copy.roomEmails.length > 0) {
      data.calendarMeetings.add({ ...newRecord(), ...copy, here: { bookingId: booking.id, agreed: write(copy) } })
    }
  }
}

/** Rooms by the addresses of their calendars, as far as these and the organisation are in touch. */
type Rooms = Map<string, { place: Place; until: number }>

function followedRooms(data: Data): Rooms {
  const until = new Map(
    data.calendarProviders
      .all()
      .filter(({ status, isEventSynced }) => status !== 'Inactive' && isEventSynced)
      .map(({ id, eventSyncDurationInMinutes: length }) => [id, Date.now() + (length || 43_200) * minute]),
  )
  return new Map(
    data.places.all().flatMap((place) => {
      const { provider, providerCalendar, providerResource } = place
      const email = isBrought(place) ? providerResource?.resourceEmailAddress : providerCalendar?.calendarId
      const end = until.get(provider?.id ?? '')
      const isInTouch = !providerResource?.status && !providerCalendar?.status
      return email && end && isInTouch ? [[email, { place, until: end }] as const] : []
    }),
  )
}

/** What has changed on one side since both last agreed changes on the other. Here counts first. */
function settle(meeting: Meeting, rooms: Rooms, data: Data): void {
  const { id, here, cancelledAt, isLeftAlone } = meeting
  if (isLeftAlone || isOver(meeting)) return
  const booking = data.bookings.find(here?.bookingId)
  if (!here) {
    if (!cancelledAt && isNear(meeting, rooms)) takeOver(meeting, rooms, data)
  } else if (!booking) {
    data.calendarMeetings.change(id, { cancelledAt: cancelledAt ?? new Date().toISOString(), isLeftAlone: true })
  } else {
    const copy = copyOf(booking, rooms, data)
    if (copy.roomEmails.length === 0) {
      // It has moved to a room that isn't known there.
      data.calendarMeetings.change(id, { cancelledAt: new Date().toISOString(), isLeftAlone: true })
    } else if (write(copy) !== here.agreed) {
      data.calendarMeetings.change(id, { ...copy, here: { ...here, agreed: write(copy) } })
    } else if (write(meeting) !== here.agreed) {
      const { startAt, endAt } = meeting
      const others = booking.resourceIds.filter(
        (placeId) => ![...rooms.values()].some(({ place }) => place.id === placeId),
      )
      data.bookings.change(booking.id, {
        ...(meeting.title !== copy.title && { title: meeting.title }),
        resourceIds: [...placesOf(meeting, rooms), ...others],
        startAt,
        endAt,
        cancelledAt,
      })
      data.calendarMeetings.change(id, { here: { ...here, agreed: write(meeting) } })
    }
  }
}

function takeOver(meeting: Meeting, rooms: Rooms, data: Data): void {
  const { id, title, startAt, endAt, organizerEmail } = meeting
  const organizer = data.people.all().find(({ email }) => email === organizerEmail)
  // How people come may have been settled before the meeting was sent.
  const draft = data.externalReservations.find(id)
  const somebody = organizerEmail ? [{ email: organizerEmail, displayName: organizerEmail, status: 'Accepted' }] : []
  const booking: Booking = {
    ...newRecord(),
    reservationId: randomUUID(),
    resourceIds: placesOf(meeting, rooms),
    startAt,
    endAt,
    organizerId: organizer?.id,
    attendees: draft?.attendees ?? (organizer ? [{ userId: organizer.id, status: 'Accepted' }] : somebody),
    purpose: draft?.purpose,
    title,
    calendarEventId: id,
    accountId: rooms.get(meeting.roomEmails[0] ?? '')?.place.accountId,
  }
  data.bookings.add(booking)
  data.calendarMeetings.change(id, { here: { bookingId: booking.id, agreed: write(meeting) } })
}

const placesOf = ({ roomEmails }: Meeting, rooms: Rooms): string[] =>
  roomEmails.flatMap((email) => rooms.get(email)?.place.id ?? [])

type Shared = Pick<Meeting, 'title' | 'startAt' | 'endAt' | 'roomEmails' | 'cancelledAt'>

function copyOf(booking: Booking, rooms: Rooms, data: Data): Shared {
  const { startAt, endAt, resourceIds, cancelledAt, sensitivity } = booking
  const title = sensitivity === 'Private' ? 'Private' : titleOf(booking, data)
  const roomEmails = [...rooms].flatMap(([email, { place }]) => (resourceIds.includes(place.id) ? email : []))
  return { title, startAt, endAt, roomEmails, cancelledAt }
}

const write = ({ title, startAt, endAt, roomEmails, cancelledAt }: Shared): string =>
  JSON.stringify([title, startAt, endAt, roomEmails.toSorted(), Boolean(cancelledAt)])

const isOver = ({ endAt }: Pick<Shared, 'endAt'>) => Date.parse(endAt) <= Date.now()

const isNear = ({ startAt, roomEmails }: Meeting, rooms: Rooms) =>
  roomEmails.some((email) => Date.parse(startAt) < (rooms.get(email)?.until ?? 0))
