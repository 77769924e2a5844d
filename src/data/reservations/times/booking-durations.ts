import { type CalendarDateTime, getLocalTimeZone, now, toCalendarDateTime } from '@internationalized/date'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { createTask, type Task } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'
import { durationInWords } from '~/platform/time/format'
import { resourceClient } from '../places/resource-client'
import { resourceRules } from '../rules/resource-rules'
import type { RuledPlace } from '../rules/rules-in-force'
import { bookingTimes } from './booking-times'
import { getDurations, type DurationItem } from './durations'
import { officeHourLabels, type OfficeHour } from './office-hours'

const { ConstraintRule, Duration } = ReservationEnums

/** A length to choose for a booking. Only those with an `officeHour` have a time of day of their own. */
export interface BookingDuration extends DurationItem {
  /** In minutes, also where the value is a word or an id. */
  duration: number
  /** Said below the list while it is chosen. */
  description?: string
  officeHour?: OfficeHour
  /** When the office opens and closes on that day. */
  startTime?: CalendarDateTime
  endTime?: CalendarDateTime
  /** Set by whoever knows that the place is taken before it would be over. */
  disabled?: boolean
}

/** In minutes. What is missing isn't limited. */
interface DurationLimits {
  minDuration?: number
  maxDuration?: number
}

/** How long people can book. */
export const bookingDurations = {
  /**
   * Office hours, then the lengths between the limits, then the whole day. The present length is among them wherever the
   * limits allow it, so that a list can show it.
   */
  getDurationItems(
    minDuration?: number | null,
    maxDuration?: number | null,
    defaultDuration?: number | string | null,
    startFrom: CalendarDateTime = toCalendarDateTime(now(getLocalTimeZone())),
    officeHours: readonly OfficeHour[] = [],
  ): BookingDuration[] {
    const shortest = minDuration || Duration.Min
    const longest = maxDuration || Number.MAX_SAFE_INTEGER
    const usual = getDurations(shortest, longest).map(({ value }) => Number(value))
    const lengths = new Set([...usual, shortest, Number(defaultDuration)])
    const minutes = [...lengths].filter((length) => length > 0 && length >= shortest && length <= longest)
    return [
      ...officeHours.map((officeHour) => writeOfficeHour(officeHour, startFrom)),
      ...minutes.toSorted((one, other) => one - other).map(writeLength),
      ...(longest >= Duration.OneDay ? [wholeDay()] : []),
    ]
  },

  /** What the rules of a place say to the signed-in person about bookings that begin then: now, unless given. */
  getResourceReservableDurationFromRestrictions(place: RuledPlace, date = new Date()): DurationLimits {
    const rules = resourceRules.getResourceRestrictions(place, false, date)
    const minutesOf = (type: string) => rules.find((rule) => rule.type === type && rule.value?.minutes)?.value?.minutes
    return {
      minDuration: minutesOf(ConstraintRule.MinReservationDuration),
      maxDuration: minutesOf(ConstraintRule.MaxReservationDuration),
    }
  },

  /** The same, also for a place of which only the id is known. Rejects when it can't be read. */
  getResourceReservableDuration(place: RuledPlace | string, date?: Date): Task<DurationLimits> {
    const { getResourceReservableDurationFromRestrictions: limitsOf } = bookingDurations
    if (typeof place !== 'string') return createTask((work) => work.resolve(limitsOf(place, date)))
    return resourceClient.getResource(place).map((resource) => (resource ? limitsOf(resource, date) : {}))
  },
}

const writeLength = (minutes: number): BookingDuration => ({
  value: minutes,
  label: durationInWords(minutes),
  duration: minutes,
})

const wholeDay = (): BookingDuration => ({
  value: Duration.AllDay,
  label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.ALL_DAY', 'All day'),
  duration: Duration.OneDay,
})

function writeOfficeHour(officeHour: OfficeHour, day: CalendarDateTime): BookingDuration {
  const startTime = bookingTimes.createDateFromTimeString(day, officeHour.startTime)
  const closing = bookingTimes.createDateFromTimeString(day, officeHour.endTime)
  // Some close after midnight.
  const endTime = closing.compare(startTime) > 0 ? closing : closing.add({ days: 1 })
  return {
    value: officeHour.id,
    label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.OFFICE_HOURS_SPAN', 'Office hours ({{time}})', {
      time: officeHourLabels.generateOfficeHourTimeSpan(startTime, endTime),
    }),
    description: officeHourLabels.generateOfficeHourLabel(startTime, endTime),
    duration: Math.round((endTime.toDate('UTC').getTime() - startTime.toDate('UTC').getTime()) / 60_000),
    officeHour,
    startTime,
    endTime,
  }
}
