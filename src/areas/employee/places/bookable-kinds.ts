import { useEffect } from 'react'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { getPlacesState, readBookableKinds } from '~/data/reservations/settings/places-state'
import { routerService } from '~/platform/router/router'

/** Leads people on from a page whose places can't be booked, also when that turns out later. Needs an `observer`. */
export function useHandOver(page: 'workspaces' | 'buildingpass'): void {
  const { buildingEnabled, workspaceEnabled } = readBookableKinds()
  const isElsewhere =
    page === 'workspaces' ? buildingEnabled && !workspaceEnabled : workspaceEnabled && !buildingEnabled
  useEffect(() => {
    if (!isElsewhere) return
    const other = page === 'workspaces' ? 'browse.places.buildingpass' : 'browse.places.workspaces'
    routerService.makeWayFor({ state: other })
  }, [isElsewhere, page])
}

/** Reads what has been settled, unless somebody has before. */
export async function awaitConfiguration(): Promise<void> {
  const { getReservationConfiguration, refreshReservationConfiguration } = browseReservationUIService
  if (!getReservationConfiguration()) await refreshReservationConfiguration()
}

export async function findFirstPage() {
  await awaitConfiguration()
  return getPlacesState()
}
