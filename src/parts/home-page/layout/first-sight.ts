import { createContext, type RefObject, useLayoutEffect, useState } from 'react'

/** Whether people see the page already. Then nothing of it may move by itself. */
export const FirstSight = createContext(true)

/**
 * Whether a page can be shown: as soon as every place in sight has the height that it keeps, and in any case after a
 * while. Until then it has to be drawn out of sight.
 */
export function useFirstSight(page: RefObject<HTMLElement | null>, isDrawn: boolean): boolean {
  const [isReady, setIsReady] = useState(false)
  useLayoutEffect(() => {
    const element = page.current
    if (!element || !isDrawn || isReady) return undefined
    const check = () => {
      const arriving = [...element.querySelectorAll('[data-arriving]')]
      if (!arriving.some((place) => place.getBoundingClientRect().top < window.innerHeight)) setIsReady(true)
    }
    check()
    const observer = new MutationObserver(check)
    observer.observe(element, { subtree: true, childList: true, attributeFilter: ['data-arriving'] })
    const limit = setTimeout(() => setIsReady(true), longestWait)
    return () => {
      observer.disconnect()
      clearTimeout(limit)
    }
  }, [page, isDrawn, isReady])
  return isReady
}

/** In milliseconds. */
const longestWait = 2000
