import type { Recurrence } from '~/data/reservations/recurrence'
import { convertWeekIndex } from '~/data/reservations/recurrence-label'
import { t } from '~/platform/texts/texts'
import { writeMonth, writeWeekday } from '~/platform/time/day-names'

/** "Day 14", "The second Tuesday", "14 May" or "The second Tuesday of May", in the user's language. */
export function writeVariant(variant: NonNullable<Recurrence['pattern']>): string {
  const { type, dayOfMonth, month = 1, weekIndex, daysOfWeek = [] } = variant
  if (type === 'AbsoluteMonthly') return `${t('COMMON.LABELS.DATE_DAY', 'Day')} ${dayOfMonth}`
  if (type === 'AbsoluteYearly') return `${dayOfMonth} ${writeMonth(month)}`

  const the = t('COMMON.LABELS.DATE_THE', 'the')
  const capitalised = the.charAt(0).toUpperCase() + the.slice(1)
  const weekday = `${capitalised} ${convertWeekIndex(weekIndex)} ${daysOfWeek.map(writeWeekday).join(', ')}`
  return type === 'RelativeYearly' ? `${weekday} ${t('COMMON.LABELS.DATE_OF', 'of')} ${writeMonth(month)}` : weekday
}
