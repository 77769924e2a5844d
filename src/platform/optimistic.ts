import { runInAction } from 'mobx'
import { notificationHelper } from './toasts'

/**
 * Shows a change before the server has answered:
 *
 *   changeAtOnce(post, { isBookmarked: true }, () => postService.bookmark(post.id))
 *
 * When `send` fails, the record gets its old values back and a toast says so, with the text of `failure`, or what it makes of
 * the reason, if there is one. Answers whether the change was kept, and never rejects. What has been changed meanwhile stays.
 */
export async function changeAtOnce<T extends object>(
  record: T,
  patch: Partial<T>,
  send: () => PromiseLike<unknown>,
  { failure }: { failure?: string | ((reason: unknown) => string | undefined) } = {},
): Promise<boolean> {
  const change = apply(record, patch)
  underWay.push(change)
  try {
    await send()
    return true
  } catch (reason) {
    putBack(change)
    notificationHelper.showError(typeof failure === 'function' ? failure(reason) : failure)
    return false
  } finally {
    underWay.splice(underWay.indexOf(change), 1)
  }
}

interface Change {
  record: object
  fields: Map<string, { before: unknown; shown: unknown }>
}

/** Changes without an answer yet, oldest first. */
const underWay: Change[] = []

function apply(record: object, patch: object): Change {
  const fields: Change['fields'] = new Map()
  runInAction(() => {
    for (const [name, value] of Object.entries(patch)) {
      const before: unknown = Reflect.get(record, name)
      Reflect.set(record, name, value)
      // Read again: an observable record holds a copy of its own.
      fields.set(name, { before, shown: Reflect.get(record, name) })
    }
  })
  return { record, fields }
}

function putBack(change: Change): void {
  const later = underWay.slice(underWay.indexOf(change) + 1).filter(({ record }) => record === change.record)
  runInAction(() => {
    for (const [name, { before, shown }] of change.fields) {
      const next = later.find(({ fields }) => fields.has(name))?.fields.get(name)
      // Should the next change of this field fail too, it mustn't bring back what never was.
      if (next && next.before === shown) next.before = before
      else if (Reflect.get(change.record, name) === shown) Reflect.set(change.record, name, before)
    }
  })
}
