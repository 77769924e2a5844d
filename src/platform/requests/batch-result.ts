import { forEachFew } from '~/platform/promises'
import { escapeHtml } from '~/platform/texts/markup'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { readFailure } from './failure-texts'

/** How a change of several records went: true, or those that the server has refused. All others are changed. */
export type BatchResult = true | NotChanged[]
export type BatchAnswer = { result: BatchResult }

export interface NotChanged {
  id: string
  /** Empty when nobody knows why. */
  message: string
}

/**
 * Makes a change to each of these, a few at a time, and goes on when one fails. Answers those that aren't changed, in their
 * order.
 */
export async function changeEach<Item extends { id: string }>(
  items: readonly Item[],
  change: (item: Item) => PromiseLike<unknown>,
): Promise<NotChanged[]> {
  const reasons = new Map<string, string>()
  await forEachFew(items, async (item) => {
    try {
      await change(item)
    } catch (failure) {
      reasons.set(item.id, readFailure(failure) ?? '')
    }
  })
  return items.flatMap(({ id }) => {
    const message = reasons.get(id)
    return message === undefined ? [] : { id, message }
  })
}

/** Says that all is done, or for how many it is, and names what the server has refused, and why. Answers the ids of those. */
export function reportBatch(
  result: BatchResult,
  items: readonly { id: string; name?: string }[],
  done?: string,
  failed = t('COMMON.LABELS.NOT_CHANGED', 'Not changed'),
): readonly string[] {
  if (!Array.isArray(result) || result.length === 0) {
    notificationHelper.showSuccess(done)
    return []
  }
  const count = items.length
  const changed = count - result.length
  const title =
    changed > 0
      ? t('COMMON.LABELS.SOME_CHANGED', '{{changed}} of {{count}} went through. Not these:', { changed, count })
      : failed
  notificationHelper.showError(describeNotChanged(result, items), title)
  return result.map(({ id }) => id)
}

/** So many are named. */
const mostLines = 6

/** As markup: "<b>Lunch</b>: It is shown in the canteen.<br>…" */
export function describeNotChanged(
  result: readonly NotChanged[],
  items: readonly { id: string; name?: string }[],
): string {
  const named = result.length > mostLines ? result.slice(0, mostLines - 1) : result
  const lines = named.map(({ id, message }) => {
    const name = items.find((item) => item.id === id)?.name || id
    return `<b>${escapeHtml(name)}</b>${message && `: ${escapeHtml(message)}`}`
  })
  const rest = result.length - named.length
  return [...lines, ...(rest > 0 ? [itemCount(rest, 'more item')] : [])].join('<br>')
}
