/*
 * Translates between the moments in which a rule stores its active range and the whole days that
 * people choose. Both directions use the time zone of the place, so reading back what was written
 * gives the same days, wherever the browser is.
 */
import { type CalendarDate, toCalendarDate, toCalendarDateTime } from '@internationalized/date'
import type { ServerResource } from '~/data/reservations/places/resource'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { daterangeGroup } from '~/platform/time/format'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'

/**
 * Both days are included. Null means that the range is open on that side.
 */
interface Days {
  start: CalendarDate | null
  end: CalendarDate | null
}

type Zoned = Pick<ServerResource, 'timeZone' | 'currentTimeZone'>

/** People choose whole days, which begin and end by the clocks of the place. */
export function readActiveDays(
  { ruleActiveDateRange }: Pick<ReservationRule, 'ruleActiveDateRange'>,
  place: Zoned,
): Days {
  const { startDate, endDate } = ruleActiveDateRange ?? {}
  // The zone is applied before the time is cut off, since one moment can fall on different days in
  // different zones.
  const dayOf = (moment: string | undefined) => (moment ? toCalendarDate(toWallClock(moment, zoneOf(place))) : null)
  return { start: dayOf(startDate), end: dayOf(endDate) }
}

/**
 * The end is the last millisecond of the chosen day. For January 9 it takes the start of January
 * 10 by the place's clock and goes back 1 ms, to 23:59:59.999. Adding a calendar day, not 24
 * hours, keeps this right when the clocks change.
 */
export function writeActiveDays({ start, end }: Days, place: Zoned): ReservationRule['ruleActiveDateRange'] {
  const startOf = (day: CalendarDate) => toInstant(toCalendarDateTime(day), zoneOf(place))
  if (!start && !end) return undefined
  return {
    startDate: start ? startOf(start).toISOString() : undefined,
    endDate: end ? new Date(startOf(end.add({ days: 1 })).getTime() - 1).toISOString() : undefined,
  }
}

/** "Jan 5 - 9, 2027", or nothing for a rule that always holds. */
export function getActiveDaysLabel(rule: ReservationRule, place: Zoned): string | undefined {
  const { start, end } = readActiveDays(rule, place)
  // A range that is open on one side gets no label either.
  return start && end ? daterangeGroup(start.toString(), end.toString()) : undefined
}

const zoneOf = ({ timeZone, currentTimeZone }: Zoned) => timeZone ?? currentTimeZone
