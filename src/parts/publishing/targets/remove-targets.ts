import type { PublishedSource } from '~/data/publishing/editor-source'
import type { PublishTarget } from '~/data/publishing/publish-to'
import { publishingHelper } from '~/data/publishing/publishing-helper'
import { modalService } from '~/platform/dialogs'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { notSaved } from './add-targets'
import { nameInWords } from './published-row'

/** Asks first. Answers the list that is left, and rejects when all stays as it was. */
export async function removeTargets(source: PublishedSource, targets: PublishTarget[]): Promise<PublishTarget[]> {
  const [first] = targets
  const named =
    targets.length === 1 && first
      ? nameInWords(first)
      : t('PUBLISHING.TARGETS.ENTRIES', '{{number}} entries', { number: targets.length })
  await modalService.openConfirmation({
    title: t('COMMON.LABELS.CONFIRMATION', 'Confirmation'),
    content: t('PUBLISHING.TARGETS.QUESTION_REMOVE', 'You are about to remove {{targets}}. Do you wish to proceed?', {
      targets: escapeHtml(named),
    }),
    confirmLabel: t('COMMON.ACTIONS.REMOVE', 'Remove'),
    isDestructive: true,
  })
  try {
    return await publishingHelper.deletePublishing(source, targets)
  } catch (reason) {
    notificationHelper.showError(notSaved(source))
    throw reason
  }
}
