import { type RefObject, useEffect } from 'react'

/** A little longer than phones take that tell the page themselves. */
const delay = 650
/** Fingers never rest altogether. In pixels. */
const slack = 10

/** Lets a held finger do what a right click does in this element. Not all phones tell pages about it. */
export function useHeldFinger(container: RefObject<HTMLElement | null>): void {
  useEffect(() => {
    const element = container.current
    if (!element) return undefined
    let timer: ReturnType<typeof setTimeout> | undefined
    let start: Touch | undefined
    let hasOpened = false

    const giveUp = () => clearTimeout(timer)
    const onStart = ({ touches }: TouchEvent) => {
      giveUp()
      hasOpened = false
      start = touches[0]
      if (start && touches.length === 1) timer = setTimeout(open, delay, start)
    }
    const open = ({ target, clientX, clientY }: Touch) => {
      const press = new MouseEvent('contextmenu', { bubbles: true, cancelable: true, clientX, clientY })
      hasOpened = !target.dispatchEvent(press)
    }
    const onMove = ({ touches: [touch] }: TouchEvent) => {
      if (!touch || !start) return
      if (Math.hypot(touch.clientX - start.clientX, touch.clientY - start.clientY) > slack) giveUp()
    }
    const onEnd = (event: TouchEvent) => {
      giveUp()
      // Otherwise what was held is clicked, too.
      if (hasOpened) event.preventDefault()
    }
    const listeners = new AbortController()
    const { signal } = listeners
    element.addEventListener('touchstart', onStart, { signal, passive: true })
    element.addEventListener('touchmove', onMove, { signal, passive: true })
    element.addEventListener('touchend', onEnd, { signal })
    element.addEventListener('touchcancel', giveUp, { signal })
    element.addEventListener('contextmenu', giveUp, { signal })
    return () => {
      giveUp()
      listeners.abort()
    }
  }, [container])
}
