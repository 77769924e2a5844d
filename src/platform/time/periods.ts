import {
  type CalendarDate,
  fromDate,
  getLocalTimeZone,
  isSameMonth,
  isSameYear,
  toCalendarDate,
  today,
} from '@internationalized/date'
import { datetime, formatSpan } from './format'
import { readDay } from './read-day'

/** Days that people look back on, from the first to the last, and how their figures are grouped in charts. */
export interface Period {
  firstDay: CalendarDate
  lastDay: CalendarDate
  grouping: Grouping
}

/** "auto" makes up to fourteen groups, of hours or of so many days. */
export type Grouping = (typeof groupings)[number]
const groupings = ['auto', 'day', 'week', 'month', 'quarter', 'year'] as const

/** The end no longer belongs to it. */
export interface AnalyticsDateRange {
  startDate: Date
  endDate: Date
}

/** What a dashboard counts over. */
export interface DashboardDateRange {
  /** A single one. */
  fullRange: [AnalyticsDateRange]
  groupRange: DateRangeBuckets
}

/** The same time in pieces, each of which ends where the next begins. */
export interface DateRangeBuckets {
  dateRange: AnalyticsDateRange[]
  rangeLabels: string[]
}

/** Days begin at midnight where the device is, so some have 23 or 25 hours. */
export function getDateRange(period: Period): DashboardDateRange {
  const { firstDay, lastDay } = period
  const fullRange = toRange(firstDay, lastDay.add({ days: 1 }))
  if (period.grouping === 'auto' && firstDay.compare(lastDay) === 0) {
    const hours = cutIntoHours(fullRange)
    const rangeLabels = hours.map(({ startDate }) => datetime(startDate, 'HH:mm', getLocalTimeZone()))
    return { fullRange: [fullRange], groupRange: { dateRange: hours, rangeLabels } }
  }
  const days = cutIntoDays(period)
  const groupRange = {
    dateRange: days.map(({ first, next }) => toRange(first, next)),
    rangeLabels: days.map(({ first, next }) => labels[period.grouping](first, next.subtract({ days: 1 }), period)),
  }
  return { fullRange: [fullRange], groupRange }
}

/**
 * With what a period is compared: as many days directly before it. While it still runs, both end at this time of day, or
 * each morning would look like a fall.
 */
export function getPreviousTrendDateRange({ startDate, endDate }: AnalyticsDateRange): AnalyticsDateRange {
  const onClock = (date: Date) => fromDate(date, getLocalTimeZone())
  const days = countDays(toCalendarDate(onClock(startDate)), toCalendarDate(onClock(endDate)))
  const reached = new Date(Math.max(startDate.getTime(), Math.min(endDate.getTime(), Date.now())))
  const before = (date: Date) => onClock(date).subtract({ days }).toDate()
  return { startDate: before(startDate), endDate: before(reached) }
}

/** Whether there was nothing yet with which a period could be compared. */
export const isSinceBeginning = ({ firstDay }: Period, beginning: CalendarDate | undefined): boolean =>
  beginning !== undefined && firstDay.compare(beginning) <= 0

const mostGroups = 100

/** Those that make a chart: at least two groups, and not so many that nobody could tell them apart. */
export const findGroupings = (period: Period): Grouping[] =>
  groupings.filter((grouping) => grouping === 'auto' || isChart(cutIntoDays({ ...period, grouping }).length))

const isChart = (groups: number) => groups > 1 && groups <= mostGroups

/** The period before, or after. Whole months lead to whole months, other periods by as many days as they have. */
export function movePeriod(period: Period, direction: 1 | -1): Period {
  const { firstDay, lastDay } = period
  const end = lastDay.add({ days: 1 })
  if (firstDay.day !== 1 || end.day !== 1) {
    const days = direction * countDays(firstDay, end)
    return { ...period, firstDay: firstDay.add({ days }), lastDay: lastDay.add({ days }) }
  }
  const months = direction * (12 * (end.year - firstDay.year) + end.month - firstDay.month)
  return { ...period, firstDay: firstDay.add({ months }), lastDay: end.add({ months }).subtract({ days: 1 }) }
}

/** So many days up to today. */
export function getRecentPeriod(days: number): Period {
  const lastDay = today(getLocalTimeZone())
  return { firstDay: lastDay.subtract({ days: days - 1 }), lastDay, grouping: 'auto' }
}

