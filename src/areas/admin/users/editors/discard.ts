import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'

/** Asks whoever is about to lose changes. For the guard of a dialog, and before another tab opens. */
export const askToDiscard = (): Promise<boolean> =>
  modalService
    .openConfirmation({
      title: t('USERS.DISCARD.TITLE', 'Unsaved Changes'),
      content: t('USERS.DISCARD.TEXT', 'You have unsaved changes. Do you wish to proceed and lose your changes?'),
      confirmLabel: t('USERS.DISCARD.CONFIRM', 'Discard'),
      isDestructive: true,
    })
    .catch(() => false)
