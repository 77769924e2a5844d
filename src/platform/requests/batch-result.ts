import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** How a change of several records went: true, or those that the server has refused. All others are changed. */
export type BatchResult = true | { id: string; message: string }[]
export type BatchAnswer = { result: BatchResult }

/** Says that all is done, or names what the server has refused, and why. Answers the ids of those. */
export function reportBatch(
  result: BatchResult,
  items: readonly { id: string; name?: string }[],
  done?: string,
): readonly string[] {
  if (!Array.isArray(result) || result.length === 0) {
    notificationHelper.showSuccess(done)
    return []
  }
  const lines = result.map(({ id, message }) => {
    const name = items.find((item) => item.id === id)?.name || id
    return `<b>${escapeHtml(name)}</b>: ${escapeHtml(message)}`
  })
  notificationHelper.showError(lines.join('<br>'), t('COMMON.LABELS.NOT_CHANGED', 'Not changed'))
  return result.map(({ id }) => id)
}
