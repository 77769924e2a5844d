import { modalService } from './dialogs'
import { t } from './texts/texts'

/** Asks before something is gone for good. The text may hold a little markup. */
export const askToDelete = (content: string, confirmLabel = t('COMMON.ACTIONS.DELETE', 'Delete')): Promise<boolean> =>
  modalService.confirm({
    title: t('COMMON.LABELS.CONFIRMATION', 'Confirmation'),
    content,
    confirmLabel,
    isDestructive: true,
  })
