import { ListVideo, MonitorPlay, Radio } from 'lucide-react'
import type { Channel } from '~/data/channels/channel'
import { getChannelPicture } from '~/data/channels/channel-picture'
import { readChannelType } from '~/data/channels/labels'
import { feedIconHelper } from '~/data/feeds/feed-icon-helper'
import type { IconShape } from '~/kit/icons/icon'
import { cssColorOf } from '~/kit/styles/color'
import { type ImageProfile, RAZEnums } from '~/platform/enums/raz-enums'

/** What can be seen of a channel without opening it. */
export type Seen = Pick<Channel, 'type' | 'iconColor' | 'thumbnailURL' | 'customThumbnailResourceId' | 'updatedAt'>

interface Look {
  imageSrc?: string
  /** For when there is no picture: the sign that somebody has chosen, or that of its type. */
  icon?: IconShape
  /** Its own colour, or that of its type. */
  tint: string
}

/** How a channel is recognised. Signs aren't pictures: they are painted in its colour. */
export function lookOfChannel(channel: Seen, profile?: ImageProfile): Look {
  const { type, iconColor, thumbnailURL = '', customThumbnailResourceId } = channel
  const { icon, tint } = looks[readChannelType(type)] ?? { tint: playlistBlue }
  const sign = customThumbnailResourceId ? undefined : feedIconHelper.findSingleToneIcon(thumbnailURL)
  return {
    imageSrc: sign ? undefined : getChannelPicture(channel, profile),
    icon: sign ?? icon,
    tint: iconColor ? cssColorOf(iconColor) : tint,
  }
}

const { Live, Playlist, Sign } = RAZEnums.ChannelType
const playlistBlue = '#1d7be3'
const looks: Readonly<Record<string, { icon: IconShape; tint: string }>> = {
  [Playlist]: { icon: ListVideo, tint: playlistBlue },
  [Live]: { icon: Radio, tint: '#ea777d' },
  [Sign]: { icon: MonitorPlay, tint: '#50d6b7' },
}
