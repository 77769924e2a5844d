import {
  type CalendarDateTime,
  isSameDay,
  minDate as earlierOf,
  toCalendarDate,
  toCalendarDateTime,
  toTime,
} from '@internationalized/date'
import { nextHalfHour } from '~/data/reservations/availability/reservation-filters-helper'
import { toWallClock } from '~/platform/time/time-zone-helper'

/**
 * When something is booked, as the clocks in `timeZone` show it; without one, the device's. `toInstant` makes moments of
 * both ends, once, when they are sent.
 */
export interface ReservationRange {
  startDate?: CalendarDateTime | null
  endDate?: CalendarDateTime | null
  timeZone?: string | null
}

/** Also by the clocks of the range's zone. */
export interface BusyTime {
  startTime: CalendarDateTime
  endTime: CalendarDateTime
}

export interface RangeOptions {
  /** Minutes between the times on offer: half an hour unless given. */
  intervalMins?: number
  /** Nothing starts before it, but for the step that it lies in: at 14:10 people book from 14:00. */
  minDate?: CalendarDateTime | null
  /** For bookings that have begun: their start stays where it is. */
  disableStartDate?: boolean
  disableStartTime?: boolean
  /** For whole days: times are neither shown nor changed. */
  dateOnly?: boolean
  unavailableTimes?: readonly BusyTime[]
}

export type ChosenRange = Record<'startDate' | 'endDate', CalendarDateTime>

export const stepOf = ({ intervalMins }: RangeOptions): number => intervalMins || 30

/** Both ends of a range that may lack them, or begin too early. From the next step on, unless it says when. */
export function completeRange({ startDate, endDate, timeZone }: ReservationRange, options: RangeOptions): ChosenRange {
  const step = stepOf(options)
  const start = startDate ?? roundUp(toWallClock(Date.now(), timeZone ?? undefined), step)
  const end = startDate && endDate ? endDate : start.add({ minutes: step })
  return moveStart({ startDate: start, endDate: notBefore(start, end) }, start, options)
}

/** The end moves along, so that the length stays. It is measured on the clock: whole days stay whole in any week. */
export function moveStart(
  { startDate, endDate }: ChosenRange,
  to: CalendarDateTime,
  options: RangeOptions,
): ChosenRange {
  const start = options.disableStartDate ? to : notTooEarly(to, options)
  return { startDate: start, endDate: start.add({ milliseconds: lengthOf(startDate, endDate) }) }
}

/** A day before the start is none to end on. */
export function moveEnd(range: ChosenRange, to: CalendarDateTime): ChosenRange {
  const { startDate } = range
  if (toCalendarDate(to).compare(toCalendarDate(startDate)) < 0) return range
  return { startDate, endDate: notBefore(startDate, to) }
}

/** A booking may begin when another ends. */
export const isStartTaken = (time: CalendarDateTime, { unavailableTimes = [] }: RangeOptions): boolean =>
  unavailableTimes.some(({ startTime, endTime }) => time.compare(startTime) >= 0 && time.compare(endTime) < 0)

/** A booking may end when another begins. */
export const isEndTaken = (time: CalendarDateTime, { unavailableTimes = [] }: RangeOptions): boolean =>
  unavailableTimes.some(({ startTime, endTime }) => time.compare(startTime) > 0 && time.compare(endTime) < 0)

/** From the beginning of the first day to the end of the last. */
export const wholeDays = (first: CalendarDateTime, last: CalendarDateTime): ChosenRange => ({
  startDate: toCalendarDateTime(toCalendarDate(first)),
  endDate: toCalendarDateTime(toCalendarDate(last)).add({ days: 1 }).subtract({ milliseconds: 1 }),
})

/** On that day, from the next step of the clock in the zone. */
export function halfHourFromNow(day: CalendarDateTime, timeZone: string, minutes = 30): ChosenRange {
  const { hour, minute } = nextHalfHour(timeZone)
  const startDate = day.set({ hour, minute, second: 0, millisecond: 0 })
  return { startDate, endDate: startDate.add({ minutes }) }
}

export const roundDown = (time: CalendarDateTime, step: number): CalendarDateTime =>
  time.set({ minute: time.minute - (time.minute % step), second: 0, millisecond: 0 })

export function roundUp(time: CalendarDateTime, step: number): CalendarDateTime {
  const before = roundDown(time, step)
  return before.compare(time) === 0 ? before : before.add({ minutes: step })
}

function notTooEarly(start: CalendarDateTime, options: RangeOptions): CalendarDateTime {
  const { minDate, dateOnly } = options
  if (!minDate || start.compare(minDate) >= 0) return start
  if (!dateOnly) return roundDown(minDate, stepOf(options))
  const { year, month, day } = minDate
  return start.set({ year, month, day })
}

/** An end that isn't after its start becomes the earliest that makes sense. */
const notBefore = (start: CalendarDateTime, end: CalendarDateTime): CalendarDateTime =>
  end.compare(start) > 0 ? end : start.add({ minutes: 30 })

/** In milliseconds, as if clocks never changed. */
const lengthOf = (start: CalendarDateTime, end: CalendarDateTime): number =>
  end.toDate('UTC').getTime() - start.toDate('UTC').getTime()

/** Where the list of start times begins on the start's day; without a limit with the time that the form opened with. */
export function firstStartOf(start: CalendarDateTime, openedWith: CalendarDateTime, options: RangeOptions) {
  const { minDate } = options
  const earliest = minDate ? roundDown(minDate, stepOf(options)) : earlierOf(openedWith, start)
  return isSameDay(start, earliest) ? toTime(earliest) : undefined
}

/** On the day of the start only what lies after it. */
export const firstEndOf = ({ startDate, endDate }: ChosenRange) =>
  isSameDay(startDate, endDate) ? toTime(startDate.add({ minutes: 1 })) : undefined
