/** Gives something the focus as soon as it can have it: while a menu closes, that keeps it. Answers how to give up. */
export function focusAfterMenu(find: () => HTMLElement | null | undefined): () => void {
  let tries = 0
  let frame = requestAnimationFrame(function tryToFocus() {
    const element = find()
    element?.focus()
    // The menu may take it back once, when it has gone.
    if (++tries < 30 && (!element || document.activeElement !== element || tries < 3)) {
      frame = requestAnimationFrame(tryToFocus)
    }
  })
  return () => cancelAnimationFrame(frame)
}
