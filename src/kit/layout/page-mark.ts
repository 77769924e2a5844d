import { useEffect, useLayoutEffect } from 'react'

/** How many parts on show set a mark: the next screen comes before the last one goes. */
const marks = new Map<string, number>()

/**
 * Tells the styles of the whole page that a part is on show: `usePageMark('data-dock')` lets `:root[data-dock]` make room
 * for it. With ":has" in its place, a phone would style the whole page anew whenever something in it changes.
 */
export function usePageMark(name: `data-${string}`, isOn = true): void {
  useLayoutEffect(() => {
    if (!isOn) return undefined
    const count = (change: number) => {
      const number = (marks.get(name) ?? 0) + change
      marks.set(name, number)
      document.documentElement.toggleAttribute(name, number > 0)
    }
    count(1)
    return () => count(-1)
  }, [name, isOn])
}

/** Tells the styles of the whole page how high a part is, so that others make room: `var(--panes-height, 0px)`. */
export function usePageLength(name: `--${string}`, pixels: number): void {
  useEffect(() => {
    const { style } = document.documentElement
    if (pixels > 0) style.setProperty(name, `${pixels}px`)
    // What hangs on a field, such as its suggestions, follows it when the page moves.
    window.dispatchEvent(new Event('resize'))
    return () => void style.removeProperty(name)
  }, [name, pixels])
}
