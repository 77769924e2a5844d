import { RequestFailure } from '~/platform/requests/request-service'

/** Before the next try, in seconds. The last one holds for all that follow. */
const pauses = [1, 2, 4, 8, 16, 30]

/** Whether the server has said no for good. Any other answer, or none, may be different the next time. */
export const isFinal = (status = 0): boolean => status >= 400 && status < 500 && ![401, 408, 429].includes(status)

/** Waits longer after each failure in a row, and goes on at once when the device is back online. */
export function pauseAfter(failures: number, signal?: AbortSignal): Promise<void> {
  const seconds = navigator.onLine ? pauses[failures - 1] : undefined
  return new Promise((resolve) => {
    const waiting = new AbortController()
    const goOn = () => {
      clearTimeout(end)
      waiting.abort()
      resolve()
    }
    const end = setTimeout(goOn, 1000 * (seconds ?? pauses.at(-1) ?? 0))
    window.addEventListener('online', goOn, { signal: waiting.signal })
    signal?.addEventListener('abort', goOn, { signal: waiting.signal })
  })
}

/** Asks until the server says yes or no, however long the line is down. Only for what may arrive twice. */
export async function insist<T>(ask: () => PromiseLike<T>, mostFailures = Infinity, failures = 0): Promise<T> {
  try {
    return await ask()
  } catch (failure) {
    const isLost = failure instanceof RequestFailure && !isFinal(failure.error.status)
    if (!isLost || failures + 1 >= mostFailures) throw failure
  }
  await pauseAfter(failures + 1)
  return insist(ask, mostFailures, failures + 1)
}
