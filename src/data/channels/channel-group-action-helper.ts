import { modalHelper } from '~/data/dialogs/modal-helper'
import { routerService } from '~/platform/router/router'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { doToAll, listNames } from './batch-report'
import type { ChannelGroup } from './channel'
import { askToDelete } from '~/platform/ask-to-delete'
import { channelGroupHelper } from './channel-group-helper'
import { channelGroupService } from './channel-group-service'

/** What menus do with channel groups. People hear how it went, and lists hear of it from the events of the client. */
export const channelGroupActionHelper = {
  onAction(action: string, group: ChannelGroup): void {
    const { id, name } = group
    if (action === 'edit') void routerService.goTo(channelGroupHelper.findPage(group))
    else if (action === 'profile') void modalHelper.openProfileModal({ type: 'channelgroup', id, name })
    else if (action === 'copy') void copyGroup(group)
    else if (action === 'delete') void channelGroupActionHelper.deleteGroup(group)
    else if (action === 'export') void modalHelper.openChannelExportModal({ channelGroups: [group] })
  },

  onGroupAction(action: string, groups: readonly ChannelGroup[]): void {
    if (action === 'copy') void batchCopyGroups(groups)
    else if (action === 'delete') void batchDeleteGroups(groups)
    else if (action === 'export') void modalHelper.openChannelExportModal({ channelGroups: [...groups] })
  },

  /** Asks first. Answers whether the group is gone. Its channels stay. */
  async deleteGroup(group: Pick<ChannelGroup, 'id' | 'name'>): Promise<boolean> {
    const isWanted = await askToDelete(
      t(
        'CHANNELS.GROUPS.MESSAGES.DELETE',
        'You are about to delete the channel group {{name}}. Once deleted, it will be removed from all users and displays it has been published to. Do you wish to proceed?',
        { name: listNames([group]) },
      ),
    )
    return isWanted && (await doToAll([group], remove, textsOfDeletion())).length > 0
  },
}

async function copyGroup({ id }: ChannelGroup): Promise<void> {
  const copy = await channelGroupService.copyChannelGroup(id).catch(() => null)
  if (!copy) {
    notificationHelper.showError(t('CHANNELS.GROUPS.ERRORS.NOT_COPIED', 'Error copying the channel group.'))
    return
  }
  const address = escapeHtml(`#!/channels/groups/${encodeURIComponent(copy.id)}/edit`)
  notificationHelper.showSuccess(
    t('CHANNELS.GROUPS.MESSAGES.COPIED', 'The channel group {{group}} was copied successfully.', {
      group: `<a href="${address}">${escapeHtml(copy.name)}</a>`,
    }),
  )
}

const batchCopyGroups = (groups: readonly ChannelGroup[]) =>
  doToAll(groups, async ({ id }) => (await channelGroupService.copyChannelGroup(id)) ?? Promise.reject(), {
    failed: (name) =>
      t('CHANNELS.GROUPS.ERRORS.ONE_NOT_COPIED', 'The channel group {{name}} failed to copy.', { name }),
    allDone: (count) =>
      t('CHANNELS.GROUPS.MESSAGES.ALL_COPIED', '{{count}} channel groups have been copied.', { count }),
  })

async function batchDeleteGroups(groups: readonly ChannelGroup[]): Promise<void> {
  const isWanted = await askToDelete(
    t(
      'CHANNELS.GROUPS.MESSAGES.DELETE_ALL',
      'You are about to delete the following channel groups:<br>{{names}}<br>Once deleted, they will be removed from all users and displays they have been published to. Do you wish to proceed?',
      { names: listNames(groups) },
    ),
  )
  if (isWanted) await doToAll(groups, remove, textsOfDeletion())
}

const remove = ({ id }: Pick<ChannelGroup, 'id'>) => channelGroupService.deleteChannelGroup(id)

const textsOfDeletion = () => ({
  done: (name: string) =>
    t('CHANNELS.GROUPS.MESSAGES.DELETED', 'The channel group {{name}} has been deleted.', { name }),
  failed: (name: string) =>
    t('CHANNELS.GROUPS.ERRORS.NOT_DELETED', 'The channel group {{name}} could not be deleted.', { name }),
  allDone: (count: number) =>
    t('CHANNELS.GROUPS.MESSAGES.ALL_DELETED', '{{count}} channel groups have been deleted.', { count }),
})
