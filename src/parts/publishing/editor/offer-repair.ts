import type { PublishedSource } from '~/data/publishing/editor-source'
import { checkOnce } from '~/data/publishing/sync-check'
import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** Asks whether to bring the directory in step, if it isn't. */
export async function offerRepair(source: PublishedSource): Promise<void> {
  const differences = await checkOnce(source)
  if (!differences) return
  const isRepaired = await modalService.ask({
    component: 'razPublishingRebuildTargets',
    size: 'publishing-rebuild-targets',
    resolve: { model: { source, differences } },
  })
  if (isRepaired) notificationHelper.showSuccess()
  if (isRepaired === false) {
    notificationHelper.showError(
      t('PUBLISHING.ERRORS.NOT_REPAIRED', 'Failed to fix out-of-sync publishing directory records.'),
    )
  }
}
