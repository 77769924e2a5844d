import type { ServerReservation, ServerReservationEvent } from '~/data/reservations/reservation'
import type { ServerCheckpoint } from '~/data/reservations/checkpoint'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isOfSameAccount } from '../core/accounts'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import type { Reservation } from './reservation'
import { showPlace } from '../places/resources'

const { EventStatus, EventSyncStatus, CheckpointStatus } = ReservationEnums
const aQuarter = 15 * 60_000

/** What somebody has booked, or comes to. */
export const eventsOf = (call: Call): ServerReservationEvent[] =>
  call.data.reservations
    .all()
    .filter((reservation) => isMine(reservation, call))
    .map((reservation) => showEvent(reservation, call))

export const eventOperations = {
  'GET /users/me/events': (call: Call) => {
    const { startat: startAt = '', endat: endAt = '' } = call.query
    const events = eventsOf(call)
      .filter((event) => !startAt || new Date(event.endAt) > new Date(startAt))
      .filter((event) => !endAt || new Date(event.startAt) < new Date(endAt))
    const soonestFirst = events.toSorted((one, two) => one.startAt.localeCompare(two.startAt))
    // What they choose is settled: as a field's value it would have to be the very same moment.
    return pageOf(soonestFirst, call, { search: ['title'], filters: { startAt: () => true, endAt: () => true } })
  },

  'POST /events/:id/checkin': (call: Call<'/:id'>) => {
    const reservation = findMine(call)
    if (statusOf(reservation, call) !== EventStatus.Checkin) throw new Refusal(400, 'Nobody can check in to it now.')
    return showEvent(call.data.reservations.change(reservation.id, { checkedInAt: new Date().toISOString() }), call)
  },

  /** The rest of its time is free again. */
  'POST /events/:id/end': (call: Call<'/:id'>) => {
    const { id, startAt, endAt } = findMine(call)
    const now = new Date().toISOString()
    if (now < startAt || endAt <= now) throw new Refusal(400, 'It isn’t under way.')
    call.data.reservations.change(id, { endAt: now })
  },
}

function findMine(call: Call<'/:id'>): Reservation {
  const reservation = call.data.reservations.get(call.params.id)
  if (!isMine(reservation, call)) throw new Refusal(404)
  if (reservation.isSynchronising) throw new Refusal(409, 'A calendar elsewhere doesn’t know about it yet.')
  return reservation
}

const isMine = (reservation: Reservation, { me }: Call) =>
  reservation.attendeeIds.includes(me.id) && isOfSameAccount(reservation, me)

/** Check-in opens a quarter of an hour before. */
function statusOf({ resourceId, startAt, endAt, checkedInAt }: Reservation, { data }: Call): string {
  const [start, end, now] = [Date.parse(startAt), Date.parse(endAt), Date.now()]
  if (end <= now) return EventStatus.Completed
  if (data.places.find(resourceId)?.checkpoint) return EventStatus.NotConfirmed
  if (!checkedInAt) return start - aQuarter <= now ? EventStatus.Checkin : EventStatus.Pending
  return start <= now ? EventStatus.Active : EventStatus.Pending
}

function showEvent(reservation: Reservation, call: Call): ServerReservationEvent {
  const { id, resourceId, attendeeIds, startAt, endAt, createdAt, checkedInAt, isSynchronising } = reservation
  const place = call.data.places.find(resourceId)
  const resource = place && showPlace(place, call)
  const title = reservation.title ?? place?.name ?? 'Desk'
  const status = statusOf(reservation, call)
  const attendees = call.data.people
    .all()
    .filter((person) => attendeeIds.includes(person.id))
    .map(({ id: userId, displayName, firstName, lastName, email }) => ({
      userId,
      displayName,
      firstName,
      lastName,
      email,
      userType: 'User',
      status: 'Accepted',
      resources: [{ resourceId }],
    }))
  const organizer = attendees.find(({ userId }) => userId === attendeeIds[0])
  const shared = {
    id,
    title,
    status,
    attendees,
    checkpoints: place?.checkpoint ? [showCheckpoint(place.checkpoint, reservation, call)] : [],
    ...(organizer && { organizer: { id: organizer.userId, name: organizer.displayName } }),
  }
  const whole: ServerReservation = { ...shared, effectiveStartAt: startAt, ...(resource && { resources: [resource] }) }
  return {
    ...shared,
    reservationId: id,
    reservation: whole,
    startAt,
    endAt,
    createdAt,
    isAllDay: false,
    isEditable: attendeeIds[0] === call.me.id,
    ...(isSynchronising && { syncStatus: EventSyncStatus.InProgress }),
    ...(resource && {
      resource,
      resources: [{ id: resourceId, status: checkedInAt ? 'Confirmed' : status, resource }],
    }),
  }
}

const showCheckpoint = (
  reservationRule: ServerCheckpoint['reservationRule'],
  { id, resourceId, startAt, attendeeIds }: Reservation,
  { data }: Call,
): ServerCheckpoint => ({
  id,
  reservationRule,
  resource: { id: resourceId, name: data.places.get(resourceId).name },
  status: CheckpointStatus.Pending,
  isActive: true,
  validTo: startAt,
  targets: attendeeIds.map((userId) => ({ userId })),
})
