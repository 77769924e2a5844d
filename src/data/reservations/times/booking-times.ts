import { CalendarDateTime, endOfMonth, getDayOfWeek, toCalendarDate, toCalendarDateTime } from '@internationalized/date'
import { type DateInput, toInstant, toWallClock } from '~/platform/time/time-zone-helper'

/** A zone by any of its names, or as hours from UTC. Without one, the device's own. */
type Zone = string | number | null | undefined

/** How long a pass for a building holds. */
export type PassLength = 'daypass' | 'weekpass' | 'monthpass'

/**
 * Times that people pick are wall clock: what the clocks show where the place is. They become moments once, when they are
 * sent, and moments become wall clock once, when they are shown.
 */
export const bookingTimes = {
  /** The moment at which the clocks in a zone show this. Of a moment, what the device's own clocks show then is taken. */
  convertLocalToTimeZone(date: CalendarDateTime | DateInput, zone?: Zone): Date {
    const shown = date instanceof CalendarDateTime ? date : toWallClock(date)
    return typeof zone === 'number'
      ? new Date(shown.toDate('UTC').getTime() - zone * anHour)
      : toInstant(shown, zone ?? undefined)
  },

  /** What the clocks in a zone show at a moment. */
  convertTimeZoneToLocal: (date: DateInput, zone?: Zone): CalendarDateTime =>
    typeof zone === 'number'
      ? toWallClock(date, 'UTC').add({ milliseconds: zone * anHour })
      : toWallClock(date, zone ?? undefined),

  /** "08:30" or "08:30:15" on that day. Any other text leaves the time as it is. */
  createDateFromTimeString(date: CalendarDateTime, time: string): CalendarDateTime {
    const [hours, minutes, seconds = 0] = time.split(':').map((part) => Number.parseInt(part, 10))
    if (hours === undefined || minutes === undefined) return date
    // "24:00" is the next midnight.
    return startOfDay(date).add({ hours, minutes, seconds })
  },

  /** A pass for a week holds until the next Sunday is over, whatever day people’s weeks begin on. */
  getBuildingDurationEndDate(startDate: CalendarDateTime, duration: string | number): CalendarDateTime {
    if (duration === 'daypass') return endOfDay(startDate)
    if (duration === 'weekpass') return endOfDay(startDate.add({ days: 7 - getDayOfWeek(startDate, 'en-US', 'sun') }))
    return duration === 'monthpass' ? endOfDay(endOfMonth(startDate)) : startDate
  },
}

const anHour = 3_600_000

export const startOfDay = (date: CalendarDateTime): CalendarDateTime => toCalendarDateTime(toCalendarDate(date))

/** The last moment that belongs to it. */
export const endOfDay = (date: CalendarDateTime): CalendarDateTime =>
  date.set({ hour: 23, minute: 59, second: 59, millisecond: 999 })
