import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import type { ConstraintError } from '~/data/reservations/rules/constraint-validation'
import { bookingSwitches } from '~/data/reservations/settings/booking-switches'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { Task } from '~/platform/requests/task'
import { visitClient } from './visit-client'

export interface VisitAvailabilityFilter {
  /** A room, a space, or a building. */
  resourceId: string
  /** Instants. */
  startDate: Date
  endDate: Date
  isAllDay?: boolean
  timeZone?: string
  /** The visit that is being changed, which doesn't stand in its own way. */
  excludeEventId?: string
}

export interface VisitAvailability {
  isAvailable: boolean
  resource: ReservableResource | null
  /** See `ResourceStatus`. */
  reservableStatus: string
  constraintErrors: ConstraintError[]
}

const { Available, Unavailable } = ReservationEnums.ResourceStatus

/** Whether visitors can be invited to a place at a time. */
export function checkEventAvailability(filter: VisitAvailabilityFilter): Task<VisitAvailability> {
  const { resourceId, startDate, endDate, isAllDay, timeZone, excludeEventId } = filter
  const statuses = ['available', 'unavailable', 'checkin']
  if (bookingSwitches.isApprovalEnabled()) statuses.push('pendingApproval')
  const filters = [
    { key: 'ResourceIds', value: resourceId },
    { key: 'StartAt', value: startDate },
    { key: 'EndAt', value: endDate },
    { key: 'includesourceobject', value: true },
    { key: 'reservablestatus', value: statuses.join() },
    ...(isAllDay ? [{ key: 'IsAllDayEvent', value: true }] : []),
    ...(timeZone ? [{ key: 'timezone', value: timeZone }] : []),
    ...(excludeEventId ? [{ key: 'excludeeventid', value: excludeEventId }] : []),
  ]
  return visitClient.getReservableResources({ limit: 1, filters }).map(({ items: [resource] }) => ({
    isAvailable: resource?.reservableStatus === Available,
    resource: resource ?? null,
    reservableStatus: resource?.reservableStatus ?? Unavailable,
    constraintErrors: resource?.constraintValidationResult?.errors ?? [],
  }))
}
