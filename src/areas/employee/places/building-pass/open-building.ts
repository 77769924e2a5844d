import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { featureService } from '~/platform/features/feature-service'
import { routerService } from '~/platform/router/router'
import { findLinkedResource } from '../linked-resource'
import type { PassFilters } from './pass-filters'

/** Shows a building, with a pass for the chosen days. */
export function openBuilding(building: { id: string; timeZone?: string }, { startDate, duration }: PassFilters): void {
  const hasOwnTime = featureService.isFeatureOn(PlatformEnums.Features.ModuleReservationPlacesTimeZone)
  reservationSidebarHelper.openBuildingSidebar(building, {
    startDate,
    endDate: browseReservationUIService.getBuildingDurationEndDate(startDate, duration),
    ...(hasOwnTime && { timeZone: building.timeZone }),
  })
}

/** A link may name a building, or a floor in it. */
export async function openLinkedBuilding(filters: PassFilters): Promise<void> {
  const id = routerService.getParameter('resourceid')
  if (!id) return
  const resource = await findLinkedResource(id)
  const { networkId, currentTimeZone: timeZone } = resource ?? {}
  const isFloor = networkId && resource?.type !== ReservationEnums.ResourceType.Building
  openBuilding(isFloor ? { id: networkId, timeZone } : (resource ?? { id }), filters)
}
