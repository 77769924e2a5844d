import { waitForNextTry } from '~/platform/browser/coming-back'
import { RequestFailure } from '~/platform/requests/request-service'
import { isUnanswered } from './direct-requests'

/** Milliseconds. */
const firstPause = 2000
const longestPause = 20_000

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
  for (
    let pause = firstPause;
    isUnanswered(reason) || isCodeMissing(reason);
    pause = Math.min(pause * 2, longestPause)
  ) {
    await waitForNextTry(pause)
    if (!isWanted()) break
    // Nobody looks at the page.
    if (document.hidden) continue
    try {
      return await ask()
    } catch (next) {
      reason = next
    }
  }
  throw reason
}

/** For what the whole page goes by. It may stay open for weeks, so it waits for as long as the line is bad. */
export const waitForLine = <Answer>(ask: () => PromiseLike<Answer>): Promise<Answer> =>
  Promise.resolve(ask()).catch((failure: unknown) => {
    if (!isLineBad(failure)) throw failure
    return askAgain(failure, ask)
  })

/** For what is left out when it can't be had: one lost answer is no reason for that. */
export const askTwice = <Answer>(ask: () => PromiseLike<Answer>): Promise<Answer> =>
  Promise.resolve(ask()).catch(async (failure: unknown) => {
    if (!isLineBad(failure)) throw failure
    await waitForNextTry(firstPause)
    return ask()
  })

/** Whether only the line was bad, so that what a screen lacks may come by itself. */
export const isLineBad = (failure: unknown): boolean =>
  failure instanceof RequestFailure
    ? failure.status === 'HTTP request failed' || [502, 503, 504].includes(failure.error.status ?? 0)
    : isCodeMissing(failure)

/** Each browser has words of its own for a piece of the client that didn't come, and the build has some for its styles. */
const isCodeMissing = (failure: unknown): boolean =>
  failure instanceof Error && /import(ed|ing)\b.*\bmodule|preload CSS/i.test(failure.message)
