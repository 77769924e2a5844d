import { type RefObject, useLayoutEffect, useRef } from 'react'

/** Lets the pill slide to the chosen tab from the one that was chosen before. `tabs.css.ts` moves it between the two. */
export function useSlidingPill(strip: RefObject<HTMLElement | null>): void {
  const previous = useRef<HTMLElement>(undefined)
  useLayoutEffect(() => {
    const chosen = strip.current?.querySelector<HTMLElement>('[data-chosen]:not([hidden])') ?? undefined
    if (chosen && chosen !== previous.current) {
      const to = chosen.getBoundingClientRect()
      // Nothing slides to the first choice, nor from a tab that has gone into the menu.
      const last = previous.current?.getBoundingClientRect()
      const from = last?.width ? last : to
      chosen.style.setProperty('--from-left', `${from.left - to.left}px`)
      chosen.style.setProperty('--from-right', `${to.right - from.right}px`)
    }
    previous.current = chosen
  })
}
