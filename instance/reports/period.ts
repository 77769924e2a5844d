import {
  type CalendarDateTime,
  parseDateTime,
  startOfMonth,
  startOfWeek,
  startOfYear,
  toCalendarDate,
  toCalendarDateTime,
} from '@internationalized/date'
import { clockAt, momentOf, type Span, zoneNamed } from '../core/clocks'
import { isRecord } from '../core/table'

type Unit = 'hour' | 'day' | 'week' | 'month' | 'year'

const starts: Record<Unit, (clock: CalendarDateTime) => CalendarDateTime> = {
  hour: (clock) => clock.set({ minute: 0, second: 0, millisecond: 0 }),
  day: (clock) => toCalendarDateTime(toCalendarDate(clock)),
  // As clients count them.
  week: (clock) => starts.day(startOfWeek(clock, 'en-US')),
  month: (clock) => starts.day(startOfMonth(clock)),
  year: (clock) => starts.day(startOfYear(clock)),
}

/**
 * The time that a report is about, by the clocks of its own zone: "lastweek", "last7day:currentday", or two wall clocks.
 * Without any, all time.
 */
export function spanOfPeriod(period: unknown, now = Date.now()): Span {
  const { pattern, startAt, endAt } = isRecord(period) ? period : { pattern: period }
  const zone = zoneOfPeriod(period)
  if (startAt && endAt) return { from: momentOf(readClock(startAt), zone), to: momentOf(readClock(endAt), zone) }
  if (!pattern) return { from: -Infinity, to: Infinity }

  const [first = '', last] = textIn(pattern).split(':')
  const clock = clockAt(now, zone)
  const [from, to] = last === undefined ? boundsOf(first, clock) : [unitAt(first, clock)[0], unitAt(last, clock)[1]]
  return { from: momentOf(from, zone), to: momentOf(to, zone) }
}

/** What a clock shows, as clients write it. */
export const readClock = (text: unknown): CalendarDateTime => parseDateTime(textIn(text).replace(/Z$/, ''))

/** "last7day" are seven days until this one begins, "next30day" thirty after it. */
function boundsOf(text: string, clock: CalendarDateTime): [CalendarDateTime, CalendarDateTime] {
  const { direction, unit } = read(text)
  const [start, end] = unitAt(`current${unit}`, clock)
  if (direction === 'last') return [unitAt(text, clock)[0], start]
  return direction === 'next' ? [end, unitAt(text, clock)[1]] : [start, end]
}

/** The one hour, day, week, month or year that is so far away. */
function unitAt(text: string, clock: CalendarDateTime): [CalendarDateTime, CalendarDateTime] {
  const { direction, number, unit } = read(text)
  const distance = { last: -number, current: 0, next: number }[direction]
  const start = starts[unit](clock.add({ [`${unit}s`]: distance }))
  return [start, start.add({ [`${unit}s`]: 1 })]
}

const words: Readonly<Record<string, string>> = { yesterday: 'lastday', today: 'currentday', tomorrow: 'nextday' }

function read(text: string) {
  const [, direction = 'current', number, unit = 'day'] =
    /^(last|current|next)(\d*)(hour|day|week|month|year)/.exec(words[text] ?? text) ?? []
  return { direction: direction as 'last' | 'current' | 'next', number: Number(number) || 1, unit: unit as Unit }
}

/** By whose clocks a report is written. */
export const zoneOfPeriod = (period: unknown): string =>
  zoneNamed(isRecord(period) ? textIn(period.timeZone) : undefined)

const textIn = (value: unknown): string => (typeof value === 'string' ? value : '')
