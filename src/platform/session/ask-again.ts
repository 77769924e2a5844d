import { waitForNextTry } from '~/platform/browser/coming-back'
import { RequestFailure } from '~/platform/requests/request-service'
import { createTask, isTask, type Task } from '~/platform/requests/task'
import { isUnanswered } from './direct-requests'

/** Milliseconds. */
const firstPause = 2000
const longestPause = 20_000

/** Of code and styles: after a release they may be gone for good. */
const mostTriesForCode = 6

/**
 * Asks again for what didn't come, every few seconds and as soon as the line is back. Rejects when the server says no, or
 * nobody wants the answer any more.
 */
export async function askAgain<Answer>(
  failure: unknown,
  ask: () => PromiseLike<Answer>,
  isWanted: () => boolean = () => true,
): Promise<Answer> {
  let reason = failure
  let tries = 0
  for (let pause = firstPause; isUnanswered(reason) || isLineBad(reason); pause = Math.min(pause * 2, longestPause)) {
    await waitForNextTry(pause)
    if (!isWanted()) break
    // Nobody looks at the page.
    if (document.hidden) continue
    if (isCodeMissing(reason) && ++tries > mostTriesForCode) break
    try {
      return await ask()
    } catch (next) {
      reason = next
    }
  }
  throw reason
}

/**
 * For what is on show: `onFailure` hears when it doesn't come. What only a bad line has kept away comes by itself later,
 * unless somebody cancels.
 */
export const keepAsking = <Answer>(
  ask: () => PromiseLike<Answer>,
  onFailure: (reason: unknown) => void,
): Task<Answer> =>
  createTask((work) => {
    let isWanted = true
    let asking: PromiseLike<Answer>
    const askOnce = () => (asking = ask())
    askOnce().then(work.resolve, (reason: unknown) => {
      if (!isWanted) return
      onFailure(reason)
      if (isLineBad(reason)) askAgain(reason, askOnce, () => isWanted).then(work.resolve, work.reject)
      else work.reject(reason)
    })
    return () => {
      isWanted = false
      if (isTask(asking)) asking.cancel()
    }
  })

/** For what the whole page goes by. It may stay open for weeks, so it waits for as long as the line is bad. */
export const waitForLine = <Answer>(ask: () => PromiseLike<Answer>): Promise<Answer> => keepAsking(ask, () => {})

/** For what is left out when it can't be had: one lost answer is no reason for that. */
export const askTwice = <Answer>(ask: () => PromiseLike<Answer>): Promise<Answer> =>
  Promise.resolve(ask()).catch(async (failure: unknown) => {
    if (!isLineBad(failure)) throw failure
    await waitForNextTry(firstPause)
    return ask()
  })

/** Whether the server has nothing against it, so that it may come later. A login that has ended may be followed by another. */
export const isLineBad = (failure: unknown): boolean =>
  failure instanceof RequestFailure
    ? failure.status === 'HTTP request failed' || [401, 502, 503, 504].includes(failure.error.status ?? 0)
    : isCodeMissing(failure)

/** Each browser has words of its own for a piece of the client that didn't come, and the build has some for its styles. */
const isCodeMissing = (failure: unknown): boolean =>
  failure instanceof Error && /import(ed|ing)\b.*\bmodule|preload CSS/i.test(failure.message)
