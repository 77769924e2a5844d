import { useState, type RefCallback } from 'react'

/**
 * Whether any of an element is on the screen now:
 *
 *     const { ref, isInViewport } = useInViewport()
 *     <video ref={ref} … />
 *
 * With a share, such as 0.1, at least that much of it.
 */
export function useInViewport(share = 0) {
  const [entry, setEntry] = useState<IntersectionObserverEntry>()
  const [ref] = useState<RefCallback<Element>>(() => (element: Element | null) => {
    if (!element) return undefined
    // An element that only touches the edge is reported too; the second step tells when some of it shows.
    const observer = new IntersectionObserver((entries) => setEntry(entries.at(-1)), { threshold: [0, share || 1e-6] })
    observer.observe(element)
    return () => observer.disconnect()
  })
  return { ref, entry, isInViewport: (entry?.intersectionRatio ?? 0) > 0 && (entry?.intersectionRatio ?? 0) >= share }
}
