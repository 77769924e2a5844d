import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { weekdays, writeDayOfYear, writeMonth, writeWeekday } from '~/platform/time/day-names'
import type { Recurrence } from './recurrence'

type Pattern = NonNullable<Recurrence['pattern']>

/** "Every 2 weeks on Monday, Tuesday". A prefix takes the place of its first word. Nothing for what isn't repeated. */
export function getRecurrenceLabel(recurrence: Recurrence | null | undefined, prefix?: string): string {
  const pattern = recurrence?.pattern
  if (!pattern) return ''
  const label = patterns[pattern.type]?.(pattern) ?? t('COMMON.LABELS.RECURRENCE.EVERY', 'Every')
  return prefix ? label.replace(/^\S+/, () => prefix) : label
}

const patterns: Readonly<Record<Pattern['type'], (pattern: Pattern) => string>> = {
  Daily: ({ interval }) =>
    t('COMMON.LABELS.RECURRENCE.DAILY', '{{interval | one: Every day | other: Every # days}}', { interval }),
  Weekly: ({ interval, daysOfWeek = [] }) =>
    t('COMMON.LABELS.RECURRENCE.WEEKLY', '{{interval | one: Every week | other: Every # weeks}} on {{days}}', {
      interval,
      days: writeDays(daysOfWeek),
    }),
  AbsoluteMonthly: ({ interval, dayOfMonth: day = 1 }) =>
    t('COMMON.LABELS.RECURRENCE.MONTHLY', '{{interval | one: Every month | other: Every # months}} on day {{day}}', {
      interval,
      day,
    }),
  RelativeMonthly: ({ interval, weekIndex, daysOfWeek = [] }) =>
    t(
      'COMMON.LABELS.RECURRENCE.MONTHLY_ON_WEEKDAY',
      '{{interval | one: Every month | other: Every # months}} on the {{week}} {{day}}',
      { interval, ...writeWeekdayOfMonth(weekIndex, daysOfWeek) },
    ),
  AbsoluteYearly: ({ interval, month = 1, dayOfMonth = 1 }) =>
    t('COMMON.LABELS.RECURRENCE.YEARLY', '{{interval | one: Every year | other: Every # years}} on {{date}}', {
      interval,
      date: writeDayOfYear(month, dayOfMonth),
    }),
  RelativeYearly: ({ interval, month = 1, weekIndex, daysOfWeek = [] }) =>
    t(
      'COMMON.LABELS.RECURRENCE.YEARLY_ON_WEEKDAY',
      '{{interval | one: Every year | other: Every # years}} on the {{week}} {{day}} of {{month}}',
      {
        interval,
        ...writeWeekdayOfMonth(weekIndex, daysOfWeek),
        month: writeMonth(month),
      },
    ),
}

/** The words for "the second Tuesday". */
export const writeWeekdayOfMonth = (
  weekIndex: Pattern['weekIndex'],
  daysOfWeek: readonly string[],
): { week: string; day: string } => ({
  week: convertWeekIndex(weekIndex, daysOfWeek[0]),
  day: listFacts(daysOfWeek.map(writeWeekday)),
})

/** A word for the first five, and anything else as it is. In some languages, it goes with the weekday: 1 is Monday. */
export const convertWeekIndex = (index: number | string = '', day = ''): string =>
  weeks[index]?.({ weekday: weekdays.indexOf(day.toLowerCase()) + 1 }) ?? String(index)

const weeks: Readonly<Record<string, (day: { weekday: number }) => string>> = {
  1: (day) => t('COMMON.LABELS.DATE_FIRST', '{{weekday | other: first}}', day),
  2: (day) => t('COMMON.LABELS.DATE_SECOND', '{{weekday | other: second}}', day),
  3: (day) => t('COMMON.LABELS.DATE_THIRD', '{{weekday | other: third}}', day),
  4: (day) => t('COMMON.LABELS.DATE_FOURTH', '{{weekday | other: fourth}}', day),
  5: (day) => t('COMMON.LABELS.DATE_LAST', '{{weekday | other: last}}', day),
}

function writeDays(days: readonly string[]): string {
  const isAllWeek = days.length >= 5 && !days.includes('Saturday') && !days.includes('Sunday')
  return isAllWeek ? t('COMMON.LABELS.RECURRENCE.WEEKDAYS', 'weekdays') : listFacts(days.map(writeWeekday))
}
