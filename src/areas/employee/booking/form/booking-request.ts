import type { ReservationChange, ReservationRequest } from '~/data/reservations/reservation-request'
import { isDeepEqual } from '~/platform/equality'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import type { BookingTime } from '../time/booking-time'

const timeFields = ['startAt', 'endAt', 'startTimeZone', 'endTimeZone', 'isAllDay', 'isOfficeHour'] as const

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

/** Only what is new. Times go together: a start without its end says little. */
export function findChanges(before: ReservationRequest, after: ReservationRequest): ReservationRequest {
  const names = Object.keys({ ...before, ...after }) as (keyof ReservationRequest)[]
  const changed = names.filter((name) => !isDeepEqual(before[name] ?? null, after[name] ?? null))
  const isMoved = timeFields.some((name) => changed.includes(name))
  const sent = isMoved ? [...new Set([...changed, ...timeFields])] : changed
  return Object.fromEntries(sent.flatMap((name) => (name in after ? [[name, after[name]]] : [])))
}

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
