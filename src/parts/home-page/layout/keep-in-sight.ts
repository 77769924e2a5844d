import { findScroller } from '~/kit/layout/find-scroller'

/** Room above and below what stays in sight, in pixels. */
const margin = 24

/**
 * Keeps the end of a column in sight while longer columns beside it scroll on: its top, or its lower end when it is
 * higher than the screen. Answers how to stop.
 */
export function keepInSight(element: HTMLElement): () => void {
  const scroller = findScroller(element)
  const place = () => {
    const room = scroller instanceof Window ? scroller.innerHeight : scroller.clientHeight
    Object.assign(element.style, { position: 'sticky', top: `${topFor(element.offsetHeight, room)}px` })
  }
  const observer = new ResizeObserver(place)
  observer.observe(element)
  if (scroller instanceof Window) scroller.addEventListener('resize', place)
  else observer.observe(scroller)

  return () => {
    observer.disconnect()
    window.removeEventListener('resize', place)
    Object.assign(element.style, { position: '', top: '' })
  }
}

/** How far from the top of the scrolled area it stops. */
export const topFor = (height: number, room: number): number => (height > room ? room - height - margin : margin)
