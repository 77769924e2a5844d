import { type PointerEvent, useEffect, useEffectEvent, useRef } from 'react'

const restingTime = 300

interface Resting {
  onRest(): void
  /** The pointer has been away for as long. On its way to what has opened, it may cross a gap. */
  onLeave(): void
}

/** For what opens while a mouse rests on an element: spread `handlers` onto it. */
export function useRestingPointer({ onRest, onLeave }: Resting) {
  const timer = useRef(0)
  const cancel = () => clearTimeout(timer.current)
  const end = useEffectEvent(cancel)
  useEffect(() => () => end(), [])

  const later = (action: () => void) => (event: PointerEvent) => {
    if (event.pointerType !== 'mouse') return
    cancel()
    timer.current = window.setTimeout(action, restingTime)
  }
  return { cancel, handlers: { onPointerEnter: later(onRest), onPointerLeave: later(onLeave) } }
}