/** How addresses name a period. */
export interface PeriodParameters {
  startdate?: string
  enddate?: string
  grouping?: string
}

/** The period in an address, which people can type: the last 30 days where it names none. */
export function readPeriod({ startdate, enddate, grouping: name }: PeriodParameters): Period {
  const [firstDay, lastDay] = [readDay(startdate), readDay(enddate)]
  const isPeriod = firstDay && lastDay && firstDay.compare(lastDay) <= 0
  const days = isPeriod ? { firstDay, lastDay } : getRecentPeriod(30)
  return withGrouping({ ...days, grouping: groupings.find((one) => one === name) ?? 'auto' })
}

export const writePeriod = ({ firstDay, lastDay, grouping }: Period): Required<PeriodParameters> => ({
  startdate: firstDay.toString(),
  enddate: lastDay.toString(),
  grouping,
})

/** Takes a grouping away that doesn't fit its days, as after a change from a year to a week. */
export const withGrouping = (period: Period): Period =>
  findGroupings(period).includes(period.grouping) ? period : { ...period, grouping: 'auto' }

type Group = { first: CalendarDate; next: CalendarDate }

function cutIntoDays(period: Period): Group[] {
  const end = period.lastDay.add({ days: 1 })
  const groups: Group[] = []
  let first = period.firstDay
  while (first.compare(end) < 0) {
    const next = findNext(first, period)
    groups.push({ first, next: next.compare(end) < 0 ? next : end })
    first = next
  }
  return groups
}

function findNext(first: CalendarDate, period: Period): CalendarDate {
  switch (period.grouping) {
    case 'auto':
      return first.add({ days: daysInGroup(period) })
    case 'day':
      return first.add({ days: 1 })
    case 'week':
      return first.add({ days: 7 })
    case 'month':
      return first.set({ day: 1 }).add({ months: 1 })
    case 'quarter':
      return first.add({ months: 3 })
    case 'year':
      return first.set({ month: 1, day: 1 }).add({ years: 1 })
  }
}

/** Two weeks are shown day by day, anything longer in twelve groups at most. */
function daysInGroup({ firstDay, lastDay }: Period): number {
  const days = countDays(firstDay, lastDay) + 1
  return days <= 14 ? 1 : Math.ceil(days / 12)
}

function cutIntoHours({ startDate, endDate }: AnalyticsDateRange): AnalyticsDateRange[] {
  const hour = 3_600_000
  const count = Math.ceil((endDate.getTime() - startDate.getTime()) / hour)
  return Array.from({ length: count }, (_, index) => ({
    startDate: new Date(startDate.getTime() + index * hour),
    endDate: new Date(Math.min(startDate.getTime() + (index + 1) * hour, endDate.getTime())),
  }))
}

type Label = (first: CalendarDate, last: CalendarDate, period: Period) => string

const labels: Record<Grouping, Label> = {
  auto(first, last, { firstDay, lastDay }) {
    if (isSameYear(firstDay, lastDay)) return writeDays(first, last)
    if (first.compare(last) === 0) return write(first, 'MMM D YYYY')
    return formatSpan(noon(first), noon(last), 'MMM D', isSameMonth(first, last) ? 'D YYYY' : 'MMM D YYYY')
  },
  day: (first) => write(first, 'D MMM'),
  week: writeDays,
  month: (first) => write(first, 'MMM'),
  quarter(first, last) {
    if (isSameMonth(first, last)) return write(first, 'MMM YYYY')
    return formatSpan(noon(first), noon(last), isSameYear(first, last) ? 'MMM' : 'MMM YYYY', 'MMM YYYY')
  },
  year: (first) => write(first, 'YYYY'),
}

function writeDays(first: CalendarDate, last: CalendarDate): string {
  if (first.compare(last) === 0) return write(first, 'MMM D')
  return formatSpan(noon(first), noon(last), 'MMM D', isSameMonth(first, last) ? 'D' : 'MMM D')
}

const write = (day: CalendarDate, format: string) => datetime(noon(day), format)
const noon = (day: CalendarDate) => new Date(day.year, day.month - 1, day.day, 12)

const countDays = (first: CalendarDate, next: CalendarDate) =>
  (next.toDate('UTC').getTime() - first.toDate('UTC').getTime()) / 86_400_000

const toRange = (first: CalendarDate, next: CalendarDate): AnalyticsDateRange => ({
  startDate: first.toDate(getLocalTimeZone()),
  endDate: next.toDate(getLocalTimeZone()),
})
