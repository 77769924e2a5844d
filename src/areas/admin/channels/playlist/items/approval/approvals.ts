import type { ChangeSet, ChangeSetDecision, PlaylistItem, PlaylistSource } from '~/data/playlists/playlist'
import { playlistService } from '~/data/playlists/playlist-service'
import { modalService } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { serviceUtils } from '~/platform/requests/service-utils'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { ItemChanges } from '../item-changes'
import type { ItemsStore } from '../items-store'
import type { ApprovalHandlers } from './approval-popover'
import type { ShownChange } from './request-texts'

const { Pending } = RAZEnums.ChangeSetStatus
const { Folder } = RAZEnums.PlaylistSourceType

/** The change to speak of at an item: its own, or else that of the folder that brought it. Approvers need no answers. */
export function findShownChange(
  { changeSets }: Pick<PlaylistItem, 'changeSets'>,
  folder: PlaylistSource | undefined,
  isApprover: boolean,
): ShownChange | undefined {
  const waiting = changeSets.filter(({ status }) => status === Pending)
  const own = changeSets[0] && { ...changeSets[0], _actions: waiting.map(({ action }) => action) }
  const [ofFolder] = folder?.changeSets ?? []
  const change = own ?? (ofFolder && { ...ofFolder, _inherit: true, _folderName: folder?.name })
  const isShown = change?.status === Pending || (!isApprover && change && isAnswer(change))
  return isShown ? change : undefined
}

const isAnswer = ({ status }: Pick<ChangeSet, 'status'>) =>
  status === RAZEnums.ChangeSetStatus.Approved || status === RAZEnums.ChangeSetStatus.Declined

/** What people do about the request at one item. */
export function itemApproval({ id: itemId }: Pick<PlaylistItem, 'id'>, channelId: string, changes: ItemChanges) {
  const handlers: ApprovalHandlers = {
    onApprovalUpdate: (decision) =>
      void changes.save(() => playlistService.updatePlaylistItemApproval(channelId, itemId, decision)),
    onApprovalUndo: () => void changes.save(() => playlistService.undoPlaylistItemApproval(channelId, itemId)),
    onApprovalDismiss: () =>
      void changes.save(
        () => playlistService.dismissPlaylistItemApproval(channelId, itemId),
        t('APPROVALS.ERRORS.NOT_DISMISSED', 'Error dismissing the playlist item approval.'),
      ),
  }
  return handlers
}

/** The same for a whole folder. */
export function folderApproval({ id: sourceId }: Pick<PlaylistSource, 'id'>, channelId: string, changes: ItemChanges) {
  const handlers: ApprovalHandlers = {
    onApprovalUpdate: (decision) =>
      void changes.save(() => playlistService.updatePlaylistSourceApproval(channelId, sourceId, decision)),
    onApprovalUndo: () => void changes.save(() => playlistService.undoPlaylistSourceApproval(channelId, sourceId)),
    onApprovalDismiss: (changeSetId) =>
      void changes.save(() => playlistService.dismissPlaylistSourceApproval(channelId, sourceId, changeSetId)),
  }
  return handlers
}

/** Everything that waits in this list, on all of its pages. Undefined when nobody can tell. */
export async function findRequests(store: ItemsStore): Promise<string[] | undefined> {
  try {
    return await readWaiting(store)
  } catch {
    notificationHelper.showError(t('APPROVALS.ERRORS.NOT_READ', 'The requests didn’t load. Please try again.'))
    return undefined
  }
}

/** Asks once for a yes or no to these, and to nothing that comes meanwhile. */
export async function decideOnAll(
  requests: readonly string[],
  operation: string,
  { store, changes }: { store: ItemsStore; changes: ItemChanges },
): Promise<void> {
  if (requests.length === 0) {
    notificationHelper.showInfo(t('APPROVALS.LABELS.NOTHING', 'Nothing waits for a yes anymore.'))
    void store.refresh()
    return
  }
  const config = { operation, count: requests.length }
  const decision = await modalService.ask({ component: 'razApprovalModal', size: 'lg', resolve: { config } })
  if (!decision) return
  const decisions: ChangeSetDecision[] = requests.map((id) => ({ id, ...decision }))
  await changes.save(() => playlistService.updateAllApprovals(store.state.part.playlistChannel.id, decisions))
}

async function readWaiting({ state }: ItemsStore): Promise<string[]> {
  const { playlistChannel, zone } = state.part
  const inZone = criteriaHelper.withFilters({ limit: 500 }, { zoneIds: zone?.zoneId })
  const ofFolders = criteriaHelper.withFilters(inZone, { type: Folder, pending: true })
  const [items, folders] = await Promise.all([
    serviceUtils.getAllItemsPaged(playlistService.getPlaylistItems, playlistChannel.id, true, inZone),
    serviceUtils.getAllItemsPaged(playlistService.getPlaylistSources, playlistChannel.id, ofFolders),
  ])
  const all = [...items.items, ...folders.items].flatMap(({ changeSets }) => changeSets)
  return [...new Set(all.filter(({ status }) => status === Pending).map(({ id }) => id))]
}
