import { randomUUID } from 'node:crypto'
import type { ServerAttendee } from '~/data/reservations/bookings/attendee'
import type { ReservationRequest } from '~/data/reservations/bookings/reservation-request'
import type { Recurrence } from '~/data/reservations/times/recurrence'
import { overlap, type Span } from '../core/clocks'
import type { Data } from '../core/data'
import { derive, groupBy } from '../core/derive'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { fromNow, madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    bookings: Booking
  }
}

/**
 * One time at which somebody has booked places; clients call it an event. All times of a series are one reservation: a
 * single booking has a reservation too, and its id is another one.
 */
export interface Booking
  extends Stored, Pick<ReservationRequest, 'availabilityType' | 'isAllDay' | 'purpose' | 'sensitivity'> {
  reservationId: string
  /** Rooms, desks and buildings. */
  resourceIds: string[]
  /** Missing for guests, who book at the door. */
  organizerId?: string
  /** Of people who have an account only `userId` counts, besides how they take part. */
  attendees: ServerAttendee[]
  startAt: string
  endAt: string
  /** By whose clocks it was booked. */
  timeZone?: string
  recurrence?: Recurrence
  /** Without one, it is called like the place. */
  title?: string
  /** Where people meet who aren't there. */
  conference?: { providerType: string; url: string }
  /** Missing until somebody is there. */
  checkedInAt?: string
  /** Where nobody has checked in yet, though at other places of it somebody has. */
  awaitedResourceIds?: string[]
  cancelledAt?: string
  /** Its places went to somebody else: "Conflict", or "ProviderResourceDecline" by a calendar elsewhere. */
  unavailableReason?: string
  /** What a calendar elsewhere calls it, if it was made there. */
  calendarEventId?: string
  /** That calendar doesn't know yet what has changed here. */
  isSynchronising?: boolean
}

/** The same for all, so that they stay in their order. */
const now = fromNow({})
const inAnHour = fromNow({ minutes: 60 })

/** Somebody has booked places: for an hour from now, unless it's said when. Whoever comes first is the organizer. */
export const booking = ({
  attendeeIds,
  ...details
}: Pick<Booking, 'resourceIds'> & Partial<Booking> & { attendeeIds: string[] }): Booking => ({
  id: randomUUID(),
  reservationId: randomUUID(),
  organizerId: attendeeIds[0],
  attendees: attendeeIds.map((userId) => ({ userId, status: 'Accepted' })),
  startAt: now,
  endAt: inAnHour,
  ...madeDaysAgo(3),
  ...details,
})

/** Those that have a place for some of that time. Searches ask thousands of times. */
export const bookingsAt = (resourceId: string, span: Span, data: Data): Booking[] =>
  (byResource(data).get(resourceId) ?? []).flatMap((entry) => (overlap(entry, span) ? entry.booking : []))

/** Those that somebody has made, or comes to. */
export const bookingsFor = (personId: string, data: Data): Booking[] => byPerson(data).get(personId) ?? []

/** All times of a reservation, the earliest first. */
export const bookingsOf = (reservationId: string, data: Data): Booking[] => byReservation(data).get(reservationId) ?? []

/** What outside calendars call it: those that were made here go by their own id there. */
export const commonIdOfBooking = ({ id, calendarEventId = id }: Booking): string => calendarEventId

/** Visitors who come to a booking have a visit, which clients know by an id of its own. */
export const visitIdOf = (bookingId: string): string => idOf(`visit to ${bookingId}`)

export const spanOfBooking = ({ startAt, endAt }: Booking): Span => ({
  from: Date.parse(startAt),
  to: Date.parse(endAt),
})

const byResource = derive(['bookings'], ({ bookings }) =>
  groupBy(
    bookings.all().map((booking) => ({ booking, ...spanOfBooking(booking) })),
    ({ booking }) => booking.resourceIds,
  ),
)

const byPerson = derive(['bookings'], ({ bookings }) =>
  groupBy(bookings.all(), ({ organizerId = '', attendees }) => [
    ...new Set([organizerId, ...attendees.map(({ userId = '' }) => userId)]),
  ]),
)

const byReservation = derive(['bookings'], ({ bookings }) =>
  groupBy(
    bookings.all().toSorted((one, other) => Date.parse(one.startAt) - Date.parse(other.startAt)),
    ({ reservationId }) => [reservationId],
  ),
)
