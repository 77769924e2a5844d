import type { ReservableResource } from '~/data/reservations/reservable-resource'
import { reservationSidebarHelper } from '~/data/reservations/reservation-sidebar-helper'
import type { WorkspaceFilters } from '~/data/reservations/workspace-filters'
import { ReservationEnums } from '~/platform/enums/reservation-enums'

/** Shows a place, to be booked for the time of the filters. */
export function openPlace(place: ReservableResource, filters: WorkspaceFilters) {
  if (!reservationSidebarHelper.hasSidebar()) return undefined
  const { startDate, duration, timeZone } = filters
  const isAllDay = duration === ReservationEnums.Duration.AllDay
  return reservationSidebarHelper.openWorkspaceSidebar(place, {
    startDate,
    duration,
    timeZone,
    filters,
    ...(isAllDay && { isAllDay }),
  })
}
