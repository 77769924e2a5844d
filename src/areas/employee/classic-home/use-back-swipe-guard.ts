import { type RefObject, useEffect } from 'react'

/**
 * Keeps a phone from leaving the page when people swipe in from its edge, since there is nothing before the home page.
 * What they tap there still works.
 */
export function useBackSwipeGuard(page: RefObject<HTMLElement | null>): void {
  useEffect(() => {
    const element = page.current
    // React listens passively, which can't stop a gesture.
    element?.addEventListener('touchstart', preventBackSwipe, { passive: false })
    return () => element?.removeEventListener('touchstart', preventBackSwipe)
  }, [page])
}

function preventBackSwipe(event: TouchEvent): void {
  const x = event.touches[0]?.pageX
  if (x === undefined || (x > 20 && x < window.innerWidth - 10)) return
  const isOnControl = event.target instanceof Element && event.target.closest('a, button, input, [role=button]')
  if (!isOnControl) event.preventDefault()
}
