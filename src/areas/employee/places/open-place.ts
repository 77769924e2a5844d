import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { describeSearch } from './map/open-picked-place'

/** Shows a place from a list, to be booked for the time of the filters. */
export function openPlace(place: ReservableResource, filters: WorkspaceFilters): void {
  const { openPoiSidebar, openWorkspaceSidebar, openZoneSidebar } = reservationSidebarHelper
  const options = describeSearch(filters)
  if (!place.isReservable) openPoiSidebar(place, options)
  else if (place.type === RAZEnums.NetworkType.Zone) openZoneSidebar(place, options)
  else openWorkspaceSidebar(place, options)
}
