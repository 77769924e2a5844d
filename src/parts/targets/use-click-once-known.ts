import { useEffect, useEffectEvent, useRef, useState } from 'react'

/**
 * For the button beside a field of tags. The click on it is also the one that leaves the field, and what stands there is
 * only then looked up: `act` waits for that, and is left out when not everything `isKnown` afterwards.
 */
export function useClickOnceKnown(act: () => void, isKnown: boolean) {
  const [isPending, setIsPending] = useState(false)
  /** The same at this moment: something may be looked up before the click has been drawn. */
  const pending = useRef(false)
  const [isWanted, setIsWanted] = useState(false)
  const hasClicked = useRef(false)
  // What was found out about the field is drawn by now.
  const goOn = useEffectEvent(() => {
    if (hasClicked.current && isKnown) act()
    hasClicked.current = false
  })
  useEffect(() => {
    if (!isPending) goOn()
  }, [isPending])
  return {
    isPending,
    /** Somebody has clicked, and the field is still looking something up. */
    isWanted,
    click() {
      if (!pending.current) return act()
      hasClicked.current = true
      setIsWanted(true)
    },
    /** For the field. */
    hearPending(isNowPending: boolean): void {
      pending.current = isNowPending
      setIsPending(isNowPending)
      if (!isNowPending) setIsWanted(false)
    },
  }
}
