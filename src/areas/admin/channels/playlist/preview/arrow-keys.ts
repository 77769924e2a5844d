import { type RefObject, useEffect, useEffectEvent } from 'react'

/** The arrow keys leaf through a playlist wherever the focus is, but never while people write, choose or use a dialog. */
export function useArrowKeys(step: (by: number) => void, player: RefObject<HTMLElement | null>): void {
  const leaf = useEffectEvent((event: KeyboardEvent) => {
    const by = stepOf(event.key)
    const { target } = event
    if (by === 0 || event.defaultPrevented || event.altKey || event.ctrlKey || event.metaKey || event.shiftKey) return
    if (target instanceof Element && target.closest(othersWithArrows)) return
    const isInPlayer = target instanceof Node && player.current?.contains(target)
    // Elsewhere, these scroll the page.
    if (!isInPlayer && event.key !== 'ArrowLeft' && event.key !== 'ArrowRight') return
    event.preventDefault()
    step(by)
  })
  useEffect(() => {
    const listen = (event: KeyboardEvent) => leaf(event)
    document.addEventListener('keydown', listen)
    return () => document.removeEventListener('keydown', listen)
  }, [])
}

/** Left is forward where people read from the right. */
function stepOf(key: string): number {
  const forward = document.dir === 'rtl' ? -1 : 1
  return { ArrowLeft: -forward, ArrowRight: forward, ArrowUp: -1, ArrowDown: 1 }[key] ?? 0
}

const othersWithArrows =
  'input, textarea, select, [contenteditable], dialog, [role=dialog], [role=alertdialog], [role=menu], [role=listbox], [role=tablist], [role=grid]'
