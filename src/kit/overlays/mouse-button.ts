let isDown = false

const note = ({ pointerType, buttons }: PointerEvent) => (isDown = pointerType === 'mouse' && buttons > 0)
for (const type of ['pointerdown', 'pointerup', 'pointercancel'] as const) {
  document.addEventListener(type, note, { capture: true })
}

/** Whether somebody holds the mouse's button. */
export const isMouseDown = (): boolean => isDown

/** Also when a drag takes the button over. Answers how to stop waiting. */
export function onMouseRelease(act: () => void): () => void {
  const listening = new AbortController()
  for (const type of ['pointerup', 'pointercancel']) document.addEventListener(type, act, { signal: listening.signal })
  return () => listening.abort()
}
