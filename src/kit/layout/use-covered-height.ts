import { useSyncExternalStore } from 'react'

/** How many pixels of the page's lower edge the keyboard of a phone covers now. What stands there moves up by them. */
export const useCoveredHeight = (): number => useSyncExternalStore(subscribe, coveredHeight)

function coveredHeight(): number {
  const seen = window.visualViewport
  if (!seen) return 0
  const covered = Math.round(document.documentElement.clientHeight - seen.height - seen.offsetTop)
  // Toolbars that come and go aren't a keyboard.
  return covered > 100 ? covered : 0
}

function subscribe(onChange: () => void) {
  const seen = window.visualViewport
  seen?.addEventListener('resize', onChange)
  seen?.addEventListener('scroll', onChange)
  return () => {
    seen?.removeEventListener('resize', onChange)
    seen?.removeEventListener('scroll', onChange)
  }
}
