import { type RefCallback, useState } from 'react'

/** Width and height of the element with this `ref`. Without a layout, as in tests, both are 0. */
export function useSize() {
  const [size, setSize] = useState({ width: 0, height: 0 })
  const [ref] = useState<RefCallback<HTMLElement>>(() => (element: HTMLElement | null) => {
    if (!element) return undefined
    const observer = new ResizeObserver(() => setSize({ width: element.clientWidth, height: element.clientHeight }))
    observer.observe(element)
    return () => observer.disconnect()
  })
  return { ref, size }
}
