import { useEffect, useEffectEvent, useRef } from 'react'

interface Frame {
  /** Of the page in the frame. */
  height: number
  scale: number
}

/** Brings a widget into sight when its form opens, and then leaves it to people where they scroll. */
export function useScrollToWidget<Scroller extends HTMLElement>(id: string | undefined, { height, scale }: Frame) {
  const scroller = useRef<Scroller>(null)
  const opened = useRef<{ id: string | undefined; at: number }>({ id: undefined, at: 0 })
  const follow = useEffectEvent((id: string | undefined, { height, scale }: Frame) => {
    if (opened.current.id !== id) opened.current = { id, at: Date.now() }
    const element = scroller.current
    const widget = element?.querySelector('iframe')?.contentDocument?.querySelector(`[data-widget="${id}"]`)
    // What stands above it may still be loading, and push it on.
    if (!height || !element || !widget || Date.now() - opened.current.at > followed) return
    const edges = widget.getBoundingClientRect()
    const [top, bottom] = [edges.top * scale, edges.bottom * scale]
    const inSight = Math.min(bottom, element.scrollTop + element.clientHeight) - Math.max(top, element.scrollTop)
    if (inSight < Math.min(enough, bottom - top)) element.scrollTop = top - margin
  })
  useEffect(() => follow(id, { height, scale }), [id, height, scale])
  return scroller
}

/** In milliseconds. */
const followed = 2000
/** In pixels. */
const enough = 100
const margin = 16
