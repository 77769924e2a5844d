import { type RefCallback, useState } from 'react'

/** The width of the element with this `ref`, known before it is first painted. Without a layout, as in tests, it is 0. */
export function useWidth() {
  const [width, setWidth] = useState(0)
  const [ref] = useState<RefCallback<HTMLElement>>(() => (element: HTMLElement | null) => {
    if (!element) return undefined
    setWidth(element.clientWidth)
    const observer = new ResizeObserver((entries) => setWidth(Math.floor(entries.at(-1)?.contentRect.width ?? 0)))
    observer.observe(element)
    return () => observer.disconnect()
  })
  return { ref, width }
}
