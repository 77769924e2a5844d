import { X } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import type { Channel } from '~/data/channels/channel'
import type { CollabChat } from '~/data/chats/chat'
import { chatEvents } from '~/data/chats/chat-events'
import { collabSubscriptionService } from '~/data/chats/collab-subscription-service'
import type { GridApi, GridRecord } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ChannelCard } from '~/parts/channels/channel-card'
import { modalService } from '~/platform/dialogs'
import { tellOutcome } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { titleOfChat } from '../chat-names'
import { readChatSettings } from './chat-settings'
import * as styles from './chat.css'

interface Props {
  chat: CollabChat
  isReadOnly: boolean
}

/** The channels that a chat follows. */
export function ClbChatChannels({ chat, isReadOnly }: Props) {
  const grid = useRef<GridApi<ChannelRow>>(null)
  const [missingCount, setMissingCount] = useState(0)
  useEffect(() => chatEvents.subscribe(({ item }) => item.id === chat.id && void grid.current?.reloadData()), [chat.id])
  const readChannels = async () => {
    const current = await collabSubscriptionService.getChat(chat.id)
    const { items, size } = await collabSubscriptionService.getChatChannels(current ?? {})
    setMissingCount(size - items.length)
    return { items: items.map(toRow), size: items.length }
  }
  return (
    <>
      {missingCount > 0 && (
        <p className={styles.note}>
          {t(
            'COLLAB.CHAT.MISSING_CHANNELS',
            '{{count | one: # more channel has been deleted, or isn’t visible to you. | other: # more channels have been deleted, or aren’t visible to you.}}',
            { count: missingCount },
          )}
        </p>
      )}
      <ItemGrid<ChannelRow>
        ref={grid}
        aria-label={t('COLLAB.CHAT.CHANNELS', 'Channels')}
        itemTemplate={ClbCardChannel}
        paging={{ type: 'virtual', itemsPerPage: 999 }}
        retrieveItemsAsync={readChannels}
        emptyState={
          <EmptyState
            imageSrc="images/collab/ctas/chats-no-channels-cta.svg"
            title={t('COLLAB.CHAT.NO_CHANNELS', 'This chat follows no channel yet')}
            text={t('COLLAB.CHAT.NO_CHANNELS_HINT', 'Add some, and what is new in them is posted to the chat.')}
            buttonText={t('COLLAB.CHAT.ADD_CHANNELS', 'Add channels')}
            onButtonClick={isReadOnly ? undefined : () => void addChannels(chat)}
          />
        }
        contextMenu={isReadOnly ? [] : [removeAction()]}
        onContextMenuClick={(_, { channel }) => void removeChannel(chat, channel)}
      />
    </>
  )
}

interface ChannelRow extends GridRecord {
  id: string
  name: string
  channel: Channel
}

const toRow = (channel: Channel): ChannelRow => ({ id: channel.id, name: readableName(channel.name), channel })

const ClbCardChannel = ({ item }: { item: ChannelRow }) => <ChannelCard channel={item.channel} />

const removeAction = () => ({ value: 'remove', label: t('COMMON.ACTIONS.REMOVE', 'Remove'), icon: X, isNegative: true })

/** Answers whether there are more now. */
export async function addChannels({ id, channels = [] }: CollabChat): Promise<boolean> {
  const model: { channels: readonly (string | { id: string })[]; postExistingContent?: boolean } = { channels }
  const isChosen = await modalService.ask({ component: 'clbAddChannels', size: 'lg', resolve: { model } })
  if (!isChosen) return false
  const ids = model.channels.map((channel) => (typeof channel === 'string' ? channel : channel.id))
  return tellOutcome(collabSubscriptionService.addChannels(id, ids, model.postExistingContent === true))
}

async function removeChannel(chat: CollabChat, channel: Channel): Promise<void> {
  const names = { channel: escapeHtml(readableName(channel.name)), chat: escapeHtml(titleOfChat(chat)) }
  const isSure = await modalService.confirm({
    title: t('COLLAB.CHAT.REMOVE_CHANNEL', 'Remove this channel?'),
    content: readChatSettings(chat.config).deleteOnChannelRemove
      ? t(
          'COLLAB.CHAT.REMOVE_WITH_POSTS',
          '<b>{{chat}}</b> no longer hears of <b>{{channel}}</b>, and its posts there are deleted.',
          names,
        )
      : t(
          'COLLAB.CHAT.REMOVE_WITHOUT_POSTS',
          '<b>{{chat}}</b> no longer hears of <b>{{channel}}</b>. What was posted stays.',
          names,
        ),
    confirmLabel: t('COMMON.ACTIONS.REMOVE', 'Remove'),
    isDestructive: true,
  })
  if (isSure) await tellOutcome(collabSubscriptionService.removeChannels(chat.id, [channel.id]))
}
