import type { ReservableResource } from '~/data/reservations/reservable-resource'
import { reservationSettings } from '~/data/reservations/reservation-settings'
import type { Resource } from '~/data/reservations/resource'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { calendarPluginService } from '../meeting/calendar-plugin-service'
import { paneViews } from './pane-views'

/** Puts a place into the meeting, instead of the one on show, and goes on to who comes. */
export function choosePlace(place: Resource | ReservableResource): void {
  void calendarPluginService.getMeeting().setSelectedResource(place)
  if (readKindsForMeetings()?.workspaces) paneViews.open({ name: 'people' })
}

/** What people can put into a meeting. Nothing until the organisation's settings have arrived. */
export function readKindsForMeetings(): { workspaces: boolean; buildings: boolean } | undefined {
  const kinds = reservationSettings.getReservationConfiguration()?.resourceReservationConfiguration
  return (
    kinds && {
      workspaces: Boolean(kinds.isWorkspaceReservationEnabled),
      buildings: Boolean(kinds.isBuildingReservationEnabled) && permissionHelper.canAccessEaVisitors(),
    }
  )
}
