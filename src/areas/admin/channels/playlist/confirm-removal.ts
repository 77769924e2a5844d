import { askToDelete } from '~/platform/ask-to-delete'
import { escapeHtml } from '~/platform/texts/markup'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'

/** Asks before something leaves a playlist. The text may hold a little markup. */
export const confirmRemoval = (content: string): Promise<boolean> =>
  askToDelete(content, t('COMMON.ACTIONS.REMOVE', 'Remove'))

export const confirmItemRemoval = (name: string): Promise<boolean> =>
  confirmRemoval(
    t('PLAYLISTS.ITEMS.REMOVE_ONE', 'You are about to remove the content <b>{{name}}</b>. Do you wish to proceed?', {
      name: escapeHtml(readableName(name)),
    }),
  )
