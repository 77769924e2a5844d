import { useEffect, useEffectEvent, useRef } from 'react'

interface Frame {
  /** Of the page in the frame. */
  height: number
  scale: number
  /** How the page is seen: anything that lays it out anew. */
  view: string
}

/** Brings a widget into sight when its form opens or the page is laid out anew, and then leaves it to people where they scroll. */
export function useScrollToWidget<Scroller extends HTMLElement>(
  id: string | undefined,
  { height, scale, view }: Frame,
) {
  const scroller = useRef<Scroller>(null)
  const opened = useRef({ what: '', at: 0 })
  const follow = useEffectEvent((id: string | undefined, { height, scale, view }: Frame) => {
    const what = `${id} ${view}`
    if (opened.current.what !== what) opened.current = { what, at: Date.now() }
    const element = scroller.current
    const widget = element?.querySelector('iframe')?.contentDocument?.querySelector(`[data-widget="${id}"]`)
    // What stands above it may still be loading, and push it on.
    if (!height || !element || !widget || Date.now() - opened.current.at > followed) return
    const edges = widget.getBoundingClientRect()
    const [top, bottom] = [edges.top * scale, edges.bottom * scale]
    const inSight = Math.min(bottom, element.scrollTop + element.clientHeight) - Math.max(top, element.scrollTop)
    if (inSight < Math.min(enough, bottom - top)) element.scrollTop = top - margin
  })
  useEffect(() => follow(id, { height, scale, view }), [id, height, scale, view])
  return scroller
}

/** In milliseconds. */
const followed = 2000
/** In pixels. */
const enough = 100
const margin = 16
