/** Milliseconds in which people may still change something else. */
const pause = 100

interface Caller {
  resolve: () => void
  reject: (failure: unknown) => void
}

/**
 * Gathers loads that are asked for close together: only the last one runs, and all who asked hear its end. Whoever asks
 * while it runs waits for the next.
 */
export function createLoadSchedule() {
  let callers: Caller[] = []
  let timer = 0

  function start(load: () => Promise<void>): void {
    const waiting = callers
    callers = []
    load().then(
      () => waiting.forEach(({ resolve }) => resolve()),
      (failure: unknown) => waiting.forEach(({ reject }) => reject(failure)),
    )
  }

  return {
    run: (load: () => Promise<void>): Promise<void> =>
      new Promise((resolve, reject) => {
        callers.push({ resolve, reject })
        window.clearTimeout(timer)
        timer = window.setTimeout(start, pause, load)
      }),

    /** What waits doesn't run any more. Whoever asked for it isn't left waiting. */
    cancel(): void {
      window.clearTimeout(timer)
      start(() => Promise.resolve())
    },
  }
}
