import { useState } from 'react'
import { reservationFiltersHelper } from '~/data/reservations/reservation-filters-helper'
import type { Resource } from '~/data/reservations/resource'
import { useInViewport } from '~/kit/layout/use-in-viewport'
import { ReservationFloorplanViewer } from '~/parts/floor-plan/floor-plan-viewer'
import type { BookingTime } from '~/parts/reservations/form/time/booking-time'
import * as styles from './place-drawer.css'

interface Props {
  place: Pick<Resource, 'id' | 'floorId' | 'networkId' | 'networkName'>
  time: BookingTime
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
