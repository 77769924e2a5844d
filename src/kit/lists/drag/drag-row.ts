import type { PointerEvent } from 'react'
import { findScroller } from '~/kit/layout/find-scroller'
import { createEdgeScroll } from './edge-scroll'

interface Handlers {
  /** The row would land at this index now. */
  onMove: (toIndex: number) => void
  onDrop: () => void
  onCancel: () => void
}

/** Lets a row hang on the pointer that pressed its handle. Rows carry their place in `data-item`. */
export function followPointer(event: PointerEvent<HTMLElement>, index: number, handlers: Handlers): void {
  const handle = event.currentTarget
  const row = handle.closest<HTMLElement>('[data-item]')
  const list = row?.parentElement
  if (!row || !list) return
  const scrollAtEdge = createEdgeScroll(findScroller(list))
  const grabbedAt = event.clientY - row.getBoundingClientRect().top
  let pointer = event.clientY
  let shift = 0
  let frame = requestAnimationFrame(follow)
  handle.setPointerCapture(event.pointerId)
  row.dataset.dragged = ''

  const move = ({ clientY }: globalThis.PointerEvent) => {
    pointer = clientY
  }
  const end = ({ type }: Event) => {
    cancelAnimationFrame(frame)
    handle.removeEventListener('pointermove', move)
    for (const name of endings) handle.removeEventListener(name, end)
    delete row.dataset.dragged
    row.style.translate = ''
    if (type === 'pointerup') handlers.onDrop()
    else handlers.onCancel()
  }
  const endings = ['pointerup', 'pointercancel'] as const
  handle.addEventListener('pointermove', move)
  for (const name of endings) handle.addEventListener(name, end)

  function follow(now: number) {
    if (!row || !list) return
    scrollAtEdge(pointer, now)
    shift += pointer - grabbedAt - row.getBoundingClientRect().top
    row.style.translate = `0 ${shift}px`
    handlers.onMove(indexUnder(pointer, [...list.querySelectorAll<HTMLElement>('[data-item]')], row, index))
    frame = requestAnimationFrame(follow)
  }
}

function indexUnder(y: number, rows: HTMLElement[], dragged: HTMLElement, index: number): number {
  const others = rows.filter((row) => row !== dragged)
  const next = others.find((row) => {
    const { top, height } = row.getBoundingClientRect()
    return y < top + height / 2
  })
  if (!next) return Math.max(index, Number(others.at(-1)?.dataset.item ?? index))
  const nextIndex = Number(next.dataset.item)
  return nextIndex > index ? nextIndex - 1 : nextIndex
}
