import { ListVideo, MonitorPlay, Radio } from 'lucide-react'
import type { Channel } from '~/data/channels/channel'
import { getChannelPicture } from '~/data/channels/channel-picture'
import { readChannelType } from '~/data/channels/labels'
import { feedIconHelper } from '~/data/feeds/feed-icon-helper'
import type { IconShape } from '~/kit/icons/icon'
import { feedTint } from '~/parts/feeds/feed-tint'
import { type ImageProfile, RAZEnums } from '~/platform/enums/raz-enums'

/** What can be seen of a channel without opening it. */
export type Seen = Pick<
  Channel,
  'id' | 'type' | 'iconColor' | 'thumbnailURL' | 'customThumbnailResourceId' | 'updatedAt'
>

interface Look {
  imageSrc?: string
  /** For when there is no picture: the sign that somebody has chosen, or that of its type. */
  icon?: IconShape
  /** Its own colour, or the one in which employees see it. */
  tint?: string
}

/** How a channel is recognised. Signs aren't pictures: they are painted in its colour. */
export function lookOfChannel(channel: Seen, profile?: ImageProfile): Look {
  const { type, thumbnailURL = '', customThumbnailResourceId } = channel
  const sign = customThumbnailResourceId ? undefined : feedIconHelper.findSingleToneIcon(thumbnailURL)
  return {
    imageSrc: sign ? undefined : getChannelPicture(channel, profile),
    icon: sign ?? icons[readChannelType(type)],
    tint: feedTint(channel),
  }
}

const { Live, Playlist, Sign } = RAZEnums.ChannelType
const icons: Readonly<Record<string, IconShape>> = { [Playlist]: ListVideo, [Live]: Radio, [Sign]: MonitorPlay }
