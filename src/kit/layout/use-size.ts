import { type RefCallback, useState } from 'react'

/** Width and height of the element with this `ref`, the last ones while it is hidden. In tests both are 0. */
export function useSize() {
  const [size, setSize] = useState({ width: 0, height: 0 })
  const [ref] = useState<RefCallback<HTMLElement>>(() => (element: HTMLElement | null) => {
    if (!element) return undefined
    const observer = new ResizeObserver(() => {
      const { clientWidth: width, clientHeight: height } = element
      if (width > 0 && height > 0) setSize({ width, height })
    })
    observer.observe(element)
    return () => observer.disconnect()
  })
  return { ref, size }
}
