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

/** Whether a click opens the row that hears it. One on a control in it doesn't, nor one that ends the marking of its words. */
export const isOnRow = (event: MouseEvent): boolean => !isOnControl(event) && !endsMarking(event)

/** Where the mouse went down. */
let start = { x: 0, y: 0 }
document.addEventListener('mousedown', ({ x, y }) => (start = { x, y }), { capture: true })

/** Keys click without a `detail`, and a double click marks a word by itself. */
function endsMarking({ detail, clientX, clientY, currentTarget }: MouseEvent): boolean {
  // Words that are marked already stay so until after a plain click on them.
  const hasMoved = Math.hypot(clientX - start.x, clientY - start.y) > 2
  const marked = window.getSelection()
  // What is marked elsewhere can stay while somebody clicks here.
  return detail === 1 && hasMoved && marked?.isCollapsed === false && marked.getRangeAt(0).intersectsNode(currentTarget)
}
