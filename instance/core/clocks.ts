import { type CalendarDateTime, fromAbsolute, getLocalTimeZone, toCalendarDateTime } from '@internationalized/date'

/** A stretch of time, in milliseconds. Its end belongs to what follows. */
export interface Span {
  from: number
  to: number
}

export const minute = 60_000
export const hour = 60 * minute
export const day = 24 * hour

export const overlap = (one: Span, other: Span): boolean => one.from < other.to && other.from < one.to

/** The zone of this name; for one that nobody knows, and without any, where the instance runs. */
export function zoneNamed(name: string | undefined): string {
  if (!name) return getLocalTimeZone()
  if (!zones.has(name)) zones.set(name, isZone(name) ? name : getLocalTimeZone())
  return zones.get(name) ?? getLocalTimeZone()
}

const zones = new Map<string, string>()

function isZone(name: string): boolean {
  try {
    return Boolean(new Intl.DateTimeFormat('en', { timeZone: name }))
  } catch {
    return false
  }
}

export const clockAt = (moment: number, zone: string): CalendarDateTime =>
  toCalendarDateTime(fromAbsolute(moment, zone))

export const momentOf = (clock: CalendarDateTime, zone: string): number => clock.toDate(zone).getTime()

/**
 * What clocks in a zone show at a moment, in milliseconds since they showed midnight on 1 January 1970. The difference
 * of two is how long something lasts by the clock: a day on which they change is as long as any other.
 */
export const clockTime = (moment: number, zone: string): number => moment + fromAbsolute(moment, zone).offset
