import { type RefObject, useEffect, useEffectEvent, useState } from 'react'

/** So long a finger rests until the picker opens. */
const holdingTime = 500
/** A finger that has moved further scrolls. */
const slack = 10

interface Holding {
  /** What is held. */
  button: RefObject<HTMLElement | null>
  picker: RefObject<HTMLElement | null>
  onOpen(): void
  /** The finger left the glass, on a reaction or beside them. */
  onRelease(reaction: string | undefined): void
}

/** Choosing with one touch: hold the button, move to a reaction, let go. Answers the reaction under the finger. */
export function useReactionPickerTouch({ button, picker, onOpen, onRelease }: Holding): string | undefined {
  const [hovered, setHovered] = useState<string>()
  const open = useEffectEvent(() => onOpen())
  const release = useEffectEvent((reaction?: string) => onRelease(reaction))

  useEffect(() => {
    const element = button.current
    if (!element) return
    let start: Touch | undefined
    let isHeld = false
    let current: string | undefined
    let timer = 0

    const point = (reaction: string | undefined) => {
      if (reaction === current) return
      current = reaction
      setHovered(reaction)
      vibrate(10)
    }
    const end = (reaction?: string) => {
      clearTimeout(timer)
      start = undefined
      if (!isHeld) return
      isHeld = false
      current = undefined
      setHovered(undefined)
      release(reaction)
    }

    const onStart = ({ touches }: TouchEvent) => {
      end()
      if (touches.length !== 1) return
      start = touches[0]
      timer = window.setTimeout(() => {
        isHeld = true
        vibrate(50)
        open()
      }, holdingTime)
    }
    const onMove = (event: TouchEvent) => {
      const touch = event.touches[0]
      if (!touch || !start) return
      if (isHeld) {
        // The page stays where it is.
        event.preventDefault()
        point(reactionAt(touch, picker.current))
      } else if (Math.hypot(touch.clientX - start.clientX, touch.clientY - start.clientY) > slack) end()
    }
    const onEnd = (event: TouchEvent) => {
      // Otherwise the browser clicks, which would like the post.
      if (isHeld) event.preventDefault()
      end(current)
    }
    // Some phones open a menu for what is held, and then take the touch away.
    const onMenu = (event: Event) => start && event.preventDefault()
    const onCancel = () => end()

    const listening = new AbortController()
    const options = { signal: listening.signal, passive: false }
    element.addEventListener('touchstart', onStart, { ...options, passive: true })
    element.addEventListener('touchmove', onMove, options)
    element.addEventListener('touchend', onEnd, options)
    element.addEventListener('touchcancel', onCancel, options)
    element.addEventListener('contextmenu', onMenu, options)
    return () => {
      clearTimeout(timer)
      listening.abort()
    }
  }, [button, picker])

  return hovered
}

function reactionAt({ clientX, clientY }: Touch, picker: HTMLElement | null): string | undefined {
  const option = document.elementFromPoint(clientX, clientY)?.closest<HTMLElement>('[data-reaction]')
  return option && picker?.contains(option) ? option.dataset.reaction : undefined
}

/** Browsers complain about pages that do so before anybody has touched them. */
function vibrate(duration: number): void {
  if (navigator.userActivation?.hasBeenActive) navigator.vibrate?.(duration)
}
