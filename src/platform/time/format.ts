import dayjs, { type Dayjs } from 'dayjs'
import localizedFormat from 'dayjs/plugin/localizedFormat'
import utc from 'dayjs/plugin/utc'
import { rulesOf } from '~/platform/texts/language-rules'
import { joinEnds } from '~/platform/texts/phrases'
import { getLanguage, hasOwnText, t } from '~/platform/texts/texts'
import { writeLocalAgo, writeLocalDate, writeLocalLength } from './local-forms'
import type { DateInput } from './time-zone-helper'
import { getZoneOffset } from './zones'

dayjs.extend(localizedFormat)
dayjs.extend(utc)

interface FormatOptions {
  /** Now, when missing. */
  date?: DateInput
  /** Letters as in "MMMM DD, YYYY hh:mm A"; what stands in square brackets is written as it is. */
  format?: string
  /** A language of the console. */
  locale?: string
  /** Leaves the year out of dates in the current one. */
  excludeCurrentYear?: boolean
  /** Writes what the clocks there show. */
  timeZone?: string
}

export function formatDate({
  date,
  format = 'MMMM DD, YYYY hh:mm A',
  locale = 'en',
  excludeCurrentYear = false,
  timeZone,
}: FormatOptions): string {
  const pattern = excludeCurrentYear && isInCurrentYear(date) ? format.replace(/,?\s*YYYY/, '') : format
  return write(readDate(date, timeZone), pattern, locale)
}

/** Dates in the user's language and the device's time zone. */
export const useDateTimeFormat = () => dateTimeFormat

const dateTimeFormat = {
  getFormattedDate: (date?: DateInput, format?: string): string => formatDate({ date, format, locale: getLanguage() }),
  isSameDay: (one: DateInput, other: DateInput): boolean => dayjs(one).isSame(other, 'day'),
  isSameYear: (one: DateInput, other: DateInput): boolean => dayjs(one).isSame(other, 'year'),
  isInCurrentYear,
  getDateRangeLabel,
}

function isInCurrentYear(date?: DateInput): boolean {
  return dayjs(date).isSame(dayjs(), 'year')
}

/** The span of an event or post. On a day of this year it names only the times, unless `withDate` is set. */
function getDateRangeLabel(start: DateInput, end: DateInput, isAllDay = false, withDate = false): string {
  const [from, to] = [dayjs(start), dayjs(end)]
  if (!from.isValid() || !to.isValid()) return 'Invalid Date Range'

  const allDay = t('COMMON.LABELS.ALL_DAY', 'All day')
  const range = (startFormat: string, endFormat: string) => writeSpan(from, to, startFormat, endFormat)
  const days = (text: string) => (isAllDay ? `${text} · ${allDay}` : text)
  if (!from.isSame(to, 'year')) return days(range('MMM D, YYYY', 'MMM D, YYYY'))

  const isThisYear = isInCurrentYear(from)
  const day = isThisYear ? 'MMM D' : 'MMM D, YYYY'
  if (!from.isSame(to, 'month')) return days(range(day, day))
  if (!from.isSame(to, 'day')) return days(range('MMM D', isThisYear ? 'D' : day))
  if (isAllDay) return isThisYear ? allDay : days(write(from, day))
  return range(isThisYear && !withDate ? 'hh:mm A' : `${day}, hh:mm A`, 'hh:mm A')
}

/**
 * A date in the user's language: "Today at 2:30 PM", or "Jan 5, 2025 at 2:30 PM" for days further away. With the
 * format "d" the day alone, with "t" the time alone, with any other its letters as in `formatDate`.
 */
export function datetime(date: DateInput | null | undefined, format?: string, timeZone?: string): string {
  const moment = readDate(date ?? NaN, timeZone)
  if (!moment.isValid()) return ''
  if (format === 'd') return writeDay(moment, timeZone)
  if (format === 't') return write(moment, 'LT')
  if (format) return write(moment, format)
  return atTime(writeDay(moment, timeZone), write(moment, 'LT'))
}

/** A day without its year, as people write it: "Jan 1", "1. Jan." */
export const shortDate = (date: DateInput | null | undefined): string => (date ? write(dayjs(date), 'MMM D') : '')

