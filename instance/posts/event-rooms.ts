import { parseDate } from '@internationalized/date'
import type { EventSettings } from '~/data/posts/post'
import type { ReservationRequest } from '~/data/reservations/bookings/reservation-request'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { zoneNamed } from '../core/clocks'
import type { Data } from '../core/data'
import type { Call } from '../core/service'
import { findResource, isReservable, timeZoneOf } from '../places/resource'
import { changeBooking } from '../reservations/changes'
import { standingOf } from '../reservations/life'
import { reserve } from '../reservations/reserve'
import type { Post } from './post'

const { EventStatus, ResourceType, StatusReason } = ReservationEnums

/**
 * An event takes its rooms along: they are booked with it, and move when it does. Who was faster keeps a room, and the
 * event is refused as a whole.
 */
export function withRooms(
  { title, postSettings }: Post,
  call: Call,
  before?: EventSettings,
): Pick<Post, 'postSettings'> {
  if (!postSettings || (before && placeAndTimeOf(before) === placeAndTimeOf(postSettings))) return {}
  const { reservation, ...settings } = postSettings
  const roomIds = (settings.locations ?? []).flatMap(({ locationId = '' }) =>
    isRoom(locationId, call.data) ? locationId : [],
  )
  if (roomIds.length === 0) {
    releaseRooms(postSettings, call)
    return { postSettings: settings }
  }
  const request = { title, resources: roomIds.map((id) => ({ id })), ...readTimes(settings, roomIds[0], call.data) }
  const earlier = findBooking(postSettings, call.data)
  const { id: eventId } = earlier
    ? changeBooking(earlier, { id: earlier.id, ...request }, call)
    : reserve(request, call)
  return { postSettings: { ...settings, reservation: { ...reservation, eventId, resourceIds: roomIds } } }
}

const placeAndTimeOf = ({ locations = [], isAllDay = false, startAt, endAt, timeZone }: EventSettings): string =>
  JSON.stringify([locations.map(({ locationId }) => locationId), isAllDay, startAt, endAt, timeZone])

/** Others can have them from now on. */
export function releaseRooms(settings: EventSettings | undefined, { data }: Call): void {
  const booking = findBooking(settings, data)
  if (booking) data.bookings.change(booking.id, { cancelledAt: new Date().toISOString() })
}

/** How the booking stands now: somebody may still have to agree. */
export function showRooms(settings: EventSettings, data: Data): EventSettings {
  const booking = data.bookings.find(settings.reservation?.eventId)
  if (!booking) return settings
  const { status, reason } = standingOf(booking, data)
  const shown = reason === StatusReason.PendingApproval ? reason : status
  return { ...settings, reservation: { ...settings.reservation, status: shown } }
}

const findBooking = (settings: EventSettings | undefined, data: Data) => {
  const booking = data.bookings.find(settings?.reservation?.eventId)
  const isOver = (status: string) => status === EventStatus.Cancelled || status === EventStatus.Completed
  return booking && !isOver(standingOf(booking, data).status) ? booking : undefined
}

/** Of buildings, an event only says that it is there. */
function isRoom(id: string, data: Data): boolean {
  const place = findResource(id, data)
  return (
    place !== undefined &&
    isReservable(place) &&
    [ResourceType.Room, ResourceType.Space, ResourceType.Poi].some((type) => type === place.type)
  )
}

/** Whole days of an event are the same everywhere, those of a room are by its own clock. */
function readTimes(settings: EventSettings, roomId: string | undefined, data: Data): ReservationRequest {
  const { isAllDay = false, startAt = '', endAt = startAt, timeZone } = settings
  if (!isAllDay) return { startAt, endAt, isAllDay, startTimeZone: timeZone }
  const place = findResource(roomId, data)
  const zone = zoneNamed(place && timeZoneOf(place, data))
  const dayAt = (moment: string) => parseDate(moment.slice(0, 10)).toDate(zone).toISOString()
  return { startAt: dayAt(startAt), endAt: dayAt(endAt), isAllDay, startTimeZone: zone }
}
