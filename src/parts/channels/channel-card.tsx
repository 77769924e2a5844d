import type { Channel, ChannelGroup } from '~/data/channels/channel'
import { getChannelPicture } from '~/data/channels/channel-picture'
import { translateChannelTypeLabel } from '~/data/channels/labels'
import { cssColorOf } from '~/kit/styles/color'
import { RecordCard } from '~/parts/records/record-card'

/** A channel in a grid. */
export const ChannelCard = ({ channel }: { channel: Channel }) => (
  <RecordCard
    kind="channel"
    imageSrc={getChannelPicture(channel)}
    tint={channel.iconColor && cssColorOf(channel.iconColor)}
    name={channel.name}
    note={translateChannelTypeLabel(channel.type)}
  />
)

export const ChannelGroupCard = ({ group }: { group: ChannelGroup }) => (
  <RecordCard
    kind="channel-group"
    imageSrc={group.backgroundURL}
    tint={group.backgroundColor && cssColorOf(group.backgroundColor)}
    name={group.name}
  />
)
