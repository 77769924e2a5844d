import { resourceAdministrationClient } from '~/data/reservations/resource-administration-client'
import { modalService } from '~/platform/dialogs'
import { readFailure } from '~/platform/requests/failure-texts'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** Asks first, in these words. Answers whether the place is gone, and says so itself when it couldn't be deleted. */
export async function deletePlace(id: string, question: string): Promise<boolean> {
  const isSure = await modalService.ask({
    component: 'confirmationModal',
    size: 'sm',
    resolve: {
      title: t('COMMON.LABELS.CONFIRMATION', 'Confirmation'),
      content: question,
      confirmLabel: t('COMMON.ACTIONS.DELETE', 'Delete'),
      isDestructive: true,
    },
  })
  if (!isSure) return false
  try {
    await resourceAdministrationClient.deleteResource(id)
    return true
  } catch (reason) {
    notificationHelper.showError(
      escapeHtml(
        readFailure(reason) ??
          t('RESERVATIONS.RESOURCES.NOT_DELETED', 'Failed to delete the resource. Please try again'),
      ),
    )
    return false
  }
}
