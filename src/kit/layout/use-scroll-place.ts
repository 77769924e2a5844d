import { type RefObject, useLayoutEffect } from 'react'
import { readPlace } from '~/platform/router/places'
import { findScroller } from './find-scroller'

const key = 'scrollPlaces'

/** How far people had scrolled, by their place in the browser's history, where another page may take its place. */
const places = new Map<string, number>(readStored())
// They outlive a reload.
window.addEventListener('pagehide', () => sessionStorage.setItem(key, JSON.stringify([...places].slice(-50))))

/** Until then everything is at its top. A browser that is asked lays out at once what isn't complete yet. */
let hasScrolled = false
window.addEventListener('scroll', () => (hasScrolled = true), { capture: true, passive: true, once: true })

/** So long after people are back at their place, rows and pictures around it may still be on their way. */
const longestWait = 3000

/** A page begins at its top. Whoever comes back to it finds the place that they left. */
export function useScrollPlace(content: RefObject<HTMLElement | null>): void {
  useLayoutEffect(() => {
    const element = content.current
    if (!element) return
    const { step } = readPlace()
    const place = namePlace()
    const wanted = places.get(place) ?? 0
    const listening = new AbortController()
    // They hear of everything that scrolls, and needn't know yet what that is.
    const options = { capture: true, passive: true, signal: listening.signal }

    let scroller: HTMLElement | Window | undefined
    const findIt = () => (scroller ??= findScroller(element))
    const remember = ({ target }: Event) => {
      const isInside = target instanceof Node && !target.contains(element)
      // While the next page comes, this one may still be moved about.
      if (!isInside && readPlace().step === step) places.set(place, topOf(findIt()))
    }
    const settle = () => {
      growing.disconnect()
      window.removeEventListener('scroll', goThere, options)
      window.addEventListener('scroll', remember, options)
    }
    let timer: ReturnType<typeof setTimeout> | undefined
    const goThere = () => {
      if (topOf(findIt()) !== wanted) findIt().scrollTo({ top: wanted, behavior: 'instant' })
      clearTimeout(timer)
      // Over a slow line it takes longer until the page reaches that far.
      if (topOf(findIt()) === wanted) timer = setTimeout(settle, longestWait)
    }
    const growing = new ResizeObserver(goThere)

    window.history.scrollRestoration = 'manual'
    if (wanted > 0 || hasScrolled) goThere()
    if (wanted === 0) settle()
    else {
      // What arrives above or takes less room than its placeholder moves the page, too.
      growing.observe(element)
      window.addEventListener('scroll', goThere, options)
    }
    for (const sign of ['wheel', 'touchstart', 'keydown', 'pointerdown']) {
      window.addEventListener(sign, settle, { ...options, once: true })
    }
    return () => {
      clearTimeout(timer)
      growing.disconnect()
      listening.abort()
    }
  }, [content])
}

/** For a page that is about to show something else at the same address: that begins at its top, too. */
export const forgetScrollPlace = (): void => void places.delete(namePlace())

const namePlace = () => `${readPlace().step} ${window.location.hash.split('?')[0]}`

function readStored(): [string, number][] {
  const stored: unknown = JSON.parse(sessionStorage.getItem(key) ?? '[]')
  return Array.isArray(stored) ? stored : []
}

const topOf = (scroller: HTMLElement | Window): number =>
  Math.round(scroller instanceof Window ? scroller.scrollY : scroller.scrollTop)
