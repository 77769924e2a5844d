import { useEffect, useEffectEvent } from 'react'
import { type MapsEvent, mapEvents } from '~/data/maps/map-events'

/** Hears what becomes of locations and floors. */
export function useMapEvents(onEvent: (event: MapsEvent) => void): void {
  const hear = useEffectEvent(onEvent)
  useEffect(() => mapEvents.subscribe((event) => hear(event)), [])
}
