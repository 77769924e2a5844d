import { toCalendarDate } from '@internationalized/date'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { toWallClock } from '~/platform/time/time-zone-helper'
import { eventClient } from './event-client'
import { reservationClient } from './reservation-client'
import type { Reservation, ReservationEvent } from './reservation'
import type { ReservationRequest } from './reservation-request'

const aDay = 86_400_000

/**
 * The booking that a request has made, if it has: one of the same person for the same places and time. For saves without
 * an answer.
 */
export async function findReservation(request: ReservationRequest): Promise<Reservation | undefined> {
  const { startAt, organizer } = request
  if (!startAt) return undefined
  const start = Date.parse(startAt)
  const criteria = {
    limit: 50,
    sortBy: 'startAt',
    filters: [
      { key: 'includesourceobject', value: true },
      { key: 'startat', value: new Date(start - aDay) },
      { key: 'endat', value: new Date(start + aDay) },
    ],
  }
  const me = permissionHelper.getCurrentUserId()
  const isForMe = !organizer || organizer.id === me
  const { items } = await (isForMe
    ? eventClient.getMyEvents(criteria)
    : eventClient.getUserEvents(criteria, organizer.id))
  const reservationId = items.find((event) => isAnswerTo(request, event, organizer?.id ?? me))?.reservationId
  return (reservationId && (await reservationClient.getReservation(reservationId))) || undefined
}

function isAnswerTo(request: ReservationRequest, event: ReservationEvent, organizerId: string | undefined): boolean {
  const { resources = [], startAt = '', startTimeZone = event.startTimeZone, isAllDay = false, isOfficeHour } = request
  const dayOf = (date: string) => toCalendarDate(toWallClock(date, startTimeZone)).toString()
  // Days begin at midnight, and office hours when the place opens, whatever was asked for.
  const isThen =
    isAllDay || isOfficeHour
      ? dayOf(event.startAt) === dayOf(startAt)
      : Date.parse(event.startAt) === Date.parse(startAt)
  // Whoever books a zone gets a place in it.
  const isThere = resources.every(({ id }) =>
    event.resources.some((place) => place.id === id || place.resource?.zoneId === id),
  )
  return (
    isThen &&
    isThere &&
    Boolean(event.isAllDay) === isAllDay &&
    event.organizer?.id === organizerId &&
    event.status !== ReservationEnums.EventStatus.Cancelled
  )
}
