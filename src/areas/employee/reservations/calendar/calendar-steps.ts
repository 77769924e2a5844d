import type { CalendarDateTime } from '@internationalized/date'
import type { CalendarViewType } from '~/data/reservations/calendar/calendar-days'
import type { CalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import { getLanguage, getLocale } from '~/platform/texts/texts'
import { toInstant } from '~/platform/time/time-zone-helper'

/** The day to show after a step back or on. Months lead to their first day. */
export function stepFrom(date: CalendarDateTime, viewType: CalendarViewType, step: 1 | -1): CalendarDateTime {
  if (viewType === 'day') return date.add({ days: step })
  if (viewType === 'month') return date.set({ day: 1 }).add({ months: step })
  return date.add({ weeks: step })
}

/** The span on show, in the user's language: "March 30 - April 5, 2025". Where there is little room, months are short. */
export function getDateLabel(
  { date, viewType, startDate, endDate }: Pick<CalendarFilters, 'date' | 'viewType' | 'startDate' | 'endDate'>,
  month: 'long' | 'short' = 'long',
): string {
  const hasDays = viewType === 'day' || viewType === 'week'
  const write = new Intl.DateTimeFormat(getLocale(), {
    year: 'numeric',
    month,
    ...(hasDays && { day: 'numeric' }),
  })
  // A month begins with a week that may belong to the one before.
  if (viewType === 'day' || viewType === 'month') return write.format(toInstant(date))
  const span = write.formatRange(toInstant(startDate), toInstant(endDate))
  return getLanguage() === 'en' ? span.replace(/\s–\s/, ' - ') : span
}
