import type { MouseEvent } from 'react'

/** Whether a click was meant for a button, field or link inside the row that hears it. */
export function isOnControl({ target, currentTarget }: MouseEvent): boolean {
  if (!(target instanceof Element) || target === currentTarget) return false
  const control = target.closest('a, button, input, select, textarea, label, [role=button], [contenteditable]')
  return control !== null && currentTarget.contains(control)
}
