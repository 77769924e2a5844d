import type { HTMLAttributes, KeyboardEvent } from 'react'
import { getFocusableElements } from './focusable'

interface Props extends HTMLAttributes<HTMLDivElement> {
  /** Escape was pressed inside. */
  onEscape?(): void
}

/**
 * Lets Tab go round inside what it holds, whatever comes and goes there. For parts of a page: dialogs, drawers and
 * panels hold the focus by themselves.
 */
export function FocusTrap({ onEscape, onKeyDown, ...attributes }: Props) {
  function goRound(event: KeyboardEvent<HTMLDivElement>): void {
    onKeyDown?.(event)
    if (event.key === 'Escape') onEscape?.()
    if (event.key !== 'Tab') return
    const stops = getFocusableElements(event.currentTarget).filter(({ tabIndex }) => tabIndex >= 0)
    const [end, other] = event.shiftKey ? [stops[0], stops.at(-1)] : [stops.at(-1), stops[0]]
    if (document.activeElement !== end) return
    event.preventDefault()
    other?.focus()
  }
  return <div {...attributes} onKeyDown={goRound} />
}
