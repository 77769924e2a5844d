import { reaction } from 'mobx'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { openMapView } from '~/data/reservations/dialogs/building-map'
import type { Resource } from '~/data/reservations/places/resource'
import { modalService } from '~/platform/dialogs'
import { calendarPluginService } from '../meeting/calendar-plugin-service'
import { paneViews } from '../shell/pane-views'

/** The building's rooms and desks. Back from one of them shows the list again. */
export function openBuildingResourcesModal(building: Resource): void {
  void modalService.ask({ component: 'calendarPluginBuildingModal', size: 'full', resolve: { building } })
}

/** The building's floors, with how places stand when the meeting is. Back from a place shows its floor again. */
export function openBuildingMapView(building: Resource, floorId = findHomeFloor()): void {
  const { meeting } = calendarPluginService.getMeeting()
  const { id, name } = building
  const onPlan = (filters: WorkspaceFilters): WorkspaceFilters => ({
    ...reservationFiltersHelper.updateFiltersToIncludeNonReservable(filters),
    location: { id, name },
    defaultFloorId: floorId,
  })
  if (!meeting.filters) return
  let close = () => {}
  let stopFollowing = () => {}
  const end = () => stopFollowing()
  openMapView(onPlan(meeting.filters), {
    // The calendar settles them.
    disableDate: true,
    disableDuration: true,
    onApiReady(plan) {
      close = plan.close
      stopFollowing = reaction(
        () => meeting.filters,
        (filters) => filters && plan.updateFilters(onPlan(filters)),
      )
    },
    onResourceClick(place) {
      close()
      paneViews.openResource(place.id, () => openBuildingMapView(building, place.floorId))
    },
    // A meeting needs a place of its own there.
    onZoneClick: () => {},
  }).then(end, end)
}

const findHomeFloor = () => userPreferenceHelper.getCurrentUser()?.homeLocation?.floorId
