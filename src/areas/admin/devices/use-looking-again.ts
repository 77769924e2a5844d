import { useEffect, useEffectEvent } from 'react'

/** Milliseconds between two looks. */
const often = 10_000

/** Nobody tells when a display goes on or off, so pages look again as long as people see them. */
export function useLookingAgain(look: () => void): void {
  const lookAgain = useEffectEvent(() => {
    if (document.visibilityState === 'visible') look()
  })
  useEffect(() => {
    const timer = setInterval(() => lookAgain(), often)
    return () => clearInterval(timer)
  }, [])
}
