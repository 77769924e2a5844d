import { useState } from 'react'
import type { PlaylistItem } from '~/data/playlists/playlist'
import { playlistService } from '~/data/playlists/playlist-service'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { useOpenChannel } from '../editor/open-channel'
import { confirmItemRemoval } from './confirm-removal'
import { tellWhetherItWaits } from './tell-whether-it-waits'
import type { ApprovalHandlers } from './items/approval/approval-popover'

/** What people do with the only content of a zone, and with what somebody wants of it. */
export function useContentChanges({ id: itemId, name }: PlaylistItem) {
  const { id, playlist } = useOpenChannel()
  const [isBusy, setIsBusy] = useState(false)

  async function save(send: () => PromiseLike<unknown>, failureText?: string): Promise<void> {
    setIsBusy(true)
    try {
      tellWhetherItWaits(await send())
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
      if (await confirmItemRemoval(name))
        await save(
          () => playlistService.deletePlaylistItem(id, itemId),
          t('PLAYLISTS.ERRORS.NOT_DELETED', 'Failed to delete the content item.'),
        )
    },
  }
}
