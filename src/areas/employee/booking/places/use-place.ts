import { useEffect, useEffectEvent } from 'react'
import { onReservationChange } from '~/data/reservations/reservation-changes'
import { useLoaded } from '~/kit/layout/use-loaded'

/** Reads a place, and again when somebody has booked something here. */
export function usePlace<Place>(load: () => PromiseLike<Place>) {
  const place = useLoaded(load)
  const reload = useEffectEvent(place.reload)
  useEffect(() => onReservationChange(() => reload()), [])
  return place
}
