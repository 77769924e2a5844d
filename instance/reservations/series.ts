import {
  type CalendarDate,
  endOfMonth,
  getDayOfWeek,
  startOfMonth,
  startOfWeek,
  toCalendarDate,
} from '@internationalized/date'
import type { Recurrence } from '~/data/reservations/times/recurrence'
import { clockAt, momentOf, zoneNamed } from '../core/clocks'
import type { When } from './when'

/** More times than anybody needs. */
const longestSeries = 1000

/**
 * All times of a series, the first one included. They keep their time of day, whatever the clocks do meanwhile, and
 * whichever zone the series is planned in.
 */
export function timesOf(recurrence: Recurrence, first: When, zoneOfPlace?: string): When[] {
  const { range } = recurrence
  const zone = zoneNamed(range?.timeZone ?? range?.recurrenceTimeZone ?? first.timeZone ?? zoneOfPlace)
  const known = knownTimes.get(recurrence) ?? new Map<string, When[]>()
  knownTimes.set(recurrence, known)
  const key = JSON.stringify([first, zone])
  const times = known.get(key) ?? workOutTimes(recurrence, first, zone)
  known.set(key, times)
  return times
}

/** Searches ask for the same series at each place. */
const knownTimes = new WeakMap<Recurrence, Map<string, When[]>>()

function workOutTimes({ pattern, range }: Recurrence, first: When, zone: string): When[] {
  const firstDay = dayOf(first.startAt, zone)
  const { endDate, numberOfOccurrences = 1 } = range ?? {}
  // Without an end, a year is as far as anybody can plan.
  const lastDay = endDate ? dayOf(endDate, zone) : firstDay.add({ years: 1 })
  const count = range?.type === 'Numbered' ? Math.min(numberOfOccurrences, longestSeries) : longestSeries

  const days = [firstDay]
  for (const day of pattern ? daysOf(pattern, firstDay) : []) {
    if (days.length >= count || (range?.type !== 'Numbered' && day.compare(lastDay) > 0)) break
    if (day.compare(firstDay) > 0) days.push(day)
  }
  return days.map((day) => daysLater({ ...first, timeZone: first.timeZone ?? zone }, day.compare(firstDay), zone))
}

/** The same for what follows its pattern alone: what is planned for Mondays doesn't happen on the Wednesday before. */
export function timesOnPattern({ pattern, range = null }: Recurrence, first: When, zone: string): When[] {
  if (beginsOnPattern({ pattern, range }, first, zone)) return timesOf({ pattern, range }, first, zone)
  const { numberOfOccurrences = 1 } = range ?? {}
  const series = range && { ...range, numberOfOccurrences: numberOfOccurrences + 1 }
  return timesOf({ pattern, range: series }, first, zone).slice(1)
}

/** Whether the first time is also one that the pattern names. */
function beginsOnPattern({ pattern }: Recurrence, first: When, zone: string): boolean {
  const firstDay = dayOf(first.startAt, zone)
  for (const day of pattern ? daysOf(pattern, firstDay) : []) {
    if (day.compare(firstDay) >= 0) return day.compare(firstDay) === 0
  }
  return true
}

/** The same by the clock, so many days later. */
export function daysLater(when: When, days: number, zone: string): When {
  const move = (moment: string) =>
    new Date(momentOf(clockAt(Date.parse(moment), zone).add({ days }), zone)).toISOString()
  return { ...when, startAt: move(when.startAt), ...(when.endAt && { endAt: move(when.endAt) }) }
}

export const dayOf = (moment: string, zone: string): CalendarDate => toCalendarDate(clockAt(Date.parse(moment), zone))

type Pattern = NonNullable<Recurrence['pattern']>

/** From the day on, or a little before it, for as long as somebody asks. */
function* daysOf(pattern: Pattern, first: CalendarDate): Generator<CalendarDate> {
  const { type, dayOfMonth = first.day, month = first.month } = pattern
  const interval = Math.max(1, pattern.interval)
  for (let round = 0; round < longestSeries; round += 1) {
    const steps = round * interval
    if (type === 'Daily') yield first.add({ days: steps })
    if (type === 'Weekly') yield* inWeek(startOfWeek(first, 'en-GB').add({ weeks: steps }), pattern, first)
    if (type === 'AbsoluteMonthly') yield dayIn(startOfMonth(first).add({ months: steps }), dayOfMonth)
    if (type === 'RelativeMonthly') yield* inMonth(startOfMonth(first).add({ months: steps }), pattern, first)
    const ofYear = startOfMonth(first).set({ month }).add({ years: steps })
    if (type === 'AbsoluteYearly') yield dayIn(ofYear, dayOfMonth)
    if (type === 'RelativeYearly') yield* inMonth(ofYear, pattern, first)
  }
}

/** The 31st falls on the last day of a month that is shorter. */
const dayIn = (month: CalendarDate, day: number) => month.set({ day: Math.min(day, endOfMonth(month).day) })

function inWeek(monday: CalendarDate, { daysOfWeek = [] }: Pattern, first: CalendarDate): CalendarDate[] {
  const days = numbersOf(daysOfWeek, first)
  return Array.from({ length: 7 }, (_, index) => monday.add({ days: index })).filter((day) => days.has(weekday(day)))
}

/** The second Tuesday, or the last Friday. */
function inMonth(month: CalendarDate, { daysOfWeek = [], weekIndex }: Pattern, first: CalendarDate): CalendarDate[] {
  const days = numbersOf(daysOfWeek, first)
  const fitting = Array.from({ length: endOfMonth(month).day }, (_, index) => month.add({ days: index })).filter(
    (day) => days.has(weekday(day)),
  )
  const week = weekIndex ?? Math.ceil(first.day / 7)
  const index = typeof week === 'number' ? week : weekWords.indexOf(week.toLowerCase()) + 1
  return fitting.slice(index >= 5 ? -1 : index - 1).slice(0, 1)
}

const weekWords = ['first', 'second', 'third', 'fourth', 'last']
const weekdays = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday']

const weekday = (day: CalendarDate) => getDayOfWeek(day, 'en-US')

/** Without any, the day on which it begins. */
const numbersOf = (names: string[], first: CalendarDate) =>
  new Set(names.length > 0 ? names.map((name) => weekdays.indexOf(name.toLowerCase())) : [weekday(first)])
