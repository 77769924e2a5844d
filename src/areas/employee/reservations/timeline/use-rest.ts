import { useState } from 'react'
import type { TimelineStore } from './timeline-store'

/**
 * Whether a row has its words. One that appears while people scroll has plain bars until it rests: the words of hundreds
 * of bookings take longer than a frame. Call it in an observer; rows with words don't hear of scrolling.
 */
export function useRest(store: TimelineStore): boolean {
  const [hasRested, setHasRested] = useState(false)
  if (hasRested) return true
  if (store.state.isScrolling) return false
  setHasRested(true)
  return true
}
