import { useEffect, useEffectEvent } from 'react'
import { onReservationChange } from '~/data/reservations/bookings/reservation-changes'
import { getUpcomingReservations } from '~/data/reservations/bookings/upcoming-reservations'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'

const { MapViewClosed } = ConsoleEventEnums.Reservations

/** What the signed-in person has booked next, as it stands now. */
export function useUpcomingReservations(onLoad?: () => void) {
  const loaded = useLoaded(getUpcomingReservations, () => onLoad?.())
  const readAgain = useEffectEvent(loaded.reload)
  useEffect(() => onReservationChange(() => readAgain()), [])
  // People may have booked on the map.
  useEffect(() => browseReservationUIService.subscribe(({ type }) => type === MapViewClosed && readAgain()), [])
  return loaded
}
