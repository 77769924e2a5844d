/*
 * Writes bookings and reservations the way the asking person may see them. showEvent starts with
 * what everybody may know and adds the rest only if maySeeBooking agrees; showReservation asks the
 * same before it adds what describe gives. showWholeReservation joins both for all visible times
 * of a reservation. The status comes from standingOf, so that event and reservation agree on it.
 */
import type { ServerAttendee } from '~/data/reservations/bookings/attendee'
import type { ServerReservation, ServerReservationEvent } from '~/data/reservations/bookings/reservation'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isElsewhere } from '../calendar/meeting'
import type { Data } from '../core/data'
import type { Person } from '../core/person'
import { pictureOf } from '../core/pictures'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { pick } from '../core/table'
import { emailOf } from '../people/users'
import { findResource } from '../places/resource'
import { showResource } from '../places/resources'
import { type Booking, bookingsOf } from './booking'
import { checkpointsOf, isApproverFor } from './checkpoint'
import { standingOf } from './life'
import { seatOf } from './people'
import { mayDo } from './rights'
import { showCheckpoint } from './shown-checkpoints'
import { showConflict } from './shown-conflicts'

const { AttendeeUserType, CheckpointStatus, EventStatus, EventSyncStatus } = ReservationEnums

/** A booking as somebody may see it: of others' private ones only the time. */
export function showEvent(booking: Booking, call: Call): ServerReservationEvent {
  const { id, reservationId, startAt, endAt, isAllDay, timeZone, sensitivity } = booking
  const { status, reason } = standingOf(booking, call.data)
  const places = placesOf(booking, call)
  // Everybody gets this part, even for private bookings, hence the empty title. Once somebody has
  // checked in, only the places still in awaitedResourceIds read Checkin and the others Confirmed:
  // with rooms A and B and only B awaited, A is Confirmed and B is Checkin. Before that, each
  // place has the status of the booking.
  const time = {
    id,
    reservationId,
    title: '',
    startAt,
    endAt,
    startTimeZone: timeZone,
    endTimeZone: timeZone,
    isAllDay: Boolean(isAllDay),
    status,
    sensitivity,
    resource: places[0],
    resources: places.map((resource) => ({
      id: resource.id,
      status: isAwaitedAt(resource.id, booking) ? (booking.checkedInAt ? EventStatus.Checkin : status) : 'Confirmed',
      resource,
    })),
  }
  // Whatever mustn't be seen in a private booking has to be added after this line.
  if (!maySeeBooking(booking, call)) return time
  // The title from describe replaces the empty one because it is spread later. What holds for one
  // status only, such as statusReason or reservableResults, is missing otherwise. Cancelled and
  // completed events can't be edited, whatever rights somebody has.
  return {
    ...time,
    ...describe(booking, call),
    ...pick(booking, ['availabilityType', 'conference', 'createdAt', 'purpose', 'recurrence']),
    isExternal: booking.calendarEventId !== undefined,
    ...(isElsewhere(id, call.data) && { provider: places.find(({ provider }) => provider)?.provider }),
    reservation: showReservation(booking, call),
    isEditable: status !== EventStatus.Cancelled && status !== EventStatus.Completed && mayDo('Edit', booking, call),
    ...(status === EventStatus.NotConfirmed && { statusReason: reason }),
    ...(status === EventStatus.Cancelled && { statusHistory: [{ status, reason }] }),
    ...(booking.isSynchronising && { syncStatus: EventSyncStatus.InProgress }),
    ...(status === EventStatus.Conflict && { reservableResults: [showConflict(booking, call)] }),
  }
}

/** The reservation that a booking belongs to, as somebody may see it. */
export function showReservation(booking: Booking, call: Call): ServerReservation {
  // The reservation starts with its first booking, which may be another than the one given. The
  // given one stands in if none is found.
  const [first = booking] = bookingsOf(booking.reservationId, call.data)
  // Status, start and places are shown to everybody; if the booking may not be seen, the spread of
  // false adds nothing.
  return {
    id: booking.reservationId,
    status: standingOf(booking, call.data).status,
    effectiveStartAt: first.startAt,
    resources: placesOf(booking, call),
    ...(maySeeBooking(booking, call) && describe(booking, call)),
  }
}

