import { reservationSettings } from './reservation-settings'

/** Where people look for something to book: a pass for the day, or else a place. */
export function getPlacesState(): 'browse.places.buildingpass' | 'browse.places.workspaces' {
  const { isBuildingReservationEnabled } =
    reservationSettings.getReservationConfiguration()?.resourceReservationConfiguration ?? {}
  return isBuildingReservationEnabled ? 'browse.places.buildingpass' : 'browse.places.workspaces'
}

/** What the organisation lets people book. Until it has said so, rooms and desks. */
export function readBookableKinds() {
  const { isBuildingReservationEnabled: buildingEnabled, isWorkspaceReservationEnabled: workspaceEnabled } =
    reservationSettings.getReservationConfiguration()?.resourceReservationConfiguration ?? {}
  return { buildingEnabled: buildingEnabled ?? false, workspaceEnabled: workspaceEnabled ?? !buildingEnabled }
}

/** Where people find a desk, or a pass where there are only those. */
export const getDesksState = () =>
  readBookableKinds().workspaceEnabled ? 'browse.places.workspaces' : 'browse.places.buildingpass'
