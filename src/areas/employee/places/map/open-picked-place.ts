import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import type { PlaceDrawerOptions } from '~/data/reservations/dialogs/drawer-options'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { bookingSwitches } from '~/data/reservations/settings/booking-switches'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'
import type { ReservablePlace } from '~/parts/floor-plan/place-search'
import type { ViewerFloor } from '~/parts/floor-plan/viewer-floor'
import type { PickedPlanItem } from '~/parts/floor-plan/viewer-host'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isInMobileContainer, isMobileDevice } from '~/platform/session/surroundings'
import { describePick, isReservablePlace } from './picked-place'

/** Tells more about what somebody has tapped on a floor's plan. On a phone people also want to know how to get there. */
export function openPickedPlace(
  item: ReservablePlace | PickedPlanItem,
  floor: ViewerFloor | undefined,
  filters: WorkspaceFilters,
): { result: Promise<unknown> } {
  const { openMobileResourceSidebar, openPoiSidebar, openWorkspaceSidebar } = reservationSidebarHelper
  const place = describePick(item, floor)
  const options = describeSearch(filters, floor)
  const isOnPhone = isMobileDevice() || isInMobileContainer()
  if (bookingSwitches.isWayfindingEnabled() && isOnPhone) return openMobileResourceSidebar(place, options)
  const canBeBooked = isReservablePlace(item) && item.isReservable
  return canBeBooked ? openWorkspaceSidebar(item, options) : openPoiSidebar(place, options)
}

/** The time on show, and the layer. */
export function describeSearch(filters: WorkspaceFilters, floor?: ViewerFloor): PlaceDrawerOptions {
  const { startDate, duration, timeZone } = filters
  const isAllDay = duration === ReservationEnums.Duration.AllDay
  const layerId = floor?.currentLayer?.id
  return { startDate, duration, timeZone, filters, ...(isAllDay && { isAllDay }), ...(layerId && { layerId }) }
}

const { AlwaysHide, Hide } = ReservationEnums.DefaultZoneDisplay

export function areZonesShown(): boolean {
  const display = reservationSettings.getReservationConfiguration()?.visualization?.defaultZoneDisplay
  return display !== AlwaysHide && display !== Hide
}
