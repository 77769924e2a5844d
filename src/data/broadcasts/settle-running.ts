import { isRefusal } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { BroadcastFullItem } from './broadcast'

interface Attempt {
  /** Starts or stops it. */
  send(): Task<unknown>
  read(): Task<BroadcastFullItem>
  isWanted: boolean
}

/**
 * In milliseconds. Nobody waits longer when a building has to be warned. What starts or stops it is taken back then: it
 * mustn't arrive after what people do next.
 */
export const patience = 10_000

/**
 * Starts or stops a broadcast, and answers whether it runs then. Without an answer in good time it looks; undefined says
 * that nobody can tell. Rejects only with what the server has refused.
 */
export async function settleRunning({ send, read, isWanted }: Attempt): Promise<boolean | undefined> {
  try {
    await inTime(send())
    return isWanted
  } catch (failure) {
    if (isRefusal(failure)) throw failure
  }
  const reading = read()
  return inTime(reading).then(isRunning, () => {
    // Or the next one would share it, and wait as long.
    reading.cancel()
    return undefined
  })
}

export const isRunning = ({ runningStatus }: { runningStatus?: string }): boolean =>
  runningStatus?.toLowerCase() === 'active'

const inTime = <Answer>(task: Task<Answer>): Promise<Answer> =>
  new Promise((resolve, reject) => {
    const limit = setTimeout(() => reject(new Error('No answer came in time.')), patience)
    task.then(resolve, reject).finally(() => clearTimeout(limit))
  })
