import type { Recurrence } from '~/data/reservations/times/recurrence'
import { writeWeekdayOfMonth } from '~/data/reservations/times/recurrence-label'
import { t } from '~/platform/texts/texts'
import { writeDayOfYear, writeMonth } from '~/platform/time/day-names'

/** "Day 14", "The second Tuesday", "May 14" or "The second Tuesday of May", in the user's language. */
export function writeVariant(variant: NonNullable<Recurrence['pattern']>): string {
  const { type, dayOfMonth: date = 1, month: index = 1, weekIndex, daysOfWeek = [] } = variant
  if (type === 'AbsoluteMonthly') return t('COMMON.LABELS.RECURRENCE.DAY_OF_MONTH', 'Day {{date}}', { date })
  if (type === 'AbsoluteYearly') return writeDayOfYear(index, date)
  const texts = { ...writeWeekdayOfMonth(weekIndex, daysOfWeek), month: writeMonth(index) }
  return type === 'RelativeYearly'
    ? t('COMMON.LABELS.RECURRENCE.WEEKDAY_OF_YEAR', 'The {{week}} {{day}} of {{month}}', texts)
    : t('COMMON.LABELS.RECURRENCE.WEEKDAY_OF_MONTH', 'The {{week}} {{day}}', texts)
}

/** Stands behind the number: "22" and "nd of the month". */
export function getDayOfMonthLabel(day: number | null | undefined): string {
  if (!day) return ''
  if ([1, 21, 31].includes(day)) return t('COMMON.LABELS.RECURRENCE.ST_OF_MONTH', 'st of the month')
  if ([2, 22].includes(day)) return t('COMMON.LABELS.RECURRENCE.ND_OF_MONTH', 'nd of the month')
  if ([3, 23].includes(day)) return t('COMMON.LABELS.RECURRENCE.RD_OF_MONTH', 'rd of the month')
  return t('COMMON.LABELS.RECURRENCE.TH_OF_MONTH', 'th of the month')
}
