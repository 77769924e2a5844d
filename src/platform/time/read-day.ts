import { type CalendarDate, parseDate } from '@internationalized/date'

/** A day as addresses have it, such as "2024-03-05". They may hold anything, since people can type them. */
export function readDay(text: unknown): CalendarDate | undefined {
  try {
    return typeof text === 'string' ? parseDate(text) : undefined
  } catch {
    return undefined
  }
}
