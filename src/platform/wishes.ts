import { isDeepEqual } from './equality'
import { isRefusal } from './requests/request-service'
import { sendPatiently } from './requests/repeated-requests'

interface Wish<Value> {
  /** What the server had when it last answered. */
  had: Value
  /** A lost answer leaves open what it has now. */
  isUnsure?: boolean
  wanted: Value
  send: (value: Value) => PromiseLike<unknown>
}

interface Rules<Value> {
  /** Draws a wish, and also what the server has after it said no. */
  show: (id: string, value: Value) => void
  /**
   * Called when nothing is under way any more, with what the server has now. After a failure, which it is told, `show` has
   * put everything back.
   */
  settled?: (id: string, isKept: boolean, failure: unknown, value: Value) => void
  /** For wishes that don't go to our server: which failures stay, so that nothing is sent again after them. */
  isFinal?: (failure: unknown) => boolean
}

/**
 * For what people switch faster than a line answers, such as a like:
 *
 *     const bookmarks = createWishes({ show: (postId, isBookmarked) => … })
 *     await bookmarks.wish(postId, { had: false, wanted: true, send: (isBookmarked) => … })
 *
 * Each wish shows at once. For each record one request is under way at a time, and the last wish goes last; those in
 * between don't go out at all. Rejects when the last one failed.
 */
export function createWishes<Value>({ show, settled, isFinal = () => false }: Rules<Value>) {
  const underWay = new Map<string, Wish<Value> & { outcome: Promise<void> }>()

  async function fulfil(id: string, wish: Wish<Value>): Promise<void> {
    const { had, wanted, send, isUnsure } = wish
    if (!isUnsure && isDeepEqual(had, wanted)) return
    const isLast = () => isDeepEqual(wish.wanted, wanted)
    try {
      await sendPatiently(
        () => send(wanted),
        (failure) => isLast() && !isFinal(failure),
      )
      Object.assign(wish, { had: wanted, isUnsure: false })
    } catch (failure) {
      if (isLast()) {
        show(id, had)
        throw failure
      }
      if (!isRefusal(failure)) wish.isUnsure = true
    }
    return fulfil(id, wish)
  }

  return {
    wish(id: string, wish: Omit<Wish<Value>, 'isUnsure'>): Promise<void> {
      show(id, wish.wanted)
      const earlier = underWay.get(id)
      if (earlier) {
        Object.assign(earlier, { wanted: wish.wanted, send: wish.send })
        return earlier.outcome
      }
      const current: Wish<Value> = { ...wish }
      const end = (isKept: boolean, failure?: unknown) => {
        underWay.delete(id)
        settled?.(id, isKept, failure, current.had)
      }
      const outcome = fulfil(id, current).then(
        () => end(true),
        (failure: unknown) => {
          end(false, failure)
          throw failure
        },
      )
      underWay.set(id, Object.assign(current, { outcome }))
      return outcome
    },
  }
}
