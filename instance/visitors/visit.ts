import type { InvitationRequest } from '~/data/visitors/visit'
import type { Data } from '../core/data'
import { idOf } from '../core/ids'
import { newRecord, pick, type Stored } from '../core/table'
import { fromNow } from '../core/times'
import { type Booking, visitIdOf } from '../reservations/booking'
import { isCancelled } from '../reservations/life'
import { isVisitor } from '../reservations/people'
import { titleOf } from '../reservations/shown-events'
import { isGivenUp } from './drop-ins'

declare module '../core/data' {
  interface Records {
    visits: Visit
    visitGuests: VisitGuest
  }
}

declare module '../reservations/booking' {
  interface Booking {
    /** What its host has settled for the visitors who come to it. */
    forVisitors?: ForVisitors
  }
}

type ForVisitors = Pick<
  InvitationRequest,
  'notes' | 'disablePreRegistration' | 'disableNotification' | 'disableCheckpoint'
>

export const readForVisitors = (request: ForVisitors): ForVisitors =>
  pick(request, ['notes', 'disablePreRegistration', 'disableNotification', 'disableCheckpoint'])

/**
 * One time at which visitors come. Those who are invited to a room come to a booking, and their visit is made of it each
 * time; only the others are kept.
 */
export interface Visit
  extends Stored, ForVisitors, Pick<InvitationRequest, 'title' | 'purpose' | 'isAllDay' | 'startTimeZone'> {
  invitationId: string
  hostId?: string
  resourceId: string
  startAt: string
  endAt: string
  guests: { id: string; visitorId: string }[]
  isCancelled?: boolean
  /** Somebody stands at the reception without an invitation. The host hasn't answered yet, or has. */
  dropIn?: 'waits' | 'confirmed'
  /** The room that is booked for it. */
  booking?: Booking
}

/** How far one visitor is with one visit. Nothing is kept of those who have only been invited. */
export interface VisitGuest extends Stored {
  /** Their answer: "Accepted", "Maybe" or "Declined". */
  answer?: string
  checkedInAt?: string
  checkedOutAt?: string
  /** What they type or scan at the reception, if not the usual. */
  registrationCode?: string
}

/** Visitors come to a building for an hour from now, unless it's said when. */
export const visit = ({
  visitorIds,
  ...details
}: Pick<Visit, 'hostId' | 'resourceId'> & Partial<Visit> & { visitorIds: string[] }): Visit => {
  const id = details.id ?? idOf(`visit of ${visitorIds.join()} to ${details.resourceId}`)
  return {
    ...newRecord(),
    invitationId: idOf(`invitation to ${id}`),
    startAt: fromNow({}),
    endAt: fromNow({ minutes: 60 }),
    guests: visitorIds.map((visitorId) => ({ id: idOf(`${visitorId} at ${id}`), visitorId })),
    ...details,
    id,
  }
}

/** Without those whom somebody has deleted. */
export const visitsIn = (data: Data): Visit[] =>
  [
    ...data.visits.all().map((one) => (isGivenUp(one, data) ? { ...one, isCancelled: true, dropIn: undefined } : one)),
    ...data.bookings
      .all()
      .filter(({ attendees }) => attendees.some(isVisitor))
      .map((booking) => visitTo(booking, data)),
  ]
    .map((one) => ({ ...one, guests: one.guests.filter(({ visitorId }) => data.visitors.find(visitorId)) }))
    .filter(({ guests }) => guests.length > 0)

export function visitTo(booking: Booking, data: Data): Visit {
  const { reservationId, organizerId, resourceIds, startAt, endAt, isAllDay, timeZone, purpose } = booking
  // The same people come to each time of a series, and check in each time.
  const guests = booking.attendees
    .filter(isVisitor)
    .map(({ externalId: visitorId = '' }) => ({ id: idOf(`${visitorId} at ${booking.id}`), visitorId }))
  return {
    ...booking,
    // Another than the booking's. Who looks for places names it so that its own room counts as free.
    id: visitIdOf(booking.id),
    invitationId: idOf(`invitation to ${reservationId}`),
    hostId: organizerId,
    resourceId: resourceIds[0] ?? '',
    title: titleOf(booking, data),
    startAt,
    endAt,
    isAllDay,
    startTimeZone: timeZone,
    purpose,
    guests,
    isCancelled: isCancelled(booking, data),
    ...booking.forVisitors,
    booking,
  }
}

export const progressOf = (guestId: string, data: Data): Partial<VisitGuest> => data.visitGuests.find(guestId) ?? {}

export function noteProgress(guestId: string, progress: Partial<VisitGuest>, data: Data): void {
  if (!data.visitGuests.find(guestId)) data.visitGuests.add({ ...newRecord(), id: guestId })
  data.visitGuests.change(guestId, progress)
}

export const codeOfGuest = (guestId: string, data: Data): string =>
  progressOf(guestId, data).registrationCode ?? guestId.slice(0, 6).toUpperCase()
