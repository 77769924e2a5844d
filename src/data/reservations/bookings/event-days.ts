import { type CalendarDate, toCalendarDate } from '@internationalized/date'
import { toWallClock } from '~/platform/time/time-zone-helper'
import type { ReservationEvent } from './reservation'

/** What says when an event is. */
export type DatedEvent = Pick<ReservationEvent, 'startAt' | 'endAt' | 'isAllDay' | 'startTimeZone' | 'resource'>

/**
 * The days on which it is. Whole days are those of the place, whatever the clocks show here. An end at midnight belongs to
 * the day before.
 */
export function findEventDays({ startAt, endAt, isAllDay, startTimeZone, resource }: DatedEvent): {
  first: CalendarDate
  last: CalendarDate
} {
  const timeZone = isAllDay ? startTimeZone || resource?.currentTimeZone : undefined
  const [start, end] = [toWallClock(startAt, timeZone), toWallClock(endAt, timeZone)]
  const first = toCalendarDate(start)
  return { first, last: end.compare(start) > 0 ? toCalendarDate(end.subtract({ milliseconds: 1 })) : first }
}
