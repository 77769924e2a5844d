import type { FeedPost } from '~/data/posts/post'
import { isDeepEqual } from '~/platform/equality'
import { sendPatiently } from '~/platform/requests/repeated-requests'
import type { Task } from '~/platform/requests/task'
import { notificationHelper } from '~/platform/toasts'
import { findPost, heldPosts, mapPosts, writeHere, type HeldPosts } from './held-posts'

/** What is different in a post, or how to find that out. */
type PostChange = Partial<FeedPost> | ((post: FeedPost) => Partial<FeedPost>)

/**
 * Changes a post wherever the cache holds it: in every list, and alone. Only what shows this post is drawn again, and no
 * list is read.
 *
 *     changePost(post.id, { isBookmarked: true })
 */
export function changePost(id: string, change: PostChange): void {
  for (const { query, posts } of heldPosts()) {
    writeHere(
      query,
      mapPosts(posts, (post) => (post.id === id ? apply(change, post) : post)),
    )
  }
}

function apply(change: PostChange, post: FeedPost): FeedPost {
  const changed = { ...post, ...(typeof change === 'function' ? change(post) : change) }
  return isDeepEqual(changed, post) ? post : changed
}

/**
 * Shows a change before the server has it. Lists that are read meanwhile, or were asked for before, don't undo it. The
 * aspect names what changes, such as "bookmark": a later change of the same aspect takes the place of an earlier one.
 */
export function showChange(id: string, aspect: string, change: PostChange): void {
  shownEarly.set(`${aspect} ${id}`, { id, change })
  changePost(id, change)
}

/** The server has answered, or won't. Whoever failed has shown the old values again. */
export function settleChange(id: string, aspect: string, isKept: boolean): void {
  const key = `${aspect} ${id}`
  const shown = shownEarly.get(key)
  if (!shown) return
  if (isKept && readings.size > 0) shown.unknownTo = new Set(readings)
  else shownEarly.delete(key)
}

/**
 * For a single change that people don't take back at once: shows it, sends it, and on failure puts back what was there and
 * says so. Rejects then.
 */
export async function changePostAtOnce(
  id: string,
  aspect: string,
  change: Partial<FeedPost>,
  { send, failure }: { send: () => PromiseLike<unknown>; failure: string },
): Promise<void> {
  const before = findPost(id)
  showChange(id, aspect, change)
  try {
    await sendPatiently(send)
    settleChange(id, aspect, true)
  } catch (reason) {
    settleChange(id, aspect, false)
    if (before) changePost(id, (post) => oldValues(post, change, before))
    notificationHelper.showError(failure)
    throw reason
  }
}

/** What has been changed again meanwhile stays. */
const oldValues = (post: FeedPost, change: Partial<FeedPost>, before: FeedPost): Partial<FeedPost> => {
  const fields = Object.keys(change).filter((field) =>
    isDeepEqual(Reflect.get(post, field), Reflect.get(change, field)),
  )
  return Object.fromEntries(fields.map((field) => [field, Reflect.get(before, field)]))
}

interface ShownChange {
  id: string
  change: PostChange
  /** Once the server has it: the readings that began before, and may not know of it. */
  unknownTo?: Set<symbol>
}

const shownEarly = new Map<string, ShownChange>()
const readings = new Set<symbol>()

/**
 * Every loader of posts reads through this, so that what people have just changed stays as they see it. Takes the signal
 * of the query, and gives up the request with it.
 */
export async function readWithChanges<Data extends HeldPosts>(read: Task<Data>, signal?: AbortSignal): Promise<Data> {
  const reading = Symbol('reading')
  readings.add(reading)
  const end = () => endReading(reading)
  signal?.addEventListener(
    'abort',
    () => {
      read.cancel()
      end()
    },
    { once: true },
  )
  try {
    const data = await read
    const changes = [...shownEarly.values()].filter(({ unknownTo }) => !unknownTo || unknownTo.has(reading))
    return mapPosts(data, (post) =>
      changes.filter(({ id }) => id === post.id).reduce((changed, { change }) => apply(change, changed), post),
    )
  } finally {
    end()
  }
}

function endReading(reading: symbol): void {
  readings.delete(reading)
  for (const [key, { unknownTo }] of shownEarly) {
    if (unknownTo?.delete(reading) && unknownTo.size === 0) shownEarly.delete(key)
  }
}
