import { type PointerEvent, type RefObject, useRef } from 'react'

/** Lets people pull a sheet down by its grip. Far or fast enough, and `onAway` is asked to close it. */
export function usePullDown(sheet: RefObject<HTMLElement | null>, onAway: () => void) {
  const start = useRef<{ y: number; time: number } | undefined>(undefined)

  const move = (distance: number) => {
    sheet.current?.style.setProperty('--dragged', `${Math.max(distance, 0)}px`)
  }

  const end = (event: PointerEvent, mayClose: boolean) => {
    const element = sheet.current
    if (!start.current || !element) return
    const distance = event.clientY - start.current.y
    const speed = distance / Math.max(event.timeStamp - start.current.time, 1)
    start.current = undefined
    element.style.removeProperty('transition')
    // Back up, unless it closes: then it goes on from here.
    element.style.removeProperty('--dragged')
    if (mayClose && (distance > element.offsetHeight / 3 || speed > 0.5)) onAway()
  }

  return {
    onPointerDown(event: PointerEvent) {
      event.currentTarget.setPointerCapture(event.pointerId)
      start.current = { y: event.clientY, time: event.timeStamp }
      sheet.current?.style.setProperty('transition', 'none')
    },
    onPointerMove(event: PointerEvent) {
      if (start.current) move(event.clientY - start.current.y)
    },
    onPointerUp: (event: PointerEvent) => end(event, true),
    onPointerCancel: (event: PointerEvent) => end(event, false),
  }
}
