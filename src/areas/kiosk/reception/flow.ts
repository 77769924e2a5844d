import { isLineBad } from '~/platform/session/ask-again'
import { visitorKioskHelper, watchPresence } from './kiosk-session'
import { problems, type Problem } from './problems'

/**
 * Waits for something without which the step can't go on. It answers only the guest who asked: once they have gone, it
 * never settles. When it fails, the step says so, and "Try again" asks again from here.
 */
export function need<Answer>(ask: () => PromiseLike<Answer>, refusal: Problem): Promise<Answer> {
  const isHere = watchPresence()
  const { progressMsg } = visitorKioskHelper.getSession()
  return new Promise((resolve) => {
    const run = () => {
      visitorKioskHelper.updateSession({ error: undefined, progressMsg })
      ask().then(
        (answer) => isHere() && resolve(answer),
        (failure: unknown) => isHere() && stop(isLineBad(failure) ? problems.noLine : refusal, run),
      )
    }
    run()
  })
}

/** Says why the step doesn't go on. */
export function stop(problem: Problem, again: () => void): void {
  const tryAgain = problem.startsAnew ? startAnew : again
  visitorKioskHelper.updateSession({
    progressMsg: undefined,
    error: { ...problem, tryAgain: problem.hideTryAgain ? undefined : tryAgain },
  })
}

/** Says what the tablet is doing. */
export const tell = (progressMsg: string | undefined): void =>
  void visitorKioskHelper.updateSession({ progressMsg, error: undefined })

/** For services that answer with nothing where there is nothing. */
export function isThere<Answer>(answer: Answer | null | undefined): Answer {
  if (answer === null || answer === undefined) throw new Error('The server has nothing.')
  return answer
}

/** Somebody who mistyped their address types it again. Whoever has a wrong code chooses another way. */
function startAnew(): void {
  const { verification, isCheckout, noreservation } = visitorKioskHelper.getSession()
  visitorKioskHelper.leave()
  if (!verification?.email) return
  visitorKioskHelper.updateSession({ isCheckout, noreservation })
  visitorKioskHelper.goNext('visitoremail')
}
