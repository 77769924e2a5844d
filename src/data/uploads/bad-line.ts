import { RequestFailure } from '~/platform/requests/request-service'

/** Before the next try, in seconds. The last one holds for all that follow. */
const pauses = [1, 2, 4, 8, 16, 30]

/** Whether the server has said no for good. Any other answer, or none, may be different the next time. */
export const isFinal = (status = 0): boolean => status >= 400 && status < 500 && ![401, 408, 429].includes(status)

/** What lets those who wait go on. */
const waiting = new Set<() => void>()

/** For whoever gets through again first, so that nobody else sits out a long pause. */
export const tellLineIsBack = (): void => [...waiting].forEach((goOn) => goOn())

window.addEventListener('online', tellLineIsBack)

/** Waits longer after each failure in a row, and goes on at once when the line is back. */
export function pauseAfter(failures: number, signal?: AbortSignal): Promise<void> {
  const seconds = (navigator.onLine ? pauses[failures - 1] : undefined) ?? pauses.at(-1) ?? 0
  return new Promise((resolve) => {
    const goOn = () => {
      clearTimeout(end)
      waiting.delete(goOn)
      signal?.removeEventListener('abort', goOn)
      resolve()
    }
    const end = setTimeout(goOn, 1000 * seconds)
    waiting.add(goOn)
    signal?.addEventListener('abort', goOn)
  })
}

/** Asks until the server says yes or no, however long the line is down. Only for what may arrive twice. */
export async function insist<T>(ask: () => PromiseLike<T>, mostFailures = Infinity, failures = 0): Promise<T> {
  try {
    const answer = await ask()
    if (failures > 0) tellLineIsBack()
    return answer
  } catch (failure) {
    const isLost = failure instanceof RequestFailure && !isFinal(failure.error.status)
    if (!isLost || failures + 1 >= mostFailures) throw failure
  }
  await pauseAfter(failures + 1)
  return insist(ask, mostFailures, failures + 1)
}
