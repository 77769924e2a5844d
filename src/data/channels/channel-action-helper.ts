import { modalHelper } from '~/data/dialogs/modal-helper'
import { askToDelete } from '~/platform/ask-to-delete'
import { routerService } from '~/platform/router/router'
import { escapeHtml } from '~/platform/texts/markup'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { doToAll, listNames } from './batch-report'
import type { Channel } from './channel'
import { channelHelper } from './channel-helper'
import { channelService } from './channel-service'
import { publicChannelService } from './public-channel-service'

/** What menus do with channels. People hear how it went, and lists hear of it from the events of the clients. */
export const channelActionHelper = {
  onAction(action: string, channel: Channel): void {
    if (action === 'edit') void routerService.goTo(channelHelper.findPage(channel))
    else if (action === 'copy') void copyChannel(channel)
    else if (action === 'delete') void channelActionHelper.deleteChannel(channel)
    else if (action === 'export') void modalHelper.openChannelExportModal({ channels: [channel] })
  },

  onGroupAction(action: string, channels: readonly Channel[]): void {
    if (action === 'copy') void batchCopyChannels(channels)
    else if (action === 'delete') void batchDeleteChannels(channels)
    else if (action === 'export') void modalHelper.openChannelExportModal({ channels: [...channels] })
  },

  /** Asks first. Answers whether the channel is gone; one of another account is only unsubscribed. */
  async deleteChannel(channel: Channel): Promise<boolean> {
    const name = `<b>${escapeHtml(readableName(channel.name))}</b>`
    const isOwn = channel.origin === null
    const isWanted = await askToDelete(
      isOwn
        ? t(
            'CHANNELS.MESSAGES.DELETE',
            'You are about to delete the channel {{name}}. Once deleted, it will be removed from all users and displays it has been published to. Do you wish to proceed?',
            { name },
          )
        : t(
            'CHANNELS.MESSAGES.UNSUBSCRIBE',
            'You are about to unsubscribe from the channel {{name}}. Once unsubscribed, it will be removed from all users and displays it has been published to. Do you wish to proceed?',
            { name },
          ),
      isOwn ? undefined : t('CHANNELS.ACTIONS.UNSUBSCRIBE', 'Unsubscribe'),
    )
    return isWanted && (await doToAll([channel], remove, textsOfDeletion([channel]))).length > 0
  },
}

async function copyChannel({ id, type }: Channel): Promise<void> {
  const copy = await channelService.copyChannel(id, type).catch(() => null)
  if (!copy) {
    notificationHelper.showError(t('CHANNELS.ERRORS.NOT_COPIED', 'Error copying the channel.'))
    return
  }
  const address = escapeHtml(`#!/channels/${encodeURIComponent(copy.id)}/edit`)
  notificationHelper.showSuccess(
    t('CHANNELS.MESSAGES.COPIED', '{{channel}} was copied successfully.', {
      channel: `<a href="${address}">${escapeHtml(copy.name)}</a>`,
    }),
  )
}

const batchCopyChannels = (channels: readonly Channel[]) =>
  doToAll(
    channels,
    async ({ id, type, origin }) => {
      const copy = origin === null && (await channelService.copyChannel(id, type))
      return copy || Promise.reject()
    },
    {
      failed: (name, { origin }) =>
        origin === null
          ? t('CHANNELS.ERRORS.ONE_NOT_COPIED', 'The channel {{name}} failed to copy.', { name })
          : t(
              'CHANNELS.ERRORS.SUBSCRIBED_NOT_COPIED',
              'Channel {{name}} was not copied. Copying of a subscribed channel is not allowed.',
              { name },
            ),
      allDone: (count) => t('CHANNELS.MESSAGES.ALL_COPIED', '{{count}} channels have been copied.', { count }),
    },
  )

async function batchDeleteChannels(channels: readonly Channel[]): Promise<void> {
  const isWanted = await askToDelete(
    t(
      'CHANNELS.MESSAGES.DELETE_ALL',
      'You are about to delete the following channels:<br>{{names}}<br>Once deleted, they will be removed from all users and displays they have been published to. Do you wish to proceed?',
      { names: listNames(channels) },
    ),
  )
  if (isWanted) await doToAll(channels, remove, textsOfDeletion(channels))
}

/** A subscribed channel stays with those who share it. */
const remove = ({ id, type, origin }: Channel): Promise<true> =>
  origin === null ? channelService.deleteChannel(id, type) : publicChannelService.deleteSubscribedChannel(id)

const textsOfDeletion = (channels: readonly Channel[]) => ({
  done: (name: string, { origin }: Channel) =>
    origin === null
      ? t('CHANNELS.MESSAGES.DELETED', 'The channel {{name}} has been deleted.', { name })
      : t('CHANNELS.MESSAGES.UNSUBSCRIBED', 'You have unsubscribed from the channel {{name}}.', { name }),
  failed: (name: string) => t('CHANNELS.ERRORS.NOT_DELETED', 'The channel {{name}} could not be deleted.', { name }),
  allDone: (count: number) =>
    channels.every(({ origin }) => origin === null)
      ? t('CHANNELS.MESSAGES.ALL_DELETED', '{{count}} channels have been deleted.', { count })
      : t('CHANNELS.MESSAGES.ALL_REMOVED', '{{count}} channels have been removed.', { count }),
})
