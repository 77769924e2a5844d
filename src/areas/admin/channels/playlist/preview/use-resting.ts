import { useEffect, useRef, useState } from 'react'

/** Milliseconds after which people who don't move only want to look. */
const calm = 3000

/** Whether people have left a place alone for a while. Tell of each of their moves with `stir`. */
export function useResting() {
  const [isResting, setIsResting] = useState(false)
  const timer = useRef(0)
  useEffect(() => () => clearTimeout(timer.current), [])
  return {
    isResting,
    stir: () => {
      clearTimeout(timer.current)
      timer.current = window.setTimeout(() => setIsResting(true), calm)
      setIsResting(false)
    },
  }
}
