import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import type { ReservationEvent } from '../bookings/reservation'
import { startOfDay } from '../times/booking-times'
import { type DayBounds, listDays } from './calendar-days'
import type { CalendarFilters, CalendarSource } from './calendar-filters'
import { findPermission } from './calendar-rights'
import type { CalendarPermission } from './concierge-ui-service'

/** A booking in a calendar, or the piece of it that lies on one day. */
export interface CalendarEvent extends ReservationEvent {
  calendarSource: CalendarSource
  /** What the signed-in person may do with it. Read it with `getEventPermission`. */
  calendarPermission: CalendarPermission
  /** Its place on the axis of its day. */
  style?: PlaceOnAxis
  /** It is a piece of a booking that goes on before or after this day. */
  isMultiday?: boolean
  /** The whole booking, if this has other times than that. */
  originalEvent?: CalendarEvent
}

/** Shares of the time axis, such as "37.5%". They hold for an axis that runs sideways too. */
interface PlaceOnAxis {
  top: string
  height: string
  'max-height': string
}

/** The bookings of one day. */
interface DayGroup {
  /** Midnight. */
  date: Date
  /** Of the day on the axis of the whole view. */
  style: PlaceOnAxis
  events: CalendarEvent[]
}

interface CalendarLayout {
  /** Of a day. */
  events: CalendarEvent[]
  /** Of a week or month: the days on which there is something. */
  eventGroups: DayGroup[]
}

/** Says who booked what, and what people may do with it. */
export const asCalendarEvent = (
  event: ReservationEvent,
  calendarSource: CalendarSource,
  personIds: readonly string[] = [],
): CalendarEvent => ({
  ...event,
  calendarSource,
  calendarPermission: findPermission(event, calendarSource, personIds),
})

/** Places the bookings of one column. They stay as they are: whatever is cut at midnight is a copy. */
export function processCalendarEvents(
  items: readonly ReservationEvent[],
  filters: Pick<CalendarFilters, 'calendarSource' | 'viewType' | 'startDate' | 'endDate'>,
  resourceId: string,
): CalendarLayout {
  if (filters.viewType === 'list') return { events: [], eventGroups: [] }
  const days = listDays(filters)
  const pieces = days.map((): CalendarEvent[] => [])
  for (const item of items) {
    const event = asCalendarEvent(item, filters.calendarSource, [resourceId])
    const span = spanOnShow(event)
    for (const [index, day] of days.entries()) {
      if (touches(span, day)) pieces[index]?.push(cut(event, span, day))
    }
  }
  if (filters.viewType === 'day') return { events: pieces.flat(), eventGroups: [] }
  const eventGroups = days.map(({ from }, index) => ({
    date: new Date(from),
    style: writePlace(index / days.length, 1 / days.length),
    events: pieces[index] ?? [],
  }))
  return { events: [], eventGroups: eventGroups.filter(({ events }) => events.length > 0) }
}

/** The booking as it was made, of one that may be a piece. */
export const wholeEvent = (event: CalendarEvent): CalendarEvent => event.originalEvent ?? event

/** All-day bookings have dates, not moments: the 14th in Jaipur is the 14th here. */
function spanOnShow({ startAt, endAt, isAllDay, startTimeZone }: ReservationEvent): DayBounds {
  const from = Date.parse(startAt)
  // One without an end is short, but there.
  const span = { from, to: Date.parse(endAt) || from }
  if (!isAllDay || !startTimeZone) return span
  const first = startOfDay(toWallClock(span.from, startTimeZone))
  // Some end at midnight, others a moment before.
  const last = startOfDay(toWallClock(Math.max(span.from, span.to - 1), startTimeZone))
  return { from: toInstant(first).getTime(), to: toInstant(last.add({ days: 1 })).getTime() - 1 }
}

const touches = ({ from, to }: DayBounds, day: DayBounds) =>
  from < day.to && (to > day.from || (from === to && from === day.from))

function cut(event: CalendarEvent, { from, to }: DayBounds, day: DayBounds): CalendarEvent {
  const isMultiday = from < day.from || to >= day.to
  const [start, end] = [Math.max(from, day.from), Math.min(to, day.to - 1)]
  const length = day.to - day.from
  const style = writePlace((start - day.from) / length, (end - start) / length)
  const isAsBooked = start === Date.parse(event.startAt) && end === Date.parse(event.endAt)
  if (isAsBooked) return { ...event, style }
  return {
    ...event,
    startAt: new Date(start).toISOString(),
    endAt: new Date(end).toISOString(),
    isAllDay: event.isAllDay || (from < day.from && to >= day.to),
    isMultiday,
    originalEvent: event,
    style,
  }
}

function writePlace(top: number, length: number): PlaceOnAxis {
  const height = `${Math.min(length, 1 - top) * 100}%`
  return { top: `${top * 100}%`, height, 'max-height': height }
}
