import { useState } from 'react'
import type { PlaylistItem } from '~/data/playlists/playlist'
import { playlistService } from '~/data/playlists/playlist-service'
import { modalService } from '~/platform/dialogs'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { useOpenChannel } from '../editor/open-channel'
import type { ApprovalHandlers } from './items/approval/approval-popover'

/** What people do with the only content of a zone, and with what somebody wants of it. */
export function useContentChanges({ id: itemId, name }: PlaylistItem) {
  const { id, playlist } = useOpenChannel()
  const [isBusy, setIsBusy] = useState(false)

  async function save(send: () => PromiseLike<unknown>, failureText?: string): Promise<void> {
    setIsBusy(true)
    try {
      await send()
      notificationHelper.showSuccess()
      // The zone follows the playlist.
      await playlist.read()
    } catch {
      notificationHelper.showError(failureText)
    }
    setIsBusy(false)
  }

  const approval: ApprovalHandlers = {
    onApprovalUpdate: (decision) => void save(() => playlistService.updatePlaylistItemApproval(id, itemId, decision)),
    onApprovalUndo: () => void save(() => playlistService.undoPlaylistItemApproval(id, itemId)),
    onApprovalDismiss: () =>
      void save(
        () => playlistService.dismissPlaylistItemApproval(id, itemId),
        t('APPROVALS.ERRORS.NOT_DISMISSED', 'Error dismissing the playlist item approval.'),
      ),
  }
  return {
    isBusy,
    approval,
    async remove(): Promise<void> {
      if (await confirmRemoval(name))
        await save(
          () => playlistService.deletePlaylistItem(id, itemId),
          t('PLAYLISTS.ERRORS.NOT_DELETED', 'Failed to delete the content item.'),
        )
    },
  }
}

const confirmRemoval = (name: string): Promise<boolean> =>
  modalService
    .openConfirmation({
      title: t('COMMON.LABELS.CONFIRMATION', 'Confirmation'),
      content: t(
        'PLAYLISTS.ITEMS.REMOVE_ONE',
        'You are about to remove the content <b>{{name}}</b>. Do you wish to proceed?',
        { name: escapeHtml(name) },
      ),
      confirmLabel: t('COMMON.ACTIONS.REMOVE', 'Remove'),
      isDestructive: true,
    })
    .catch(() => false)
