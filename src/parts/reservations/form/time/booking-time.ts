import type { CalendarDateTime } from '@internationalized/date'
import type { OfficeHour } from '~/data/reservations/times/office-hours'
import type { Recurrence } from '~/data/reservations/times/recurrence'
import type { BusyTime } from '~/parts/reservations/date-range/reservation-range'

/** When a booking is, as the clocks in `timeZone` show it. Observable: the date picker writes into it. */
export interface BookingTime {
  startDate: CalendarDateTime
  endDate: CalendarDateTime
  timeZone: string
  /** In minutes, "allday", "officehours", or the id of the office hours that were chosen. */
  duration: number | string
  isAllDay: boolean
  isOfficeHour: boolean
  recurrence: Recurrence | null
}

/** What the chosen places, and the booking itself, allow. */
export interface BookingTimeOptions {
  /** For passes: only days are chosen. */
  dateOnly?: boolean
  /** Nothing starts earlier. By the clocks of the booking's zone. */
  minDate?: CalendarDateTime | null
  /** For bookings that have begun. */
  disableStartDate?: boolean
  officeHours?: readonly OfficeHour[]
  /** The zone of the first place. */
  defaultTimezone?: string
  /** In minutes, as the two below. */
  minDuration?: number
  maxDuration?: number
  /** The shortest that a single place takes. */
  requiredDuration?: number
  allowAllDay?: boolean
  allowRecurrence?: boolean
  recurrenceRule?: { maxDate?: CalendarDateTime; maxOccurrences?: number }
  /** What is being changed, and null for a new booking. A series stays one, and whole days stay whole. */
  event?: { id?: string; recurrence?: Recurrence | null } | null
  /** When the chosen places are taken, from the earliest on. */
  unavailableTimes?: readonly BusyTime[]
}

/** What people have changed besides the times. */
export type TimeChange = 'timezone' | 'allday' | 'recurrence'

export interface BookingTimeProps {
  model: BookingTime
  options: BookingTimeOptions
  /** Called after each change that a person makes, never for what is adjusted to new options. */
  onChange: (changed?: TimeChange) => void
}
