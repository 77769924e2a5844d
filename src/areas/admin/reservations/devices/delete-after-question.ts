import { modalService } from '~/platform/dialogs'
import { tellOutcome } from '~/platform/requests/tell-outcome'
import { t } from '~/platform/texts/texts'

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
  const isSure = await modalService.confirm({ title, content: question, confirmLabel, isDestructive: true })
  return isSure && tellOutcome(remove(), done, failure)
}
