import { useEffect, useState } from 'react'
import type { Resource } from '~/data/reservations/places/resource'
import { resourceClient } from '~/data/reservations/places/resource-client'

type Known = { id: string; place?: Resource; hasFailed?: boolean }

/** The place with this id, as soon as it was read. One that people have just chosen is known already: `remember` it. */
export function useKnownPlace(id: string | undefined) {
  const [known, setKnown] = useState<Known>()
  const current = known?.id === id ? known : undefined
  const isMissing = id !== undefined && !current
  useEffect(() => {
    if (!isMissing) return undefined
    const reading = resourceClient.getResource(id)
    reading.then(
      (place) => setKnown(place ? { id, place } : { id, hasFailed: true }),
      () => setKnown({ id, hasFailed: true }),
    )
    return () => reading.cancel()
  }, [id, isMissing])
  return {
    place: current?.place,
    hasFailed: Boolean(current?.hasFailed),
    reload: () => setKnown(undefined),
    remember: (place: Resource) => setKnown({ id: place.id, place }),
  }
}
