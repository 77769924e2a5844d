import { useState, type RefCallback } from 'react'

/**
 * Whether any of an element is on the screen now:
 *
 *     const { ref, isInViewport } = useInViewport()
 *     <video ref={ref} … />
 */
export function useInViewport() {
  const [entry, setEntry] = useState<IntersectionObserverEntry>()
  const [ref] = useState<RefCallback<Element>>(() => (element: Element | null) => {
    if (!element) return undefined
    const observer = new IntersectionObserver((entries) => setEntry(entries.at(-1)))
    observer.observe(element)
    return () => observer.disconnect()
  })
  return { ref, entry, isInViewport: (entry?.intersectionRatio ?? 0) > 0 }
}
