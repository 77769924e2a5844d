import { modalService } from '~/platform/dialogs'
import { readFailure } from '~/platform/requests/failure-texts'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { type Grant, type GrantKind, nameGranted } from './grant'

/** Asks first, and names everybody who loses something. Answers whether they are gone. */
export async function deleteGrants(grants: readonly Grant[], kind: GrantKind): Promise<boolean> {
  const { texts } = kind
  const [first, ...others] = grants
  if (!first) return false
  const isOne = others.length === 0
  const isSure = await modalService
    .openConfirmation({
      title: t('COMMON.LABELS.CONFIRMATION', 'Confirmation'),
      content: isOne
        ? texts.confirmDelete(`<b>${escapeHtml(nameGranted(first.targets))}</b>`)
        : texts.confirmDeleteAll(grants.length),
      confirmLabel: isOne ? t('COMMON.ACTIONS.DELETE', 'Delete') : texts.deleteAll,
      isDestructive: true,
    })
    .catch(() => false)
  if (!isSure) return false
  try {
    await (isOne ? kind.deleteGrant(first.id) : kind.deleteGrants(grants.map(({ id }) => id)))
    return true
  } catch (failure) {
    const reason = readFailure(failure)
    notificationHelper.showError(reason ? escapeHtml(reason) : isOne ? undefined : texts.notDeleted)
    return false
  }
}
