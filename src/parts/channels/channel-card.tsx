import type { Channel, ChannelGroup } from '~/data/channels/channel'
import { readCount } from '~/data/channels/channel-facts'
import { getChannelGroupPicture } from '~/data/channels/channel-picture'
import { translateChannelTypeLabel } from '~/data/channels/labels'
import { cssColorOf } from '~/kit/styles/color'
import { RecordCard } from '~/parts/records/record-card'
import { itemCount } from '~/platform/texts/item-count'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { lookOfChannel } from './channel-look'

/** A channel in a grid. Below its name there is room for one thing: what sets it apart, or else its type. */
export function ChannelCard({ channel }: { channel: Channel }) {
  const { imageSrc, icon, tint } = lookOfChannel(channel)
  return (
    <RecordCard
      kind="channel"
      icon={icon}
      imageSrc={imageSrc}
      tint={tint}
      name={readableName(channel.name)}
      note={markOf(channel) ?? translateChannelTypeLabel(channel.type)}
    />
  )
}

/** What sets a channel apart from most, in a word or two. */
export function markOf(channel: Channel): string | undefined {
  if (channel.origin) return t('CHANNELS.LABELS.SUBSCRIBED', 'Subscribed')
  return readCount(channel, 'pendingapprovals') ? t('CHANNELS.LABELS.CHANGES_WAIT', 'Changes wait') : undefined
}

export const ChannelGroupCard = ({ group }: { group: ChannelGroup }) => (
  <RecordCard
    kind="channel-group"
    imageSrc={getChannelGroupPicture(group)}
    tint={group.backgroundColor && cssColorOf(group.backgroundColor)}
    name={readableName(group.name)}
    note={itemCount(group.channels.length, 'channel')}
  />
)
