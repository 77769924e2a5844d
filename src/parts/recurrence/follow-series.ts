import { type CalendarDateTime, isSameDay, toCalendarDate } from '@internationalized/date'
import type { Recurrence } from '~/data/reservations/recurrence'
import { type RecurrenceRule, followStart, mostOccurrencesOf, readChoices, writeRecurrence } from './recurrence-choices'

interface FirstTime {
  startDate: CalendarDateTime
  timeZone: string
}

/**
 * The series after its first time has moved, also while nobody sees the editor. One that has neither moved nor grown too
 * long for the rule stays as it was written.
 */
export function followSeries(
  recurrence: Recurrence | null,
  before: FirstTime,
  { startDate, timeZone }: FirstTime,
  rule: RecurrenceRule = {},
): Recurrence | null {
  if (!recurrence) return null
  const choices = readChoices(recurrence, before.timeZone)
  const { endDate, occurrences } = choices
  const hasMoved = !isSameDay(before.startDate, startDate) || before.timeZone !== timeZone
  const isTooLong =
    (endDate && rule.maxDate && endDate.compare(toCalendarDate(rule.maxDate)) > 0) ||
    (occurrences ?? 0) > mostOccurrencesOf(rule)
  if (!hasMoved && !isTooLong) return recurrence

  const isOver = endDate && endDate.compare(toCalendarDate(startDate)) < 0
  const following = followStart({ ...choices, endDate: isOver ? null : endDate }, startDate)
  return writeRecurrence(following, startDate, rule, timeZone)
}