/** The same where there is little room: "Today", "Tomorrow", then "Jan 12". */
export function shortDay(date: DateInput, timeZone?: string): string {
  const moment = readDate(date, timeZone)
  const distance = daysBetween(readDate(undefined, timeZone), moment)
  return Math.abs(distance) > 1 ? shortDate(moment.format('YYYY-MM-DD')) : writeDay(moment, timeZone)
}

/**
 * A span of days ("d"), of days in another format, or, without a format, of days and times. Spans that have a name
 * are called by it: "Today", "Yesterday", "Last 7 days", "Last 30 days".
 */
export function daterange(
  start: DateInput | null | undefined,
  end: DateInput | null | undefined,
  format?: string,
  timeZone?: string,
): string {
  if (!start || !end) return datetime(start || end, format, timeZone)
  const [from, to] = [readDate(start, timeZone), readDate(end, timeZone)]
  const isOneDay = from.isSame(to, 'day')

  if (format === 'd') {
    const name = recentDays(start, end, timeZone)
    if (name) return recentDaysNames[name]()
    return isOneDay ? writeDay(from, timeZone) : writeSpan(from, to, 'll')
  }
  const span = (shown: string) =>
    write(from, shown) === write(to, shown) ? write(from, shown) : writeSpan(from, to, shown)
  if (format) return span(format)
  if (isOneDay) return atTime(writeDay(from, timeZone), span('LT'))
  return joinEnds(datetime(start, undefined, timeZone), datetime(end, undefined, timeZone))
}

export type RecentDays = keyof typeof recentDaysNames

const recentDaysNames = {
  today: () => t('COMMON.LABELS.DATE_TODAY', 'Today'),
  yesterday: () => t('COMMON.LABELS.DATE_YESTERDAY', 'Yesterday'),
  'last 7 days': () => t('COMMON.LABELS.DATE_LAST_7_DAYS', 'Last 7 days'),
  'last 30 days': () => t('COMMON.LABELS.DATE_LAST_30_DAYS', 'Last 30 days'),
}

/** Which of the spans with a name this is. To store or compare one take this, since its label is translated. */
export function recentDays(start: DateInput, end: DateInput, timeZone?: string): RecentDays | undefined {
  const today = readDate(undefined, timeZone)
  const [first, last] = [start, end].map((date) => daysBetween(today, readDate(date, timeZone)))
  if (first === -1 && last === -1) return 'yesterday'
  if (last !== 0) return undefined
  if (first === 0) return 'today'
  if (first === -6) return 'last 7 days'
  return first === -29 ? 'last 30 days' : undefined
}

/** A span whose ends are written each in its own format: "Jan 30", then "Feb 2, 2025". */
export const formatSpan = (start: DateInput, end: DateInput, format: string, endFormat = format): string =>
  writeSpan(dayjs(start), dayjs(end), format, endFormat)

/** The shortest writing of a span of days, in which month and year stand once where they can: "Jan 5 - 9, 2025". */
export function daterangeGroup(
  start: DateInput,
  end: DateInput,
  format: { month?: string; time?: string } = {},
  includeTime = false,
  excludeYear = false,
): string {
  const [from, to] = [dayjs(start), dayjs(end)]
  const { month = 'MMM', time = 'h:mma' } = format
  const rest = excludeYear ? 'D' : 'D, YYYY'
  const day = `${month} ${rest}`
  const isOneDay = from.isSame(to, 'day')

  if (includeTime) {
    if (isOneDay) return atTime(write(from, day), writeSpan(from, to, time))
    return joinEnds(atTime(write(from, day), write(from, time)), atTime(write(to, day), write(to, time)))
  }
  if (isOneDay) return write(from, day)
  if (!from.isSame(to, 'year')) return writeSpan(from, to, day)
  return writeSpan(from, to, `${month} D`, from.isSame(to, 'month') ? rest : day)
}

/** A length of time: "1h 5min 30s". Without one (or with 0) it says that the default applies. */
export function duration(seconds: number | null | undefined): string {
  const whole = Math.round(seconds || 0)
  if (!whole) return t('COMMON.LABELS.DEFAULT', 'Default')
  const parts = [
    { unit: 'hour' as const, count: Math.floor(whole / 3600), word: t('COMMON.DATETIME.DURATION.SHORT.h', 'h') },
    { unit: 'minute' as const, count: Math.floor(whole / 60) % 60, word: t('COMMON.DATETIME.DURATION.SHORT.m', 'min') },
    { unit: 'second' as const, count: whole % 60, word: t('COMMON.DATETIME.DURATION.SHORT.s', 's') },
  ]
  const lengths = parts
    .filter(({ count }) => count > 0)
    .map(({ count, unit, word }) =>
      hasWords() ? `${count}${word}` : writeLocalLength(getLanguage(), count, unit, true),
    )
  return joinLengths(lengths)
}

