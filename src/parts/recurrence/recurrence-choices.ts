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
import type { Recurrence } from '~/data/reservations/times/recurrence'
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
  /** Which day of a month or a year is meant, such as the last Tuesday; null is the first of `variantsOf`. */
  variant: Pattern | null
  /** People name the day of the month themselves, even if it is that of the start. */
  isCustomDay?: boolean
  ends: Range['type']
  /** Null until somebody chooses one. */
  endDate: CalendarDate | null
  occurrences: number | null
  timeZone?: string
  /** What nobody chooses here. */
  kept?: Pick<Recurrence, 'time' | 'timeZone'>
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
  variant: null,
  ends: 'EndDate',
  endDate: null,
  occurrences: null,
}

export function readChoices(recurrence: Recurrence | null | undefined, zoneOfBooking?: string): RecurrenceChoices {
  const { pattern, range, ...kept } = recurrence ?? {}
  const timeZone = range?.timeZone ?? range?.recurrenceTimeZone
  return {
    ...newSeries,
    ...(pattern && {
      pattern: patternOf(pattern.type),
      interval: pattern.interval || 1,
      daysOfWeek: pattern.daysOfWeek ?? [],
      variant: pattern,
    }),
    ...(range && {
      ends: range.type,
      endDate: range.endDate ? toCalendarDate(toWallClock(range.endDate, timeZone ?? zoneOfBooking)) : null,
      occurrences: range.numberOfOccurrences ?? null,
      timeZone,
    }),
    kept,
  }
}

/**
 * After the start has moved, from `before` if there was one. Days that followed from it move along; those that people chose
 * themselves stay, such as Fridays in a series that starts on a Monday.
 */
export function followStart(
  choices: RecurrenceChoices,
  start: CalendarDateTime,
  before: CalendarDateTime = start,
): RecurrenceChoices {
  const { daysOfWeek, variant, isCustomDay } = choices
  const isOnFirstDay = daysOfWeek.length === 0 || String(daysOfWeek) === weekdayOf(before)
  const ofStart = variant && !isCustomDay && variantsOfDay(choices, before).some((one) => isSameDayOf(one, variant))
  const moved = variantsOfDay(choices, start).find(({ type }) => type === variant?.type)
  return {
    ...choices,
    daysOfWeek: isOnFirstDay ? [weekdayOf(start)] : daysOfWeek,
    variant: (ofStart && moved) || variant,
  }
}

export function writeRecurrence(
  choices: RecurrenceChoices,
  start: CalendarDateTime,
  rule: RecurrenceRule,
  zoneOfBooking?: string,
): Recurrence {
  const timeZone = zoneOfBooking ?? choices.timeZone ?? timeZoneHelper.getCurrentTimeZone().value
  return {
    ...choices.kept,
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

/**
 * "On the 14th" and "on the second Tuesday": the ways in which a month or a year can repeat the day of the start, and the one
 * that was chosen, if it is another.
 */
export function variantsOf(choices: RecurrenceChoices, start: CalendarDateTime): Pattern[] {
  const variants = variantsOfDay(choices, start)
  const chosen = variantOf(choices, start)
  const isListed = !chosen || hasCustomDay(choices, start) || variants.some((one) => isSameDayOf(one, chosen))
  return isListed ? variants : [...variants, chosen]
}

/** The chosen variant, or else the first: a monthly one means nothing to a year. */
export function variantOf(choices: RecurrenceChoices, start: CalendarDateTime): Pattern | undefined {
  const variants = variantsOfDay(choices, start)
  const alike = variants.find(({ type }) => type === choices.variant?.type)
  return alike ? { ...alike, ...choices.variant, interval: choices.interval } : variants[0]
}

/** Whether a month repeats another day than that of the start. */
export function hasCustomDay(choices: RecurrenceChoices, start: CalendarDateTime): boolean {
  const { type, dayOfMonth } = variantOf(choices, start) ?? {}
  return type === 'AbsoluteMonthly' && (choices.isCustomDay || dayOfMonth !== start.day)
}

export const isSameDayOf = (one: Pattern, other: Pattern): boolean => dayOf(one) === dayOf(other)

const dayOf = ({ type, dayOfMonth, weekIndex, daysOfWeek = [], month }: Pattern) =>
  type.startsWith('Absolute') ? [type, dayOfMonth, month].join() : [type, weekIndex, ...daysOfWeek, month].join()

/** 5 is the last one. The fourth counts as the fourth, even if no other comes after it. */
const getWeekIndex = ({ day }: CalendarDateTime) => Math.ceil(day / 7)

function variantsOfDay({ pattern, interval }: RecurrenceChoices, start: CalendarDateTime): Pattern[] {
  const { day: dayOfMonth, month } = start
  const weekday = { daysOfWeek: [weekdayOf(start)], weekIndex: getWeekIndex(start) }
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
