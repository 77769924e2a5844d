import { modalService } from '~/platform/dialogs'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'

/** Asks before something leaves a playlist. The text may hold a little markup. */
export const confirmRemoval = (content: string): Promise<boolean> =>
  modalService
    .openConfirmation({
      title: t('COMMON.LABELS.CONFIRMATION', 'Confirmation'),
      content,
      confirmLabel: t('COMMON.ACTIONS.REMOVE', 'Remove'),
      isDestructive: true,
    })
    .catch(() => false)

export const confirmItemRemoval = (name: string): Promise<boolean> =>
  confirmRemoval(
    t('PLAYLISTS.ITEMS.REMOVE_ONE', 'You are about to remove the content <b>{{name}}</b>. Do you wish to proceed?', {
      name: escapeHtml(name),
    }),
  )
