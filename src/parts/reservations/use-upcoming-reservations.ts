import { useEffect, useEffectEvent } from 'react'
import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import { getUpcomingReservations } from '~/data/reservations/upcoming-reservations'
import { useLoaded } from '~/kit/layout/use-loaded'
import { onComingBack } from '~/platform/browser/coming-back'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'

const { Reservations } = ConsoleEventEnums
const changing = new Set<string>([
  Reservations.ReservationCreate,
  Reservations.ReservationUpdate,
  Reservations.ReservationDelete,
  Reservations.EventCancel,
  Reservations.EventDelete,
  Reservations.EventRemoveAttendance,
  // People may have booked on the map.
  Reservations.MapViewClosed,
])

/** What the signed-in person has booked next. */
export const useUpcomingReservations = (onLoad?: () => void) => useReservations(getUpcomingReservations, onLoad)

/** Whatever shows bookings, read again whenever one changes, and when people come back: it may be time to check in. */
export function useReservations<Result>(load: () => PromiseLike<Result>, onLoad?: () => void) {
  const loaded = useLoaded(load, () => onLoad?.())
  const follow = useEffectEvent((type: string) => {
    if (changing.has(type)) loaded.reload()
  })
  useEffect(() => browseReservationUIService.subscribe(({ type }) => follow(type)), [])
  const readAgain = useEffectEvent(loaded.reload)
  useEffect(() => onComingBack(() => readAgain()), [])
  return loaded
}
