import { browseReservationUIService } from './reservation-ui-service'

/** Where people look for something to book: a pass for the day, or else a place. */
export function getPlacesState(): 'browse.places.buildingpass' | 'browse.places.workspaces' {
  const { isBuildingReservationEnabled } =
    browseReservationUIService.getReservationConfiguration()?.resourceReservationConfiguration ?? {}
  return isBuildingReservationEnabled ? 'browse.places.buildingpass' : 'browse.places.workspaces'
}
