import { useEffect, useEffectEvent } from 'react'
import { onReservationChange } from '~/data/reservations/bookings/reservation-changes'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { useLoaded } from '~/kit/layout/use-loaded'
import { nameDrawer, readOpened } from './read-place'

/**
 * What a drawer shows of a place: at once what its opener knows, then all of it, and again when somebody has booked
 * something here. `read` answers no `place` for one that is gone.
 */
export function usePlace<Found extends { place?: ReservableResource }>(
  item: { id: string },
  read: () => PromiseLike<Found>,
) {
  const { result: found, hasFailed, reload } = useLoaded(read)
  const readAgain = useEffectEvent(reload)
  useEffect(() => onReservationChange(() => readAgain()), [])
  const place = found?.place ?? readOpened(item)
  const isGone = found !== undefined && !found.place
  return { found, place, isGone, hasFailed, reload, title: nameDrawer(place, isGone, hasFailed) }
}

export type PlaceReading = ReturnType<typeof usePlace>
