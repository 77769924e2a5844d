/** So near to the edge of what scrolls, it scrolls by itself. */
const edge = 72
const fastest = 18

/** How far a list scrolls in this frame because somebody drags something to its upper or lower edge. In pixels. */
export function scrollSpeed(y: number, scroller: HTMLElement | Window): number {
  const { top, bottom } =
    scroller instanceof Element ? scroller.getBoundingClientRect() : { top: 0, bottom: scroller.innerHeight }
  if (y < top + edge) return -Math.min(fastest, (top + edge - y) / 4)
  if (y > bottom - edge) return Math.min(fastest, (y - bottom + edge) / 4)
  return 0
}