/**
 * A length of time in words: "1 hour 30 minutes", "2 weeks". Two words of other languages are short ones, since many are
 * long: "1 Std. 30 Min."
 */
export function durationInWords(minutes: number): string {
  let rest = minutes * 60_000
  const parts = units
    .filter(({ length }) => length <= 7 * day)
    .flatMap((unit) => {
      const { length } = unit
      // Ten days stay days.
      const count = length > day && rest % length > 0 ? 0 : Math.floor(rest / length)
      rest -= count * length
      return count > 0 ? { count, unit } : []
    })
  const isShort = parts.length > 1 && !hasWords()
  return joinLengths(parts.map(({ count, unit }) => writeLength(count, unit, isShort)))
}

const joinLengths = (lengths: readonly string[]) => lengths.join(rulesOf(getLanguage()).hasNoBlanks ? '' : ' ')

function writeLength(count: number, { name, full, short }: Unit, isShort = false): string {
  if (!hasWords()) return writeLocalLength(getLanguage(), count, name, isShort)
  const [one, many] = isShort ? short : full
  return `${count}${isShort ? '' : ' '}${count > 1 ? many() : one()}`
}

/** Other languages take them from the browser, unless the organisation has its own. */
const hasWords = () => isEnglish(getLanguage()) || hasOwnText('COMMON.DATETIME.DURATION.STANDARD.d')

/** Relative times in the user's language. */
export const useTimeAgo = () => timeAgoFormat

const timeAgoFormat = { timeAgo: timeago }

interface TimeAgoOptions {
  includeAgo?: boolean
  useAbbreviation?: boolean
}

/** How long ago that was, in its largest unit: "2 hours ago", or "2h". Less than a minute, or still to come: "now". */
export function timeago(
  date: DateInput | null | undefined,
  { includeAgo = true, useAbbreviation = false }: TimeAgoOptions = {},
): string {
  if (!date) return ''
  const elapsed = Date.now() - dayjs(date).valueOf()
  // What is rounded to 60 minutes is an hour.
  const unit = units.find(({ length, nextSmaller = 0 }) => elapsed >= length - nextSmaller / 2)
  const count = unit ? Math.round(elapsed / unit.length) : 0
  if (!hasWords() && (includeAgo || !unit || rulesOf(getLanguage()).needsAgo)) {
    return writeLocalAgo(getLanguage(), count, unit?.name ?? 'second', useAbbreviation)
  }
  const now = t('COMMON.LABELS.DATE_NOW', 'Now')
  if (!unit) return now.toLowerCase()
  const span = writeLength(count, unit, useAbbreviation)
  return includeAgo ? t('COMMON.DATETIME.DURATION.AGO', '{{duration}} ago', { duration: span }) : span
}

const day = 86_400_000

type Words = [one: () => string, many: () => string]

interface Unit {
  name: 'year' | 'month' | 'week' | 'day' | 'hour' | 'minute'
  /** In milliseconds. */
  length: number
  nextSmaller?: number
  full: Words
  short: Words
}

