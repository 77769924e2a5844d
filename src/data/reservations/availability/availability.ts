import type { Resource, ServerResource } from '../places/resource'
import type { ConstraintValidationResult, ServerConstraintValidationResult } from '../rules/constraint-validation'
import type { ReservationRule } from '../rules/reservation-rule'

/** A time at which something can be booked, or can't. */
export interface TimeSpan {
  /** Instants. */
  startAt: string
  endAt: string
}

/** One time of a series that somebody wants to book. */
export interface RecurrenceAvailability extends OccurrenceDetails {
  resource?: Resource
  constraintValidationResult: ConstraintValidationResult | null
}

export interface ServerRecurrenceAvailability extends OccurrenceDetails {
  resource?: ServerResource
  constraintValidationResult?: ServerConstraintValidationResult | null
}

interface OccurrenceDetails extends TimeSpan {
  id?: string
  isImplicit?: boolean
  resourceId?: string
  /** See `RecurrenceAvailability`, or "Available". */
  status: string
}

/** Part of a place's day. */
export interface ResourceSchedule {
  startTime: string
  endTime: string
  /** "Available" or "Unavailable". */
  status: string
  /** What takes the time: a booking, or a rule. */
  eventId?: string
  reservationRule?: ReservationRule
  name?: string
  resourceId?: string
}

/** When all places that somebody has chosen are free. The times have no fraction of a second, and end in "Z". */
export interface ReservableTimeSuggestion extends TimeSpan {
  durationInMinutes?: number
  timeZone?: string
  resourceIds: string[]
}

export type ServerReservableTimeSuggestion = Omit<ReservableTimeSuggestion, 'resourceIds'> & { resourceIds?: string[] }
