import { onComingBack } from '~/platform/browser/coming-back'
import { latest } from '~/platform/requests/task'
import { activeBroadcasts } from './active-broadcasts'

/** In milliseconds. With the time that an answer takes, people hear of a warning within 15 seconds. */
const pause = 14_000

/**
 * Reads them again and again while people see the page, and at once when they come back to it or a push message arrives.
 * Answers how to stop.
 */
export function followActiveBroadcasts(): () => void {
  // One that hangs is given up, or the next would wait with it.
  const readAgain = latest(activeBroadcasts.read)
  // A failure is nobody's concern: the next look follows soon.
  const look = () => void readAgain().catch(() => {})
  look()
  const timer = setInterval(() => document.hidden || look(), pause)
  const stopListening = onComingBack(look)
  return () => {
    clearInterval(timer)
    stopListening()
    readAgain.cancel()
  }
}
