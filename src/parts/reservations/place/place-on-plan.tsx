import { useState } from 'react'
import { reservationFiltersHelper } from '~/data/reservations/reservation-filters-helper'
import type { Resource } from '~/data/reservations/resource'
import type { WorkspaceFilters } from '~/data/reservations/workspace-filters'
import { useInViewport } from '~/kit/layout/use-in-viewport'
import { ReservationFloorplanViewer } from '~/parts/floor-plan/floor-plan-viewer'
import * as styles from './place-details.css'

interface Props {
  place: Pick<Resource, 'id' | 'floorId' | 'networkId' | 'networkName'>
  time: Pick<WorkspaceFilters, 'startDate' | 'endDate' | 'timeZone' | 'duration'>
}

/** Where a place lies on its floor. The plan loads when it comes into sight. */
export function PlaceOnPlan({ place: { id, floorId, networkId, networkName }, time }: Props) {
  const { ref, isInViewport } = useInViewport()
  const [hasBeenSeen, setHasBeenSeen] = useState(false)
  if (isInViewport && !hasBeenSeen) setHasBeenSeen(true)
  if (!floorId || !networkId) return null
  const { startDate, endDate, timeZone, duration } = time
  return (
    <div ref={ref} className={styles.plan}>
      {hasBeenSeen && (
        <ReservationFloorplanViewer
          options={{ isStill: true, framedId: id, showLegend: false }}
          onApiReady={(viewer) => {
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
            }
            viewer.load(filters).catch((failure: unknown) => console.error('Failed to load the floor plan', failure))
          }}
        />
      )}
    </div>
  )
}
