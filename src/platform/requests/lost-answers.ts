import { RequestFailure } from './request-service'
import { createTask, type Task } from './task'

/**
 * A save that mustn't happen twice. Without an answer it may have worked all the same: then `find` looks for what was
 * saved before anybody hears of a failure, and, as long as nobody knows, also before the next try.
 *
 *     const bookOnce = saveOnce(reservationClient.createReservation, findReservation)
 */
export function saveOnce<Model, Saved>(
  save: (model: Model) => Task<Saved>,
  find: (model: Model) => PromiseLike<Saved | undefined>,
  /** Whether the last save may have worked without anybody having seen it. On a later visit, somebody has to say so. */
  isUnsure = false,
): (model: Model) => Task<Saved> {
  async function run(model: Model): Promise<Saved> {
    const earlier = isUnsure ? await find(model) : undefined
    if (earlier === undefined) {
      try {
        const saved = await save(model)
        isUnsure = false
        return saved
      } catch (failure) {
        isUnsure = isWithoutAnswer(failure)
        const found = isUnsure ? await Promise.resolve(find(model)).catch(() => undefined) : undefined
        if (found === undefined) throw failure
        isUnsure = false
        return found
      }
    }
    isUnsure = false
    return earlier
  }

  return (model) => createTask(({ resolve }) => resolve(run(model)))
}

/**
 * For what can be done only once, such as to cancel. When its answer is lost it may have worked, and then the next try is
 * refused. So `findDone` looks before anybody hears of a failure: it answers undefined if nothing has been done.
 */
export const unlessDone = <Answer>(
  action: Task<Answer>,
  findDone: (failure: unknown) => PromiseLike<Answer | undefined>,
): Task<Answer> =>
  createTask(({ resolve }) => {
    resolve(
      action.catch(async (failure: unknown) => {
        const done = mayBeDone(failure) ? await Promise.resolve(findDone(failure)).catch(() => undefined) : undefined
        if (done === undefined) throw failure
        return done
      }),
    )
    return action.cancel
  })

const mayBeDone = (failure: unknown) =>
  isWithoutAnswer(failure) || (failure instanceof RequestFailure && (failure.error.status ?? 500) < 500)

/** Whether nobody knows if the server has done what it was asked: it said nothing, or a gateway spoke for it. */
export const isWithoutAnswer = (failure: unknown): boolean =>
  failure instanceof RequestFailure &&
  (failure.status === 'HTTP request failed' || [502, 504].includes(failure.error.status ?? 0))
