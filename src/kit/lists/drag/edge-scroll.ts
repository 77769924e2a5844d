/** So near to the edge of what scrolls, it scrolls by itself. */
const edge = 72
const fastest = 18

/**
 * Lets something scroll while somebody drags to its upper or lower edge: call it with the pointer's place in each frame. A
 * slow device gets as far in a second as a fast one.
 */
export function createEdgeScroll(scroller: HTMLElement | Window) {
  let lastFrame = performance.now()
  return (y: number, now: number): void => {
    const frameCount = Math.min(5, Math.max(1, (now - lastFrame) / 16))
    lastFrame = now
    scroller.scrollBy({ top: scrollSpeed(y, scroller) * frameCount, behavior: 'instant' })
  }
}

/** How far it scrolls in a frame, in pixels. */
function scrollSpeed(y: number, scroller: HTMLElement | Window): number {
  const { top, bottom } =
    scroller instanceof Element ? scroller.getBoundingClientRect() : { top: 0, bottom: scroller.innerHeight }
  if (y < top + edge) return -Math.min(fastest, (top + edge - y) / 4)
  if (y > bottom - edge) return Math.min(fastest, (y - bottom + edge) / 4)
  return 0
}
