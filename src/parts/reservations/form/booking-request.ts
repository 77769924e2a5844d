import type {
  RequestedAttendee,
  RequestedVisitor,
  ReservationChange,
  ReservationRequest,
} from '~/data/reservations/bookings/reservation-request'
import { byField, byItem, type Change, findChangedFields, repeatChange } from '~/platform/changes'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import type { BookingTime } from './time/booking-time'

const timeFields = ['startAt', 'endAt', 'startTimeZone', 'endTimeZone', 'isAllDay', 'isOfficeHour'] as const
/** Somebody may go from one list to the other. */
const peopleFields = ['attendees', 'visitors'] as const

/** Of office hours, the place knows when they end. */
export function writeTime({ startDate, endDate, timeZone, isAllDay, isOfficeHour }: BookingTime) {
  return {
    startAt: toInstant(startDate, timeZone).toISOString(),
    ...(!isOfficeHour && { endAt: toInstant(endDate, timeZone).toISOString() }),
    startTimeZone: timeZone,
    endTimeZone: timeZone,
    isAllDay,
    ...(isOfficeHour && { isOfficeHour }),
  } satisfies ReservationRequest
}

/** Only what is new. */
export const findRequestChanges = (before: ReservationRequest, after: ReservationRequest): ReservationRequest =>
  findChangedFields(before, after, timeFields, peopleFields)

/**
 * The server replaces whole lists. So whoever sends one needs in it whom and what others have added to the booking meanwhile,
 * and nobody whom they have taken out.
 */
export function joinLists(
  changes: ReservationRequest,
  current: ReservationRequest,
  change: Change<ReservationRequest>,
): ReservationRequest {
  const { attendees, visitors, selectedOnDemandReservationRuleIds } = repeatChange(
    current,
    change,
    byField({
      attendees: byItem(keyOfPerson),
      visitors: byItem(keyOfPerson),
      selectedOnDemandReservationRuleIds: byItem((id) => id),
    }),
  )
  return {
    ...changes,
    ...(changes.attendees && { attendees }),
    ...(changes.visitors && { visitors }),
    ...(changes.selectedOnDemandReservationRuleIds && { selectedOnDemandReservationRuleIds }),
  }
}

const keyOfPerson = ({
  email,
  userId,
  displayName,
  firstName,
  lastName,
}: RequestedAttendee & RequestedVisitor): string =>
  (email || userId || displayName || `${firstName} ${lastName}`).toLowerCase()

/** A new time of a whole series begins on the series' own first day: this event's would cut off those before it. */
export function moveToFirstDay(
  changes: ReservationChange,
  { startDate, endDate, timeZone }: BookingTime,
  firstStart: string | undefined,
): ReservationChange {
  if (!changes.startAt || !firstStart) return changes
  const { year, month, day } = toWallClock(firstStart, timeZone)
  const start = startDate.set({ year, month, day })
  const length = endDate.toDate('UTC').getTime() - startDate.toDate('UTC').getTime()
  return {
    ...changes,
    startAt: toInstant(start, timeZone).toISOString(),
    ...(changes.endAt && { endAt: toInstant(start.add({ milliseconds: length }), timeZone).toISOString() }),
  }
}
