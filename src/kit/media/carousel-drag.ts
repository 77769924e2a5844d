import { useRef, type DragEvent, type MouseEvent, type PointerEvent } from 'react'

interface Options {
  touch: boolean
  mouse: boolean
  onStart?: (element: HTMLElement) => void
  /** Pixels from where it began: more than 0 to the right. */
  onMove: (distance: number, element: HTMLElement) => void
  onEnd: (distance: number, element: HTMLElement) => void
}

/** So far a finger may slip in a tap. */
const slip = 8

/**
 * Lets people drag an element to the side: <div {...useSideDrag({ … })}>. Letting go isn't a tap, so the link on which
 * they began stays closed. For touch, the element needs `touch-action: pan-y`.
 */
export function useSideDrag({ touch, mouse, onStart, onMove, onEnd }: Options) {
  const start = useRef<number>(undefined)
  const isDragging = useRef(false)

  const end = ({ clientX, type, currentTarget }: PointerEvent<HTMLElement>) => {
    const from = start.current
    start.current = undefined
    if (!isDragging.current || from === undefined) return
    // The browser cancels what turns out to be scrolling.
    onEnd(type === 'pointercancel' ? 0 : clientX - from, currentTarget)
    // The click comes first.
    setTimeout(() => (isDragging.current = false))
  }

  return {
    onPointerDown(event: PointerEvent) {
      const isOn = event.pointerType === 'mouse' ? mouse : touch
      if (!isOn || !event.isPrimary || event.button !== 0) return
      start.current = event.clientX
      // Not what is around it.
      event.stopPropagation()
    },
    onPointerMove(event: PointerEvent<HTMLElement>) {
      if (start.current === undefined) return
      // The button was let go outside the window.
      if (event.buttons === 0) return end(event)
      const distance = event.clientX - start.current
      if (!isDragging.current && Math.abs(distance) < slip) return
      if (!isDragging.current) {
        isDragging.current = true
        event.currentTarget.setPointerCapture(event.pointerId)
        onStart?.(event.currentTarget)
      }
      onMove(distance, event.currentTarget)
    },
    onPointerUp: end,
    onPointerCancel: end,
    onClickCapture(event: MouseEvent) {
      if (!isDragging.current) return
      event.preventDefault()
      event.stopPropagation()
    },
    /** Browsers would carry the link or the picture away. */
    onDragStart: (event: DragEvent) => event.preventDefault(),
  }
}
