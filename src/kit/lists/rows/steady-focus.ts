import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'

/**
 * Rows turn out higher or lower than expected once they are drawn. What somebody has just moved to with the keyboard, in
 * the list or below it, stays in sight all the same, until they scroll by themselves.
 */
export function useSteadyFocus(list: RefObject<Element | null>): void {
  const hasJustMoved = useRef(false)
  useEffect(() => {
    const listeners = new AbortController()
    const options = { signal: listeners.signal, capture: true, passive: true }
    const letGo = () => (hasJustMoved.current = false)
    for (const type of ['wheel', 'touchmove', 'pointerdown', 'keydown']) window.addEventListener(type, letGo, options)
    const hold = ({ target }: FocusEvent) =>
      (hasJustMoved.current = target instanceof Element && target.matches(':focus-visible'))
    window.addEventListener('focusin', hold, options)
    return () => listeners.abort()
  }, [])
  useLayoutEffect(() => {
    if (!hasJustMoved.current || !list.current) return
    const row = document.activeElement?.closest('[data-item]')
    const moved = row && list.current.contains(row) ? row : findFocusBelow(list.current)
    moved?.scrollIntoView({ block: 'nearest', inline: 'nearest' })
  })
}

/** So long a closing dialog looks for the button that opened it. */
const closingTime = 300

/** Whoever removes a row with the keyboard goes on from the one that has taken its place. */
export function useFocusAfterRemoval(list: RefObject<Element | null>, count: number, place: number | undefined): void {
  const earlierCount = useRef(count)
  const goOn = useEffectEvent(() => {
    if (place === undefined || document.activeElement !== document.body) return
    list.current?.querySelector<HTMLElement>(`[data-item="${place}"]`)?.focus({ preventScroll: true })
  })
  useEffect(() => {
    const hasLost = count < earlierCount.current
    earlierCount.current = count
    // By then the list may have read on, and be as long as before.
    if (hasLost) setTimeout(() => goOn(), closingTime)
  }, [count])
}

/** Whether people are at something below a list and see it: then the list must not grow and push that away. */
export function isFocusBelow(list: Element | null): boolean {
  const top = list ? findFocusBelow(list)?.getBoundingClientRect().top : undefined
  return top !== undefined && top >= 0 && top < window.innerHeight
}

/** On the same page, so that a menu that always stands at the bottom of the screen doesn't count. */
function findFocusBelow(list: Element): Element | undefined {
  const focused = document.activeElement
  if (!focused || list.contains(focused) || !list.closest('main, [role=dialog]')?.contains(focused)) return undefined
  const rows = list.getBoundingClientRect()
  const { top, left, right } = focused.getBoundingClientRect()
  return top >= rows.bottom && left < rows.right && right > rows.left ? focused : undefined
}
