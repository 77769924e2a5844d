import { DTOType } from '~/platform/enums/dto-type'
import { eventMapper } from '../bookings/event-mapper'
import { mapPlace } from '../places/resource-mapper'
import { mapValidation } from '../rules/constraint-validation'
import type {
  ReservableResource,
  ReservableResourceSuggestion,
  ServerReservableResource,
  ServerReservableResourceSuggestion,
} from './reservable-resource'

export const reservableResourceMapper = {
  mapReservableResource(sent: ServerReservableResource): ReservableResource {
    const { events, constraintValidationResult, conflictSchedules, conflicts, ...place } = sent
    const taken = conflictSchedules?.length ? conflictSchedules : conflicts
    return {
      ...mapPlace(place),
      _dtoType: DTOType.Reservation.ReservableResource,
      events: (events ?? []).map(eventMapper.mapEvent),
      constraintValidationResult: mapValidation(constraintValidationResult),
      ...(taken && { conflicts: taken }),
    }
  },

  mapReservableResourceSuggestion: ({
    nextAvailableStartAt: startAt,
    nextAvailableEndAt: endAt,
    ...sent
  }: ServerReservableResourceSuggestion): ReservableResourceSuggestion => ({
    ...reservableResourceMapper.mapReservableResource(sent),
    startAt,
    endAt,
  }),
}
