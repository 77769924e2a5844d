import type { Change } from '../changes'
import { isDeepEqual } from '../equality'
import { noteFailedRequest, noteNextTry } from '~/platform/toasts'
import { isNotFound, RequestFailure } from './request-service'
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
  let lastRequest: string | undefined
  async function run(model: Model): Promise<Saved> {
    noteNextTry(lastRequest)
    const earlier = isUnsure ? await find(model) : undefined
    if (earlier === undefined) {
      try {
        const saved = await save(model)
        isUnsure = false
        return saved
      } catch (failure) {
        isUnsure = isWithoutAnswer(failure)
        lastRequest = failure instanceof RequestFailure ? failure.request : undefined
        const found = isUnsure ? await Promise.resolve(find(model)).catch(() => undefined) : undefined
        if (found === undefined) throw failure
        isUnsure = false
        return found
      }
    }
    isUnsure = false
    return earlier
  }

  return (model) =>
    createTask(({ resolve, reject }) => {
      run(model).then(resolve, (failure: unknown) => reject(markAsSafe(failure)))
    })
}

/**
 * The same for new records, which are looked for among the newest. `isNew` says of one whether it can be what somebody has
 * made just now: older ones may have the same name.
 *
 *     const createFolderOnce = createOnce(createFolder, async ({ name }, isNew) =>
 *       (await readNewest()).find((folder) => folder.name === name && isNew(folder)),
 *     )
 *
 * Where people can change what they have written before they try again, `update` puts that on what is there already.
 */
export function createOnce<Model, Saved extends { id: string } | null>(
  create: (model: Model) => Task<Saved>,
  find: (model: Model, isNew: (record: Made & { id: string }) => boolean) => PromiseLike<Saved | undefined>,
  update?: (saved: Saved, change: Change<Model>) => PromiseLike<Saved>,
): (model: Model) => Task<Saved> {
  let sent: { model: Model; at: number } | undefined
  const save = saveOnce(
    (model: Model) => {
      sent = { model, at: Date.now() }
      return create(model)
    },
    async (model) => {
      const before = update && sent ? sent.model : model
      const found = await find(before, (record) => isJustMade(record, sent?.at) && !answeredIds.has(record.id))
      return found && update && !isDeepEqual(before, model) ? update(found, { before, after: model }) : found
    },
  )
  return (model) =>
    save(model).map((saved) => {
      if (saved) answeredIds.add(saved.id)
      return saved
    })
}

/** What people have seen arrive isn't what they are waiting for. */
const answeredIds = new Set<string>()

interface Made {
  createdAt?: string
  updatedAt?: string
}

/** Whether somebody can have made it just now, or at `moment`. The clocks of server and device may differ a little. */
export const isJustMade = ({ updatedAt = '', createdAt = updatedAt }: Made, moment = Date.now()): boolean =>
  moment - Date.parse(createdAt) < 5 * 60 * 1000

/** What is gone is deleted, whoever has done it. `read` asks for it when no answer came. */
export const deleteOnce = (deletion: Task<unknown>, read: () => PromiseLike<unknown>): Task<true> =>
  unlessDone(
    deletion.map((): true => true),
    async (failure) => {
      if (isNotFound(failure)) return true
      if (!isWithoutAnswer(failure)) return undefined
      const isThere = await read().then(Boolean, (reason: unknown) => !isNotFound(reason))
      return isThere ? undefined : true
    },
  )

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
        if (done === undefined) throw markAsSafe(failure)
        return done
      }),
    )
    return action.cancel
  })

const mayBeDone = (failure: unknown) =>
  isWithoutAnswer(failure) || (failure instanceof RequestFailure && (failure.error.status ?? 500) < 500)

/** Whether people have to look before they try again. What goes through the functions above looks by itself. */
export const mayHaveWorked = (failure: unknown): boolean =>
  isWithoutAnswer(failure) && !(failure instanceof Error && safeFailures.has(failure))

const safeFailures = new WeakSet<Error>()

function markAsSafe(failure: unknown): unknown {
  if (failure instanceof Error) safeFailures.add(failure)
  // Others have come in between.
  if (failure instanceof RequestFailure) noteFailedRequest(failure.request)
  return failure
}

/** Whether nobody knows if the server has done what it was asked: it said nothing, or a gateway spoke for it. */
export const isWithoutAnswer = (failure: unknown): boolean =>
  failure instanceof RequestFailure &&
  (failure.status === 'HTTP request failed' || [502, 504].includes(failure.error.status ?? 0))
