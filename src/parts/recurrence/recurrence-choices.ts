import {
  type CalendarDate,
  type CalendarDateTime,
  Time,
  getDayOfWeek,
  maxDate as laterOf,
  minDate as earlierOf,
  toCalendarDate,
  toCalendarDateTime,
} from '@internationalized/date'
import type { Recurrence } from '~/data/reservations/recurrence'
import { timeZoneHelper, toInstant, toWallClock } from '~/platform/time/time-zone-helper'

type Pattern = NonNullable<Recurrence['pattern']>
type Range = NonNullable<Recurrence['range']>

export type RecurrencePattern = 'Daily' | 'Weekly' | 'Monthly' | 'Yearly'

/** What people choose about a series. The rest follows from the day on which it starts. */
export interface RecurrenceChoices {
  pattern: RecurrencePattern
  interval: number
  /** In English. */
  daysOfWeek: string[]
  /** By the day of the month or by the weekday; null is the first of them. */
  type: Pattern['type'] | null
  ends: Range['type']
  /** Null until somebody chooses one. */
  endDate: CalendarDate | null
  occurrences: number | null
  timeZone?: string
}

/** What an organisation allows. */
export interface RecurrenceRule {
  maxOccurrences?: number | null
  /** The last day on which a series may end. */
  maxDate?: CalendarDate | CalendarDateTime | null
}

export const repeatDays = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday'] as const

export const defaultOccurrences = 5
const mostOccurrences = 2100

const newSeries: RecurrenceChoices = {
  pattern: 'Weekly',
  interval: 1,
  daysOfWeek: [],
  type: null,
  ends: 'EndDate',
  endDate: null,
  occurrences: null,
}

export function readChoices(recurrence: Recurrence | null | undefined, zoneOfBooking?: string): RecurrenceChoices {
  const { pattern, range } = recurrence ?? {}
  const timeZone = range?.timeZone ?? range?.recurrenceTimeZone
  return {
    ...newSeries,
    ...(pattern && {
      pattern: patternOf(pattern.type),
      interval: pattern.interval || 1,
      daysOfWeek: pattern.daysOfWeek ?? [],
      type: pattern.type,
    }),
    ...(range && {
      ends: range.type,
      endDate: range.endDate ? toCalendarDate(toWallClock(range.endDate, timeZone ?? zoneOfBooking)) : null,
      occurrences: range.numberOfOccurrences ?? null,
      timeZone,
    }),
  }
}

/** Whoever chose no more than one weekday means the one on which the series starts. */
export const followStart = (choices: RecurrenceChoices, start: CalendarDateTime): RecurrenceChoices =>
  choices.daysOfWeek.length > 1 ? choices : { ...choices, daysOfWeek: [weekdayOf(start)] }

export function writeRecurrence(
  choices: RecurrenceChoices,
  start: CalendarDateTime,
  rule: RecurrenceRule,
  zoneOfBooking?: string,
): Recurrence {
  const timeZone = zoneOfBooking ?? choices.timeZone ?? timeZoneHelper.getCurrentTimeZone().value
  return {
    pattern: writePattern(choices, start),
    range:
      choices.ends === 'EndDate'
        ? { type: 'EndDate', endDate: endOfDay(lastDayOf(choices, start, rule), timeZone).toISOString(), timeZone }
        : { type: 'Numbered', numberOfOccurrences: occurrencesOf(choices, rule), timeZone },
  }
}

/** The day until which a series goes, as far as the rule lets it. */
export function lastDayOf(
  { pattern, interval, endDate }: RecurrenceChoices,
  start: CalendarDateTime,
  { maxDate }: RecurrenceRule,
): CalendarDate {
  const first = toCalendarDate(start)
  const wanted = endDate ?? first.add({ [units[pattern]]: interval * (defaultOccurrences - 1) })
  return laterOf(first, maxDate ? earlierOf(wanted, toCalendarDate(maxDate)) : wanted) ?? wanted
}

export const occurrencesOf = ({ occurrences }: RecurrenceChoices, rule: RecurrenceRule): number =>
  Math.min(occurrences || defaultOccurrences, mostOccurrencesOf(rule))

export const mostOccurrencesOf = ({ maxOccurrences }: RecurrenceRule): number =>
  Math.min(maxOccurrences || mostOccurrences, mostOccurrences)

/** "On the 14th" and "on the second Tuesday": the ways in which a month or a year can repeat that day. */
export function variantsOf({ pattern, interval }: RecurrenceChoices, start: CalendarDateTime): Pattern[] {
  const { day: dayOfMonth, month } = start
  const weekday = { daysOfWeek: [weekdayOf(start)], weekIndex: Math.ceil(dayOfMonth / 7) }
  if (pattern === 'Monthly') {
    return [
      { type: 'AbsoluteMonthly', interval, dayOfMonth },
      { type: 'RelativeMonthly', interval, ...weekday },
    ]
  }
  if (pattern === 'Yearly') {
    return [
      { type: 'AbsoluteYearly', interval, dayOfMonth, month },
      { type: 'RelativeYearly', interval, ...weekday, month },
    ]
  }
  return []
}

/** The chosen variant, or else the first: a monthly one means nothing to a year. */
export function variantOf(choices: RecurrenceChoices, start: CalendarDateTime): Pattern | undefined {
  const variants = variantsOf(choices, start)
  return variants.find(({ type }) => type === choices.type) ?? variants[0]
}

function writePattern(choices: RecurrenceChoices, start: CalendarDateTime): Pattern {
  const { pattern, interval, daysOfWeek } = choices
  if (pattern === 'Weekly') return { type: 'Weekly', interval, firstDayOfWeek: 'Monday', daysOfWeek }
  return variantOf(choices, start) ?? { type: 'Daily', interval }
}

function patternOf(type: Pattern['type']): RecurrencePattern {
  if (type === 'AbsoluteMonthly' || type === 'RelativeMonthly') return 'Monthly'
  return type === 'AbsoluteYearly' || type === 'RelativeYearly' ? 'Yearly' : type
}

const units = { Daily: 'days', Weekly: 'weeks', Monthly: 'months', Yearly: 'years' } as const

const weekdayOf = (date: CalendarDateTime) => repeatDays[getDayOfWeek(date, 'en', 'mon')] ?? 'Monday'

const endOfDay = (day: CalendarDate, timeZone: string) =>
  toInstant(toCalendarDateTime(day, new Time(23, 59, 59, 999)), timeZone)
