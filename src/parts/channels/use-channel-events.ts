import { useEffect, useEffectEvent } from 'react'
import { channelEvents, type ChannelEvent } from '~/data/channels/channel-events'

/** Hears of all that has happened at once, however many channels have changed together. */
export function useChannelEvents(onEvents: (events: readonly ChannelEvent[]) => void): void {
  const report = useEffectEvent(onEvents)
  useEffect(() => {
    let events: ChannelEvent[] = []
    return channelEvents.subscribe((event) => {
      events.push(event)
      if (events.length > 1) return
      queueMicrotask(() => {
        const heard = events
        events = []
        report(heard)
      })
    })
  }, [])
}
