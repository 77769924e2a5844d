import { modalService } from '~/platform/dialogs'
import { readFailure } from '~/platform/requests/failure-texts'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

interface Deletion {
  title: string
  /** May hold a little markup, as all of these may. */
  question: string
  confirmLabel?: string
  remove(): PromiseLike<unknown>
  done: string
  /** Unless the server says why. */
  failure?: string
}

/** Deletes what people agree to, and says how it went. Answers whether it is gone. */
export async function deleteAfterQuestion(deletion: Deletion): Promise<boolean> {
  const { title, question, confirmLabel = t('COMMON.ACTIONS.DELETE', 'Delete'), remove, done, failure } = deletion
  const isSure = await modalService
    .openConfirmation({ title, content: question, confirmLabel, isDestructive: true })
    .catch(() => false)
  if (!isSure) return false
  try {
    await remove()
    notificationHelper.showSuccess(done)
    return true
  } catch (reason) {
    const said = readFailure(reason)
    notificationHelper.showError(said ? escapeHtml(said) : failure)
    return false
  }
}
