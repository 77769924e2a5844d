import { useEffect, useMemo, useState } from 'react'
import type { ReservationEvent } from '~/data/reservations/reservation'
import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import { getUpcomingReservations } from '~/data/reservations/upcoming-reservations'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { latest } from '~/platform/requests/task'

const { Reservations } = ConsoleEventEnums
const changing = new Set<string>([
  Reservations.ReservationCreate,
  Reservations.ReservationUpdate,
  Reservations.ReservationDelete,
  Reservations.EventCancel,
  Reservations.EventDelete,
  // People may have booked on the map.
  Reservations.MapViewClosed,
])

interface Loaded {
  /** Missing before the first answer. */
  events?: ReservationEvent[]
  /** The last load failed. What came before it is still there. */
  hasFailed?: boolean
}

/** What the signed-in person has booked next, read again whenever a booking changes. */
export function useUpcomingReservations() {
  const [loaded, setLoaded] = useState<Loaded>({})
  const load = useMemo(() => {
    const read = latest(getUpcomingReservations)
    return () =>
      void read().then(
        (events) => setLoaded({ events }),
        () => setLoaded(({ events }) => ({ events, hasFailed: true })),
      )
  }, [])

  useEffect(() => {
    load()
    return browseReservationUIService.subscribe(({ type }) => {
      if (changing.has(type)) load()
    })
  }, [load])

  function tryAgain() {
    setLoaded(({ events }) => ({ events }))
    load()
  }
  return { ...loaded, tryAgain }
}
