import { parseTime, toCalendarDate, toCalendarDateTime, type CalendarDateTime } from '@internationalized/date'
import { clockAt, minute, momentOf, zoneNamed, type Span } from '../core/clocks'
import type { Data } from '../core/data'
import { officeHoursOf, timeZoneOf, type Resource } from '../places/resource'

/** When somebody wants a place, as they put it. */
export interface When {
  /** An instant. */
  startAt: string
  /** Missing for office hours, and to ask how something stands at that moment. */
  endAt?: string
  /** From the first of its days to the end of the last. */
  isAllDay?: boolean
  /** While the place is open on that day. */
  isOfficeHours?: boolean
  /** Whose days are meant, unless it's those of the place. */
  timeZone?: string
}

/** The time that is meant, which may differ from place to place. */
export function spanOf(
  { startAt, endAt, isAllDay, isOfficeHours, timeZone }: When,
  resource: Resource,
  data: Data,
): Span {
  const from = Date.parse(startAt)
  const to = Math.max(Date.parse(endAt ?? startAt), from + 1)
  const zoneOfPlace = zoneNamed(timeZoneOf(resource, data))
  if (isOfficeHours) return openOn(clockAt(from, zoneOfPlace), zoneOfPlace, resource, data)
  if (!isAllDay) return { from, to }
  const zone = timeZone ? zoneNamed(timeZone) : zoneOfPlace
  const lastDay = midnight(clockAt(to - 1, zone))
  return { from: momentOf(midnight(clockAt(from, zone)), zone), to: momentOf(lastDay.add({ days: 1 }), zone) }
}

const midnight = (clock: CalendarDateTime) => toCalendarDateTime(toCalendarDate(clock))

/** Of today's office hours, those that are left. */
function openOn(day: CalendarDateTime, zone: string, resource: Resource, data: Data): Span {
  const { startTime, endTime } = officeHoursOf(resource, data)
  const at = (time: string) => momentOf(toCalendarDateTime(day, parseTime(time)), zone)
  const [opening, closing, quarter] = [at(startTime), at(endTime), 15 * minute]
  const thisQuarter = Math.floor(Date.now() / quarter) * quarter
  return { from: thisQuarter < closing ? Math.max(opening, thisQuarter) : opening, to: closing }
}
