import { useSyncExternalStore } from 'react'

/** Draws a component anew each minute, and when people come back to the page: what it offers may have passed. */
export const useCurrentMinute = (): number => useSyncExternalStore(watchClock, readMinute)

const aMinute = 60_000
const readMinute = () => Math.floor(Date.now() / aMinute)

function watchClock(onTick: () => void) {
  const timer = setInterval(onTick, aMinute / 4)
  document.addEventListener('visibilitychange', onTick)
  return () => {
    clearInterval(timer)
    document.removeEventListener('visibilitychange', onTick)
  }
}
