/*
 * Completes the server's answers about free times, suggestions and broken rules. Places and rules
 * nested in them are handed to resourceMapper, so they look the same here as elsewhere.
 */
import type {
  ConstraintValidationResult,
  RecurrenceAvailability,
  ReservableTimeSuggestion,
  ReservableType,
  ResourceSchedule,
  ServerConstraintValidationResult,
  ServerRecurrenceAvailability,
  ServerReservableTimeSuggestion,
} from './availability'
import { resourceMapper } from './resource-mapper'

/** What can be booked when, and why the rest can't. */
export const availabilityMapper = {
  // A null resource is taken out of the copy and not put back, so readers meet either a mapped
  // place or no key.
  mapRecurrenceAvailability: ({
    resource,
    constraintValidationResult,
    ...sent
  }: ServerRecurrenceAvailability): RecurrenceAvailability => ({
    ...sent,
    ...(resource && { resource: resourceMapper.mapResource(resource) }),
    constraintValidationResult: mapValidation(constraintValidationResult),
  }),
  mapResourceSchedule: (sent: ResourceSchedule): ResourceSchedule => ({ ...sent }),
  mapReservableTimeSuggestion: (sent: ServerReservableTimeSuggestion): ReservableTimeSuggestion => ({
    ...sent,
    resourceIds: sent.resourceIds ?? [],
  }),
  mapReservableType: (sent: Partial<ReservableType>): ReservableType => ({
    type: sent.type ?? '',
    subTypes: sent.subTypes ?? [],
  }),
}

/**
 * Null means that no validation came, which differs from one with an empty error list. An error
 * without a rule keeps only its message.
 */
export const mapValidation = (
  sent: ServerConstraintValidationResult | null | undefined,
): ConstraintValidationResult | null =>
  sent
    ? {
        errors: (sent.errors ?? []).map(({ message, reservationRule }) => ({
          message,
          ...(reservationRule && { reservationRule: resourceMapper.mapReservationRule(reservationRule) }),
        })),
      }
    : null
