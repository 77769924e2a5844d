import { isDialogRegistered, modalService } from '~/platform/dialogs'
import { reservationFiltersHelper } from './reservation-filters-helper'
import type { WorkspaceFilters } from './workspace-filters'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** The floor plans of a building, over the whole screen. */
    reservationPlacesMapViewModal: { resolve: { filters: WorkspaceFilters }; result: unknown }
  }
}

/** Whether there are maps to open. Without them, nothing that would open one is offered. */
export const hasBuildingMap = (): boolean => isDialogRegistered('reservationPlacesMapViewModal')

/** Shows a building's floors with all their places, also those that nobody can book. */
export function openBuildingMap(location: WorkspaceFilters['location'], defaultFloorId?: string): void {
  const filters = reservationFiltersHelper.updateFiltersToIncludeNonReservable(
    reservationFiltersHelper.getDefaultWorkspaceFilters(),
  )
  modalService.open({
    component: 'reservationPlacesMapViewModal',
    windowClass: 'modal-fullscreen',
    size: 'reservation-places-map-view',
    resolve: { filters: { ...filters, location, defaultFloorId } },
  })
}
