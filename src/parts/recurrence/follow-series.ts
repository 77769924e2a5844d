import { type CalendarDateTime, isSameDay, toCalendarDate } from '@internationalized/date'
import type { Recurrence } from '~/data/reservations/times/recurrence'
import { type RecurrenceRule, followStart, mostOccurrencesOf, readChoices, writeRecurrence } from './recurrence-choices'

interface FirstTime {
  startDate: CalendarDateTime
  timeZone: string
}

interface Options {
  recurrenceRule?: RecurrenceRule
  /** Null for a new series. */
  event?: object | null
}

/**
 * The series after its first time has moved, also while nobody sees the editor. One that hasn't moved stays as it was
 * written, unless it is new and too long for a rule that came later.
 */
export function followSeries(
  recurrence: Recurrence | null,
  before: FirstTime,
  { startDate, timeZone }: FirstTime,
  { recurrenceRule: rule = {}, event }: Options,
): Recurrence | null {
  if (!recurrence) return null
  const choices = readChoices(recurrence, before.timeZone)
  const { endDate, occurrences } = choices
  const hasMoved = !isSameDay(before.startDate, startDate) || before.timeZone !== timeZone
  const isTooLong =
    (endDate && rule.maxDate && endDate.compare(toCalendarDate(rule.maxDate)) > 0) ||
    (occurrences ?? 0) > mostOccurrencesOf(rule)
  if (!hasMoved && !(isTooLong && event === null)) return recurrence

  const isOver = endDate && endDate.compare(toCalendarDate(startDate)) < 0
  const following = followStart({ ...choices, endDate: isOver ? null : endDate }, startDate, before.startDate)
  return writeRecurrence(following, startDate, rule, timeZone)
}
