import type { ReservableResource } from '~/data/reservations/reservable-resource'
import { reservationSidebarHelper } from '~/data/reservations/reservation-sidebar-helper'
import type { WorkspaceFilters } from '~/data/reservations/workspace-filters'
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
