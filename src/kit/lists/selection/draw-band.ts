import { findScroller } from '~/kit/layout/find-scroller'
import { createEdgeScroll } from '../drag/edge-scroll'
import type { Area } from './list-selection'
import { band as bandStyle } from './rubber-band.css'

/** So far the mouse moves before a press becomes a band, in pixels. */
const threshold = 4

/** Spans a band on `ground`, from the pointer's place to where it goes, and tells in each frame what lies below it. */
export function drawBand(press: MouseEvent, ground: HTMLElement, select: (area: Area) => void): void {
  const scrollAtEdge = createEdgeScroll(findScroller(ground))
  const origin = placeOn(ground, press)
  let pointer = { clientX: press.clientX, clientY: press.clientY }
  let band: HTMLElement | undefined
  let frame = requestAnimationFrame(follow)

  function follow(now: number) {
    frame = requestAnimationFrame(follow)
    const end = placeOn(ground, pointer)
    if (!band) {
      if (Math.hypot(end.x - origin.x, end.y - origin.y) < threshold) return
      band = document.createElement('div')
      band.className = bandStyle
      ground.append(band)
    }
    scrollAtEdge(pointer.clientY, now)
    const { left, top, width, height } = ground.getBoundingClientRect()
    const within = placeOn(ground, pointer)
    const [x, y] = [clamp(within.x, width), clamp(within.y, height)]
    const box = { left: Math.min(x, origin.x), top: Math.min(y, origin.y) }
    const size = { width: Math.abs(x - origin.x), height: Math.abs(y - origin.y) }
    Object.assign(band.style, {
      left: `${box.left}px`,
      top: `${box.top}px`,
      width: `${size.width}px`,
      height: `${size.height}px`,
    })
    select({
      left: left + box.left,
      top: top + box.top,
      right: left + box.left + size.width,
      bottom: top + box.top + size.height,
    })
  }

  const listeners = new AbortController()
  const { signal } = listeners
  const end = ({ type }: Event) => {
    // Where people let go counts, also when a slow device hasn't drawn it yet.
    if (type === 'pointerup') follow(performance.now())
    cancelAnimationFrame(frame)
    listeners.abort()
    band?.remove()
  }
  window.addEventListener('pointermove', ({ clientX, clientY }) => (pointer = { clientX, clientY }), { signal })
  // Otherwise the band would mark the texts that it passes.
  window.addEventListener('selectstart', (event) => event.preventDefault(), { signal })
  for (const type of ['pointerup', 'pointercancel', 'blur']) window.addEventListener(type, end, { signal })
}

function placeOn(ground: HTMLElement, { clientX, clientY }: Pick<MouseEvent, 'clientX' | 'clientY'>) {
  const { left, top } = ground.getBoundingClientRect()
  return { x: clientX - left, y: clientY - top }
}

const clamp = (value: number, most: number) => Math.min(Math.max(0, value), most)
