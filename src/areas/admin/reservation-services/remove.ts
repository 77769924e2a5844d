import { modalService } from '~/platform/dialogs'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'

interface Removal {
  name: string
  /** What follows, in a sentence. */
  consequence: string
  remove(): PromiseLike<unknown>
}

/** Asks before something goes. The lists hear of it themselves. */
export async function askToRemove({ name, consequence, remove }: Removal): Promise<void> {
  const isSure = await modalService.confirm({
    title: t('SERVICES.DELETE_TITLE', 'Delete {{name}}?', { name }),
    content: escapeHtml(consequence),
    confirmLabel: t('COMMON.ACTIONS.DELETE', 'Delete'),
    isDestructive: true,
  })
  if (!isSure) return
  try {
    await remove()
  } catch (reason) {
    tellFailure(
      reason,
      t('SERVICES.NOT_DELETED', '{{name}} wasn’t deleted. Please try again.', { name: escapeHtml(name) }),
    )
  }
}
