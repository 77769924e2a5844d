import { t } from '~/platform/texts/texts'
import { writeMonth, writeWeekday } from '~/platform/time/day-names'
import type { Recurrence } from './recurrence'

type Pattern = NonNullable<Recurrence['pattern']>

/** "Every 2 weeks on Monday, Tuesday". Nothing for what isn't repeated. */
export function getRecurrenceLabel(
  recurrence: Recurrence | null | undefined,
  prefix = t('COMMON.LABELS.RECURRENCE.EVERY', 'Every'),
): string {
  const pattern = recurrence?.pattern
  const rest = pattern && patterns[pattern.type]?.(pattern)
  if (!pattern) return ''
  return rest ? `${prefix} ${rest}` : prefix
}

const patterns: Readonly<Record<Pattern['type'], (pattern: Pattern) => string>> = {
  Daily: ({ interval }) =>
    interval > 1
      ? t('COMMON.LABELS.RECURRENCE.DAYS', '{{interval}} days', { interval })
      : t('COMMON.LABELS.RECURRENCE.DAY', 'day'),
  Weekly: ({ interval, daysOfWeek = [] }) =>
    interval > 1
      ? t('COMMON.LABELS.RECURRENCE.WEEKS_ON', '{{interval}} weeks on {{days}}', {
          interval,
          days: writeDays(daysOfWeek),
        })
      : t('COMMON.LABELS.RECURRENCE.WEEK_ON', 'week on {{days}}', { days: writeDays(daysOfWeek) }),
  AbsoluteMonthly: ({ interval, dayOfMonth: day = 1 }) =>
    t('COMMON.LABELS.RECURRENCE.ON_DAY', '{{months}} on day {{day}}', { months: writeMonths(interval), day }),
  RelativeMonthly: ({ interval, weekIndex, daysOfWeek = [] }) =>
    t('COMMON.LABELS.RECURRENCE.ON_WEEKDAY', '{{months}} on the {{week}} {{day}}', {
      months: writeMonths(interval),
      week: convertWeekIndex(weekIndex),
      day: daysOfWeek.map(writeWeekday).join(', '),
    }),
  AbsoluteYearly: ({ interval, month = 1, dayOfMonth: day = 1 }) =>
    t('COMMON.LABELS.RECURRENCE.ON_DATE', '{{years}} on {{month}} {{day}}', {
      years: writeYears(interval),
      month: writeMonth(month),
      day,
    }),
  RelativeYearly: ({ interval, month = 1, weekIndex, daysOfWeek = [] }) =>
    t('COMMON.LABELS.RECURRENCE.ON_WEEKDAY_OF_MONTH', '{{years}} on the {{week}} {{day}} of {{month}}', {
      years: writeYears(interval),
      week: convertWeekIndex(weekIndex),
      day: daysOfWeek.map(writeWeekday).join(', '),
      month: writeMonth(month),
    }),
}

/** A word for the first five, and anything else as it is. */
export const convertWeekIndex = (index: number | string = ''): string => weeks[index]?.() ?? String(index)

const weeks: Readonly<Record<string, () => string>> = {
  1: () => t('COMMON.LABELS.DATE_FIRST', 'first'),
  2: () => t('COMMON.LABELS.DATE_SECOND', 'second'),
  3: () => t('COMMON.LABELS.DATE_THIRD', 'third'),
  4: () => t('COMMON.LABELS.DATE_FOURTH', 'fourth'),
  5: () => t('COMMON.LABELS.DATE_LAST', 'last'),
}

const writeMonths = (interval: number) =>
  interval > 1
    ? t('COMMON.LABELS.RECURRENCE.MONTHS', '{{interval}} months', { interval })
    : t('COMMON.LABELS.RECURRENCE.MONTH', 'month')

const writeYears = (interval: number) =>
  interval > 1
    ? t('COMMON.LABELS.RECURRENCE.YEARS', '{{interval}} years', { interval })
    : t('COMMON.LABELS.RECURRENCE.YEAR', 'year')

function writeDays(days: readonly string[]): string {
  const isAllWeek = days.length >= 5 && !days.includes('Saturday') && !days.includes('Sunday')
  return isAllWeek ? t('COMMON.LABELS.RECURRENCE.WEEKDAYS', 'weekdays') : days.map(writeWeekday).join(', ')
}
