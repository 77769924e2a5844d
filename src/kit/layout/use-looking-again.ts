import { useEffect, useEffectEvent } from 'react'

/** Some things change without anybody telling, such as whether a display is on. So pages look again as long as people see them. */
export function useLookingAgain(look: () => void, seconds = 10): void {
  const lookAgain = useEffectEvent(() => {
    if (document.visibilityState === 'visible') look()
  })
  useEffect(() => {
    const timer = setInterval(() => lookAgain(), seconds * 1000)
    return () => clearInterval(timer)
  }, [seconds])
}
