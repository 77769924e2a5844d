import type { Channel } from '~/data/channels/channel'
import { getChannelPicture } from '~/data/channels/channel-picture'
import type { ChannelType } from '~/platform/enums/raz-enums'

/** A channel to choose. Whoever asked for one gets it like this. */
export interface ChannelItem {
  id: string
  name: string
  type: ChannelType
  thumbnail?: string
  color?: string
  /** For a `RecordIcon`. */
  icon: { thumbnail?: string }
  sourceItem: Channel
}

export function toChannelItem(channel: Channel): ChannelItem {
  const { id, name, type, iconColor: color } = channel
  const thumbnail = getChannelPicture(channel)
  return { id, name, type, thumbnail, color, icon: { thumbnail }, sourceItem: channel }
}
