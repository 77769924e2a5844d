let isDown = false

const note = ({ pointerType, buttons }: PointerEvent) => (isDown = pointerType === 'mouse' && buttons > 0)
document.addEventListener('pointerdown', note, { capture: true })
document.addEventListener('pointerup', note, { capture: true })

/** Whether somebody holds the mouse's button. */
export const isMouseDown = (): boolean => isDown

/** Answers how to stop waiting. */
export function onMouseRelease(act: () => void): () => void {
  const listening = new AbortController()
  document.addEventListener('pointerup', act, { signal: listening.signal })
  return () => listening.abort()
}
