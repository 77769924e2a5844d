import { useEffect, useState } from 'react'

/** So long the pointer rests on something before its card opens; on its way across the page it opens none. */
const restingTime = 300

/** Whether a card is open now, and how to close it while the pointer is still there. */
export function useOpenAfterRest(isPointerThere: boolean) {
  const [isOpen, setOpen] = useState(false)
  useEffect(() => {
    if (!isPointerThere) return
    const timer = setTimeout(() => setOpen(true), restingTime)
    return () => {
      clearTimeout(timer)
      setOpen(false)
    }
  }, [isPointerThere])
  return [isOpen && isPointerThere, () => setOpen(false)] as const
}
