import type { MouseEvent } from 'react'

/**
 * Whether a click wasn't meant for the row that hears it, but for a button, field or link inside, or for what one of
 * them has opened elsewhere in the page.
 */
export function isOnControl({ target, currentTarget }: MouseEvent): boolean {
  if (!(target instanceof Element) || target === currentTarget) return false
  if (!currentTarget.contains(target)) return true
  const control = target.closest('a, button, input, select, textarea, label, [role=button], [contenteditable]')
  return control !== null && currentTarget.contains(control)
}

/** Whether a click only ends the marking of words. Keys click without a `detail`; a double click marks a word by itself. */
export const endsMarking = ({ detail }: MouseEvent): boolean =>
  detail === 1 && window.getSelection()?.isCollapsed === false
