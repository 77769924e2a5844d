import type { ReservationEvent, ServerReservationEvent } from '../bookings/reservation'
import type { Resource, ServerResource } from '../places/resource'
import type {
  ConstraintError,
  ConstraintValidationResult,
  ServerConstraintValidationResult,
} from '../rules/constraint-validation'
import type { TimeSpan } from './availability'

/** A place, read for a time that somebody asked about. */
export interface ReservableResource extends Omit<Resource, '_dtoType'>, StatusDetails {
  _dtoType: 'reservationReservableResource'
  /** The bookings around that time. */
  events: ReservationEvent[]
  constraintValidationResult: ConstraintValidationResult | null
  /** Written by the checks before somebody books. */
  isAvailable?: boolean
  constraintErrors?: ConstraintError[]
}

export interface ServerReservableResource extends ServerResource, StatusDetails {
  events?: ServerReservationEvent[]
  constraintValidationResult?: ServerConstraintValidationResult | null
  /** The conflicts by another name. They go before those by the other. */
  conflictSchedules?: TimeSpan[]
}

interface StatusDetails {
  /** How it stands at that time. See `ResourceStatus`. */
  reservableStatus?: string
  /** The times of a series that are taken. */
  conflicts?: TimeSpan[]
}

/** A place with the next time at which it is free. */
export interface ReservableResourceSuggestion extends ReservableResource, Partial<TimeSpan> {}

export interface ServerReservableResourceSuggestion extends ServerReservableResource {
  nextAvailableStartAt?: string
  nextAvailableEndAt?: string
}
