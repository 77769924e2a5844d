const returns = new EventTarget()

/** For news that no browser knows of, such as a new login, which makes the page work again, or a push message. */
export const announceReturn = (): void => void returns.dispatchEvent(new Event('return'))

/**
 * Tells when there may be something to catch up on: people come back to the page, as after waking a laptop, or the line is
 * back. Timers stand still while a device sleeps. Answers how to stop.
 */
export function onComingBack(callback: () => void): () => void {
  const ending = new AbortController()
  const { signal } = ending
  returns.addEventListener('return', callback, { signal })
  window.addEventListener('online', callback, { signal })
  document.addEventListener('visibilitychange', () => document.visibilityState === 'visible' && callback(), { signal })
  return () => ending.abort()
}

/** A pause before the next try, which ends early when the line is back. */
export const waitForNextTry = (milliseconds: number): Promise<void> =>
  new Promise((resolve) => {
    const goOn = () => {
      clearTimeout(limit)
      stop()
      resolve()
    }
    const limit = setTimeout(goOn, milliseconds)
    const stop = onComingBack(goOn)
  })
