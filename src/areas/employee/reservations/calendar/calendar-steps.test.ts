import { parseDateTime } from '@internationalized/date'
import { expect, test } from 'vitest'
import { createCalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import type { CalendarViewType } from '~/data/reservations/calendar/calendar-days'
import { getDateLabel, stepFrom } from './calendar-steps'

test.each<[CalendarViewType, string, label: string, next: string, before: string]>([
  ['day', '2025-03-12', 'March 12, 2025', '2025-03-13', '2025-03-11'],
  ['week', '2025-03-12', 'March 9 - 15, 2025', '2025-03-19', '2025-03-05'],
  ['week', '2025-04-01', 'March 30 - April 5, 2025', '2025-04-08', '2025-03-25'],
  ['week', '2025-01-01', 'December 29, 2024 - January 4, 2025', '2025-01-08', '2024-12-25'],
  ['month', '2025-03-31', 'March 2025', '2025-04-01', '2025-02-01'],
  ['list', '2025-03-12', 'March - June 2025', '2025-03-19', '2025-03-05'],
  ['list', '2024-11-20', 'November 2024 - February 2025', '2024-11-27', '2024-11-13'],
])('a %s with %s is called “%s”', (viewType, day, label, next, before) => {
  const date = parseDateTime(`${day}T09:00`)
  expect(getDateLabel(createCalendarFilters('Concierge', { date, viewType }))).toBe(label)
  expect(stepFrom(date, viewType, 1).toString().slice(0, 10)).toBe(next)
  expect(stepFrom(date, viewType, -1).toString().slice(0, 10)).toBe(before)
})
