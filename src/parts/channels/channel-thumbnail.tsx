import type { Channel } from '~/data/channels/channel'
import { getChannelPicture } from '~/data/channels/channel-picture'
import { Thumbnail } from '~/kit/media/thumbnail'
import { lookOf } from './channel-look'

/** The small picture of a channel, or the sign of its type. */
export function ChannelThumbnail({ channel, size = 40 }: { channel: Channel; size?: number }) {
  const { icon, tint } = lookOf(channel)
  return (
    <Thumbnail
      imageSrc={getChannelPicture(channel, 'image-low')}
      kind="channel"
      iconPath={icon}
      iconColor={tint}
      size={size}
    />
  )
}
