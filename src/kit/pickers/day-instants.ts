import { type CalendarDate, fromDate, getLocalTimeZone, toCalendarDate } from '@internationalized/date'

/** The moments in which a span of days begins and ends on this device's clock, as records keep them. */
export interface DayInstants {
  startDate?: Date | string | number | null
  /** The last millisecond of the last day. */
  endDate?: Date | string | number | null
}

interface Days {
  start: CalendarDate | null
  end: CalendarDate | null
}

export const daysOf = ({ startDate, endDate }: DayInstants): Days => ({ start: dayOf(startDate), end: dayOf(endDate) })

export const instantsOf = ({ start, end }: Days) => ({
  startDate: start?.toDate(getLocalTimeZone()) ?? null,
  endDate: end && new Date(end.add({ days: 1 }).toDate(getLocalTimeZone()).getTime() - 1),
})

/** Whether both days are there, in their order. */
export const areDaysValid = ({ start, end }: Days): boolean => start !== null && end !== null && start.compare(end) <= 0

function dayOf(moment: DayInstants['startDate']): CalendarDate | null {
  const date = new Date(moment ?? NaN)
  return Number.isNaN(date.getTime()) ? null : toCalendarDate(fromDate(date, getLocalTimeZone()))
}
