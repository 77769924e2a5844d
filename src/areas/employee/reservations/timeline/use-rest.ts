import { useEffect, useState } from 'react'

/** In milliseconds. Wheels and fingers pause for moments in between. */
const calm = 100
const rowsInFrame = 2

/**
 * Lets rows wait with their words while people scroll: those of hundreds of bookings take longer than a frame. Once the
 * calendar rests, a few rows get theirs with each frame.
 */
export function createRest() {
  const waiting = new Set<() => void>()
  let isScrolling = false
  let timer: ReturnType<typeof setTimeout> | undefined

  function callSome(): void {
    if (isScrolling) return
    for (const call of [...waiting].slice(0, rowsInFrame)) {
      waiting.delete(call)
      call()
    }
    if (waiting.size > 0) requestAnimationFrame(callSome)
  }

  return {
    isScrolling: () => isScrolling,
    setScrolling(next: boolean): void {
      isScrolling = next
      clearTimeout(timer)
      if (!next) timer = setTimeout(callSome, calm)
    },
    /** Answers how to wait no longer. */
    wait(call: () => void): () => void {
      waiting.add(call)
      return () => waiting.delete(call)
    },
  }
}

type Rest = ReturnType<typeof createRest>

/** Whether a row has its words by now. One that appears while people scroll has plain bars at first. */
export function useRest(rest: Rest): boolean {
  const [hasWords, setHasWords] = useState(() => !rest.isScrolling())
  useEffect(() => (hasWords ? undefined : rest.wait(() => setHasWords(true))), [hasWords, rest])
  return hasWords
}
