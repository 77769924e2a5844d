import {
  type CalendarDateTime,
  now,
  parseDate,
  parseTime,
  Time,
  toCalendarDate,
  toCalendarDateTime,
  toTime,
} from '@internationalized/date'
import { t } from '~/platform/texts/texts'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import { findZoneName } from '~/platform/time/zones'
import type { EventSettings } from '../post'

/** When an event is, by the clocks of its time zone. */
export interface EventTimes {
  allDay: boolean
  startDate: string
  endDate: string
  startTime: string
  endTime: string
  timeZone: string
  /** One that is over may stay so. */
  isEdit: boolean
}

const minutes = (time: Time) => time.hour * 60 + time.minute
const lastMinute = new Time(23, 59)
const writeTime = (time: Time | CalendarDateTime) => time.toString().match(/\d\d:\d\d/)?.[0] ?? ''

/** An hour, from the next full one. Late in the evening that is tomorrow morning. */
export function suggestEventTimes(timeZone: string): EventTimes {
  const clock = toCalendarDateTime(now(timeZone))
  const start =
    clock.hour < 22 ? clock.set({ minute: 0 }).add({ hours: 1 }) : clock.add({ days: 1 }).set({ hour: 9, minute: 0 })
  const date = toCalendarDate(start).toString()
  return {
    allDay: false,
    startDate: date,
    endDate: date,
    startTime: writeTime(start),
    endTime: writeTime(start.add({ hours: 1 })),
    timeZone,
    isEdit: false,
  }
}

/** The event's other end moves along: it lasts as long as before, but not into the next day. */
export function moveStartTime(times: EventTimes, startTime: string): Pick<EventTimes, 'startTime' | 'endTime'> {
  const { startTime: before, endTime, startDate, endDate } = times
  if (!startTime || !before || !endTime || startDate !== endDate) return { startTime, endTime }
  const duration = Math.max(minutes(parseTime(endTime)) - minutes(parseTime(before)), 1)
  const end = minutes(parseTime(startTime)) + duration
  const moved = end >= minutes(lastMinute) ? lastMinute : new Time(Math.floor(end / 60), end % 60)
  return { startTime, endTime: writeTime(moved) }
}

/** An event of one day stays one. Of several days the last moves along only if it has to. */
export function moveStartDate(times: EventTimes, startDate: string): Pick<EventTimes, 'startDate' | 'endDate'> {
  const isOneDay = !times.allDay && times.startDate === times.endDate
  return { startDate, endDate: isOneDay || !times.endDate || times.endDate < startDate ? startDate : times.endDate }
}

/** What stands against these times, for people. */
export function findTimeProblem(times: EventTimes): string | undefined {
  const { allDay, startDate, endDate, startTime, endTime, timeZone, isEdit } = times
  if (!startDate || !endDate) return t('EMPLOYEEAPP.EVENTS.ERRORS.NO_DAY', 'Say on which day it is.')
  if (!allDay && (!startTime || !endTime)) return t('EMPLOYEEAPP.EVENTS.ERRORS.NO_TIME', 'Say when it begins and ends.')

  const clock = toCalendarDateTime(now(timeZone))
  const isEarlier = allDay ? endDate < startDate : `${endDate}T${endTime}` <= `${startDate}T${startTime}`
  if (isEarlier) return t('EMPLOYEEAPP.EVENTS.ERRORS.ENDS_EARLIER', 'It ends before it begins.')
  const isOver = allDay
    ? startDate < toCalendarDate(clock).toString()
    : startDate < toCalendarDate(clock).toString() || `${endDate}T${endTime}` <= clock.toString().slice(0, 16)
  return isOver && !isEdit ? t('EMPLOYEEAPP.EVENTS.ERRORS.OVER', 'This is over already.') : undefined
}

/** Whole days are midnight in Greenwich, wherever the event is. */
export function writeEventTimes(times: EventTimes): Pick<EventSettings, 'isAllDay' | 'startAt' | 'endAt'> {
  const { allDay: isAllDay, startDate, endDate, startTime, endTime, timeZone } = times
  if (isAllDay) return { isAllDay, startAt: `${startDate}T00:00:00.000Z`, endAt: `${endDate}T00:00:00.000Z` }
  const toMoment = (date: string, time: string) =>
    date && time ? toInstant(toCalendarDateTime(parseDate(date), parseTime(time)), timeZone).toISOString() : undefined
  return { isAllDay, startAt: toMoment(startDate, startTime), endAt: toMoment(endDate, endTime) }
}

/** An event keeps its own time zone, whoever corrects it. */
export function readEventTimes(settings: EventSettings, deviceZone: string): EventTimes {
  const { isAllDay: allDay = false, startAt, endAt = startAt } = settings
  const timeZone = findZoneName(settings.timeZone) ?? deviceZone
  const suggested = { ...suggestEventTimes(timeZone), allDay, isEdit: true }
  if (!startAt || !endAt) return suggested
  if (allDay) return { ...suggested, startDate: startAt.slice(0, 10), endDate: endAt.slice(0, 10) }
  const [start, end] = [toWallClock(startAt, timeZone), toWallClock(endAt, timeZone)]
  return {
    ...suggested,
    startDate: toCalendarDate(start).toString(),
    endDate: toCalendarDate(end).toString(),
    startTime: writeTime(toTime(start)),
    endTime: writeTime(toTime(end)),
  }
}