const units: Unit[] = [
  {
    name: 'year',
    length: 360 * day,
    full: [
      () => t('COMMON.DATETIME.DURATION.STANDARD.y', 'year'),
      () => t('COMMON.DATETIME.DURATION.STANDARD.yy', 'years'),
    ],
    short: [() => t('COMMON.DATETIME.DURATION.SHORT.y', 'y'), () => t('COMMON.DATETIME.DURATION.SHORT.yy', 'y')],
  },
  {
    name: 'month',
    length: 30 * day,
    full: [
      () => t('COMMON.DATETIME.DURATION.STANDARD.M', 'month'),
      () => t('COMMON.DATETIME.DURATION.STANDARD.MM', 'months'),
    ],
    short: [() => t('COMMON.DATETIME.DURATION.SHORT.M', 'mo'), () => t('COMMON.DATETIME.DURATION.SHORT.MM', 'mo')],
  },
  {
    name: 'week',
    length: 7 * day,
    nextSmaller: day,
    full: [
      () => t('COMMON.DATETIME.DURATION.STANDARD.w', 'week'),
      () => t('COMMON.DATETIME.DURATION.STANDARD.ww', 'weeks'),
    ],
    short: [() => t('COMMON.DATETIME.DURATION.SHORT.w', 'w'), () => t('COMMON.DATETIME.DURATION.SHORT.ww', 'w')],
  },
  {
    name: 'day',
    length: day,
    nextSmaller: day / 24,
    full: [
      () => t('COMMON.DATETIME.DURATION.STANDARD.d', 'day'),
      () => t('COMMON.DATETIME.DURATION.STANDARD.dd', 'days'),
    ],
    short: [() => t('COMMON.DATETIME.DURATION.SHORT.d', 'd'), () => t('COMMON.DATETIME.DURATION.SHORT.dd', 'd')],
  },
  {
    name: 'hour',
    length: day / 24,
    nextSmaller: 60_000,
    full: [
      () => t('COMMON.DATETIME.DURATION.STANDARD.h', 'hour'),
      () => t('COMMON.DATETIME.DURATION.STANDARD.hh', 'hours'),
    ],
    short: [() => t('COMMON.DATETIME.DURATION.SHORT.h', 'h'), () => t('COMMON.DATETIME.DURATION.SHORT.hh', 'h')],
  },
  {
    name: 'minute',
    length: 60_000,
    full: [
      () => t('COMMON.DATETIME.DURATION.STANDARD.m', 'minute'),
      () => t('COMMON.DATETIME.DURATION.STANDARD.mm', 'minutes'),
    ],
    short: [() => t('COMMON.DATETIME.DURATION.SHORT.m', 'min'), () => t('COMMON.DATETIME.DURATION.SHORT.mm', 'min')],
  },
]

/** A date whose parts are what the clocks in a zone show. */
function readDate(date?: DateInput, timeZone?: string): Dayjs {
  const moment = dayjs(date)
  // A date without a time is that day everywhere.
  const isDay = typeof date === 'string' && /^\d{4}-\d\d-\d\d$/.test(date)
  if (!timeZone || isDay || !moment.isValid()) return moment
  return dayjs.utc(moment.valueOf() + getZoneOffset(timeZone, moment.valueOf()) * 3_600_000)
}

/** English has the forms that its letters say; other languages have their own. */
const write = (date: Dayjs, format: string, language = getLanguage()): string =>
  isEnglish(language) || !date.isValid() ? date.format(format) : writeLocalDate(language, format, clockOf(date))

const writeSpan = (from: Dayjs, to: Dayjs, format: string, endFormat = format): string =>
  isEnglish(getLanguage()) || !from.isValid() || !to.isValid()
    ? `${write(from, format)} - ${write(to, endFormat)}`
    : writeLocalDate(getLanguage(), `${format} ${endFormat}`, clockOf(from), clockOf(to))

const isEnglish = (language: string) => language === 'en' || language === 'debug'

/** What it shows, as if that were UTC. */
const clockOf = (date: Dayjs) => date.valueOf() + date.utcOffset() * 60_000

function writeDay(date: Dayjs, timeZone?: string): string {
  const today = readDate(undefined, timeZone)
  const distance = daysBetween(today, date)
  if (distance === 0) return recentDaysNames.today()
  if (distance === -1) return recentDaysNames.yesterday()
  if (distance === 1) return t('COMMON.LABELS.DATE_TOMORROW', 'Tomorrow')
  return write(date, date.year() === today.year() && !isEnglish(getLanguage()) ? 'MMM D' : 'll')
}

/** 0 is today, by the clocks of the zone. */
export const daysFromToday = (date: DateInput, timeZone?: string): number =>
  daysBetween(readDate(undefined, timeZone), readDate(date, timeZone))

const daysBetween = (one: Dayjs, other: Dayjs) => other.startOf('day').diff(one.startOf('day'), 'day')

const atTime = (date: string, time: string) => t('COMMON.DATETIME.DATE_AT_TIME', '{{date}} at {{time}}', { date, time })
