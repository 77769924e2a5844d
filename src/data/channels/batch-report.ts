import { changeEach, describeNotChanged } from '~/platform/requests/batch-result'
import { escapeHtml } from '~/platform/texts/markup'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { announceTogether } from './channel-events'

interface BatchTexts<Item> {
  /** Of one, whose name comes as markup. Nothing where people see it by themselves. */
  done?: (name: string, item: Item) => string
  failed: (name: string, item: Item) => string
  allDone: (count: number) => string
}

/** So many toasts have room on a phone. */
const mostToasts = 3

/**
 * Does something to each of these, a few at a time, and says how each went. Of many, one toast says it for all, and names
 * those with which it didn't work. Answers what has become of the others.
 */
export async function doToAll<Item extends { id: string; name: string }, Result>(
  items: readonly Item[],
  act: (item: Item) => PromiseLike<Result>,
  { done, failed, allDone }: BatchTexts<Item>,
): Promise<Result[]> {
  const results = new Map<Item, Result>()
  const refused = await announceTogether(() =>
    changeEach(items, async (item) => void results.set(item, await act(item))),
  )
  if (items.length <= mostToasts) {
    for (const item of items) {
      const name = listNames([item])
      const reason = refused.find(({ id }) => id === item.id)?.message
      if (reason !== undefined) {
        notificationHelper.showError(failed(name, item) + (reason && `<br>${escapeHtml(reason)}`))
      } else if (done) notificationHelper.showSuccess(done(name, item))
    }
  } else if (refused.length === 0) notificationHelper.showSuccess(allDone(results.size))
  else {
    const names = describeNotChanged(refused, items)
    const text = t('CHANNELS.ERRORS.SOME_FAILED', 'It didn’t work for these:<br>{{names}}', { names })
    notificationHelper.showError(results.size > 0 ? `${allDone(results.size)}<br>${text}` : text)
  }
  return [...results.values()]
}

/** "<b>Lunch</b>, <b>Tides</b>" */
export const listNames = (items: readonly { name: string }[]): string =>
  items.map(({ name }) => `<b>${escapeHtml(readableName(name))}</b>`).join(', ')