/** The same with all its times, for whoever has just booked or changed it. */
export function showWholeReservation(reservationId: string, call: Call): ServerReservation {
  // Bookings that may not be seen drop out before anything is chosen, so they can't stand for the
  // reservation either.
  const bookings = bookingsOf(reservationId, call.data).filter((booking) => maySeeBooking(booking, call))
  const [next] = bookings.filter(({ cancelledAt }) => !cancelledAt)
  // The first that isn't cancelled speaks for the reservation. If all are cancelled, the first of
  // them does.
  const shown = next ?? bookings[0]
  // A reservation whose bookings are all hidden gets the same answer as one without bookings,
  // which doesn't give away that it exists.
  if (!shown) throw new Refusal(404)
  // The events include cancelled ones; only the choice above passes over them.
  return { ...showReservation(shown, call), events: bookings.map((booking) => showEvent(booking, call)) }
}

/** Whoever takes part, looks after it or decides about it sees all of a private booking. */
export const maySeeBooking = (booking: Booking, call: Pick<Call, 'data' | 'me'>): boolean =>
  booking.sensitivity !== 'Private' ||
  booking.attendees.some(({ userId }) => userId === call.me.id) ||
  checkpointsOf(booking, call.data).some((one) => isApproverFor(one, call.me)) ||
  mayDo('Edit', booking, call)

const isAwaitedAt = (resourceId: string, { checkedInAt, awaitedResourceIds = [] }: Booking) =>
  !checkedInAt || awaitedResourceIds.includes(resourceId)

const placesOf = ({ resourceIds }: Booking, call: Call) =>
  resourceIds.flatMap((id) => {
    const resource = findResource(id, call.data)
    // An id without a place is skipped, so the first shown place needn't belong to the first id.
    return resource ? [showResource(resource, call)] : []
  })

/** What an event and its reservation have in common. */
function describe(booking: Booking, call: Call) {
  const organizer = call.data.people.find(booking.organizerId)
  const checkpoints = checkpointsOf(booking, call.data)
  // The order of false and true has to match the two names. Whatever hasn't passed is in the open
  // list, including what showCheckpoint then shows as expired.
  const [open, completed] = [false, true].map((isDone) =>
    checkpoints
      .filter(({ status }) => (status === CheckpointStatus.Pass) === isDone)
      .map((checkpoint) => showCheckpoint(checkpoint, booking, call.data)),
  )
  return {
    title: titleOf(booking, call.data),
    organizer: organizer && { id: organizer.id, name: organizer.displayName, user: showPerson(organizer, call) },
    attendees: booking.attendees.map((attendee) => showAttendee(attendee, booking, call)),
    checkpoints: open,
    completedCheckpoints: completed,
  }
}

/**
 * An empty title stays empty; only a missing one is replaced by the name of the first place.
 */
export const titleOf = ({ title, resourceIds }: Booking, data: Data): string =>
  title ?? findResource(resourceIds[0], data)?.name ?? ''

function showAttendee(attendee: ServerAttendee, { resourceIds }: Booking, call: Call): ServerAttendee {
  const person = call.data.people.find(attendee.userId)
  const seat = seatOf(attendee, resourceIds)
  const resources = seat ? [{ resourceId: seat }] : []
  // Somebody who isn't among the people counts as external, unless the attendee already has a
  // userType, which is spread later and wins. Resources come last, so that they tell the seat in
  // this booking.
  if (!person) return { userType: AttendeeUserType.External, ...attendee, resources }
  const user = showPerson(person, call)
  const known = pick(user, ['displayName', 'firstName', 'lastName', 'email'])
  // Names and email of the known person come after the attendee, so that they replace what was
  // noted there.
  return { userType: AttendeeUserType.User, ...attendee, ...known, resources, user }
}

/**
 * The fields are picked one by one, so that nothing else about a person gets out. A new field of
 * Person has to be added here to be shown.
 */
const showPerson = (person: Person, call: Call) => ({
  ...pick(person, ['displayName', 'firstName', 'lastName']),
  id: person.id,
  name: person.displayName,
  email: emailOf(person, call),
  avatar: pictureOf(person, call),
})
