import { waitForNextTry } from '~/platform/browser/coming-back'
import { isUnanswered } from './direct-requests'

/** Milliseconds. */
const firstPause = 2500
const longestPause = 20_000

/**
 * For what is read once and holds for the whole page, which may stay open for weeks: an answer that gets lost is asked
 * for again until it is there. Rejects only when the server says no.
 */
export async function askUntilAnswered<Answer>(ask: () => PromiseLike<Answer>): Promise<Answer> {
  for (let pause = firstPause; ; pause = Math.min(pause * 2, longestPause)) {
    try {
      return await ask()
    } catch (failure) {
      if (!isUnanswered(failure)) throw failure
      await waitForNextTry(pause)
    }
  }
}
