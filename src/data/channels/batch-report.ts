import { escapeHtml } from '~/platform/texts/markup'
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
 * Does something to all of these at once, and says how each went. Of many, one toast says it for all, and names those
 * with which it didn't work. Answers what has become of the others.
 */
export async function doToAll<Item extends { name: string }, Result>(
  items: readonly Item[],
  act: (item: Item) => PromiseLike<Result>,
  { done, failed, allDone }: BatchTexts<Item>,
): Promise<Result[]> {
  const isShort = items.length <= mostToasts
  const attempts = await announceTogether(() =>
    Promise.all(
      items.map(async (item) => {
        const name = `<b>${escapeHtml(item.name)}</b>`
        try {
          const result = await act(item)
          if (isShort && done) notificationHelper.showSuccess(done(name, item))
          return { result }
        } catch {
          if (isShort) notificationHelper.showError(failed(name, item))
          return { failedName: name }
        }
      }),
    ),
  )
  const results = attempts.flatMap((attempt) => ('result' in attempt ? [attempt.result as Result] : []))
  const names = attempts.flatMap(({ failedName }) => failedName ?? [])
  if (!isShort && names.length === 0) notificationHelper.showSuccess(allDone(results.length))
  if (!isShort && names.length > 0) {
    const text = t('CHANNELS.ERRORS.SOME_FAILED', 'It didn’t work for these:<br>{{names}}', { names: names.join(', ') })
    notificationHelper.showError(results.length > 0 ? `${allDone(results.length)}<br>${text}` : text)
  }
  return results
}

/** "<b>Lunch</b>, <b>Tides</b>" */
export const listNames = (items: readonly { name: string }[]): string =>
  items.map(({ name }) => `<b>${escapeHtml(name)}</b>`).join(', ')
