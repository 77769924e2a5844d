import { DTOType } from '~/platform/enums/dto-type'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { largestPage } from '~/platform/requests/criteria'
import type { Task } from '~/platform/requests/task'
import { isReservationReservableRecurrencePostAvailable } from '~/platform/session/platform-version'
import type { ConstraintError } from '../rules/constraint-validation'
import type { RecurrenceAvailability } from './availability'
import { availabilityClient } from './availability-client'
import type { ReservableQuery } from './availability-query'
import { canSkipTaken } from './place-availability'
import type { ReservableResource } from './reservable-resource'

const { Duration, RecurrenceAvailability: Occurrence, ResourceStatus } = ReservationEnums

/** A place with what the check has found. */
interface CheckedResource extends ReservableResource {
  isAvailable: boolean
  constraintErrors: ConstraintError[]
}

interface ResourcesAvailability {
  availableCount: number
  /** What isn't among them can't be booked, or isn't there any more. */
  resources: CheckedResource[]
}

/** Checks before somebody books several places at once. They take the body of a search for places. */
export const placesAvailability = {
  /** Once, or every time of a series. */
  checkResourcesAvailability(request: ReservableQuery): Task<ResourcesAvailability> {
    const searching = placesAvailability.checkResourcesDateTimeAvailability(request)
    // Newer servers judge the whole series in the search.
    if (!request.recurrence || isReservationReservableRecurrencePostAvailable()) return searching
    return searching.map((first) =>
      first.availableCount > 0 ? placesAvailability.checkResourcesRecurrenceAvailability(request) : first,
    )
  },

  checkResourcesDateTimeAvailability: (request: ReservableQuery): Task<ResourcesAvailability> =>
    availabilityClient.getReservableResourcesPost({ limit: largestPage, ...withTimes(request) }).map(({ items }) =>
      count(
        items.map((place) => ({
          ...place,
          isAvailable: place.reservableStatus === ResourceStatus.Available,
          constraintErrors: place.constraintValidationResult?.errors ?? [],
        })),
      ),
    ),

  checkResourcesRecurrenceAvailability(request: ReservableQuery): Task<ResourcesAvailability> {
    const { recurrence, startAt, endAt, ...query } = withTimes(request)
    return availabilityClient
      .checkResourcesRecurrenceAvailability({
        ...query,
        start: 0,
        // All places share it.
        limit: Math.min(365 * (request.resourceIds?.length || 1), largestPage),
        ...(startAt && { eventStartAt: startAt }),
        ...(endAt && { eventEndAt: endAt }),
        includeImplicitEvent: true,
        pattern: recurrence?.pattern ?? null,
        range: recurrence?.range ?? null,
      })
      .map(({ items }) => {
        const ids = new Set(items.map(({ resource }) => resource?.id))
        return count([...ids].flatMap((id) => judge(items.filter(({ resource }) => resource?.id === id))))
      })
  },
}

/** Office hours end when the place closes. */
function withTimes(request: ReservableQuery): ReservableQuery {
  if (request.duration !== Duration.OfficeHours) return request
  const { endAt: _, ...query } = request
  return { ...query, isOfficeHourEvent: true }
}

const count = (resources: CheckedResource[]): ResourcesAvailability => ({
  availableCount: resources.filter(({ isAvailable }) => isAvailable).length,
  resources,
})

/** One place by all times of the series. */
function judge(times: RecurrenceAvailability[]): CheckedResource[] {
  const [first] = times
  if (!first?.resource) return []
  const isAgainstRule = ({ status }: RecurrenceAvailability) => status === Occurrence.InvalidRule
  const conflicts = times.filter(({ status }) => status === Occurrence.Conflict)
  const reservableStatus = statusOf(first, times.some(isAgainstRule), conflicts.length > 0)
  return [
    {
      ...first.resource,
      _dtoType: DTOType.Reservation.ReservableResource,
      events: [],
      constraintValidationResult: null,
      constraintErrors: times
        .filter(isAgainstRule)
        .flatMap(({ constraintValidationResult }) => constraintValidationResult?.errors ?? []),
      conflicts,
      reservableStatus,
      isAvailable: reservableStatus === ResourceStatus.Available,
    },
  ]
}

function statusOf(first: RecurrenceAvailability, isAgainstRule: boolean, isTaken: boolean): string {
  if (isAgainstRule) return ResourceStatus.Unavailable
  if (!isTaken) return first.status
  return canSkipTaken() ? ResourceStatus.Available : ResourceStatus.Conflict
}
