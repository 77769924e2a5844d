import { useEffect, useState } from 'react'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import type { Resource } from '~/data/reservations/places/resource'
import { useInViewport } from '~/kit/layout/use-in-viewport'
import { ReservationFloorplanViewer } from '~/parts/floor-plan/floor-plan-viewer'
import type { ViewerApi } from '~/parts/floor-plan/viewer-api'
import { isMissingOn } from '~/parts/floor-plan/viewer-floor'
import * as styles from './place-details.css'

interface Props {
  place: Pick<Resource, 'id' | 'floorId' | 'networkId' | 'networkName'>
  /** Whoever changes a booking leaves it out. */
  time: Pick<
    WorkspaceFilters,
    'startDate' | 'endDate' | 'timeZone' | 'duration' | 'excludeEventId' | 'excludeReservationId'
  >
}

/**
 * Where a place lies on its floor, and how it stands then. The plan loads when it comes into sight. Without the place on it,
 * there is none.
 */
export function PlaceOnPlan({ place: { id, floorId, networkId, networkName }, time }: Props) {
  const { ref, isInViewport } = useInViewport()
  const [hasBeenSeen, setHasBeenSeen] = useState(false)
  if (isInViewport && !hasBeenSeen) setHasBeenSeen(true)
  const [viewer, setViewer] = useState<ViewerApi>()
  const [isOnNoPlan, setIsOnNoPlan] = useState(false)
  useEffect(() => {
    if (!viewer || !floorId || !networkId) return
    const { startDate, endDate, timeZone, duration, excludeEventId, excludeReservationId } = time
    const filters = {
      ...reservationFiltersHelper.updateFiltersToIncludeNonReservable(
        reservationFiltersHelper.getDefaultWorkspaceFilters(),
      ),
      location: { id: networkId, name: networkName },
      defaultFloorId: floorId,
      startDate,
      endDate,
      timeZone,
      duration,
      excludeEventId,
      excludeReservationId,
    }
    viewer.load(filters).catch((failure: unknown) => console.error('Failed to load the floor plan', failure))
  }, [viewer, floorId, networkId, networkName, time])

  if (!floorId || !networkId || isOnNoPlan) return null
  return (
    <div ref={ref} className={styles.plan}>
      {hasBeenSeen && (
        <ReservationFloorplanViewer
          options={{ isStill: true, framedId: id, showLegend: false }}
          onApiReady={setViewer}
          onFloorSelect={(floor) => setIsOnNoPlan(isMissingOn(floor, id))}
        />
      )}
    </div>
  )
}
