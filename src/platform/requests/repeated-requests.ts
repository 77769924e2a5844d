import { isRefusal } from './request-service'

const mostRepeats = 3

/** How often and when a change is sent again. What the server refuses stays refused. */
export const mutationRetryDefaults = {
  retry: (failures: number, failure: unknown): boolean =>
    failures < mostRepeats && !isRefusal(failure) && navigator.onLine,
  retryDelay: (attempt: number): number => Math.min(1100 * 2 ** attempt, 30_000),
}

/**
 * Sends a change that may arrive twice, such as a bookmark, until there is an answer, and rejects after the last try.
 * `isWanted` says before each repeat, after the failure that it's told, whether anybody still waits for it.
 */
export async function sendPatiently<T>(
  send: () => PromiseLike<T>,
  isWanted: (failure: unknown) => boolean = () => true,
  failures = 0,
): Promise<T> {
  try {
    return await send()
  } catch (failure) {
    if (!isWanted(failure) || !mutationRetryDefaults.retry(failures, failure)) throw failure
    await new Promise((resolve) => setTimeout(resolve, mutationRetryDefaults.retryDelay(failures)))
    if (!isWanted(failure)) throw failure
  }
  return sendPatiently(send, isWanted, failures + 1)
}
