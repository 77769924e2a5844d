import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'

/**
 * Asks what becomes of changes before people go on to something else. Answers whether they may go on: they stay when they
 * leave the question in another way.
 */
export async function askToApply(
  content: string,
  answers: { apply(): boolean | void | Promise<boolean>; discard(): void },
): Promise<boolean> {
  const answer = await modalService.choose({
    title: t('COMMON.LABELS.CONFIRMATION', 'Confirmation'),
    content,
    confirmLabel: t('COMMON.ACTIONS.APPLY', 'Apply'),
    cancelLabel: t('COMMON.ACTIONS.DISCARD', 'Discard'),
  })
  if (answer === 'confirm') return (await answers.apply()) !== false
  if (!answer) return false
  answers.discard()
  return true
}
