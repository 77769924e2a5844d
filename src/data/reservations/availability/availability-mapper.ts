/*
 * Copies what the server says about free times and replaces only the parts that need a shape of
 * their own: a place, a validation result, and a missing list.
 */
import { resourceMapper } from '../places/resource-mapper'
import { mapValidation } from '../rules/constraint-validation'
import type {
  RecurrenceAvailability,
  ReservableTimeSuggestion,
  ResourceSchedule,
  ServerRecurrenceAvailability,
  ServerReservableTimeSuggestion,
} from './availability'

/** What can be booked when, and why the rest can't. */
export const availabilityMapper = {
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
  // Without a list from the server, callers get an empty one, so they can loop over it unchecked.
  mapReservableTimeSuggestion: (sent: ServerReservableTimeSuggestion): ReservableTimeSuggestion => ({
    ...sent,
    resourceIds: sent.resourceIds ?? [],
  }),
}
