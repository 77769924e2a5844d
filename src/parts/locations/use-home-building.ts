import { useEffect, useMemo, useState } from 'react'
import type { HomeBuilding } from '~/data/reservations/home-building'
import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import { latest } from '~/platform/requests/task'

interface Loaded {
  phase: 'loading' | 'failed' | 'ready'
  /** Missing for people without a place of work. */
  home?: HomeBuilding
}

/** A location with what people can book there. Give the component the location's id as its key. */
export function useHomeBuilding(locationId: string | undefined) {
  const [loaded, setLoaded] = useState<Loaded>({ phase: 'loading' })
  const load = useMemo(() => {
    const read = latest(browseReservationUIService.getMyHomeBuilding)
    return () =>
      void read(locationId).then(
        (home) => setLoaded({ phase: 'ready', home }),
        () => setLoaded({ phase: 'failed' }),
      )
  }, [locationId])
  useEffect(() => load(), [load])

  function tryAgain() {
    setLoaded({ phase: 'loading' })
    load()
  }
  return { ...loaded, tryAgain }
}
