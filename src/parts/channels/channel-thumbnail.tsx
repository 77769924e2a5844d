import { Thumbnail } from '~/kit/media/thumbnail'
import { lookOfChannel, type Seen } from './channel-look'

/** The small picture of a channel, or the sign of its type. */
export function ChannelThumbnail({ channel, size = 40 }: { channel: Seen; size?: number }) {
  const { imageSrc, icon, tint } = lookOfChannel(channel, 'image-low')
  return <Thumbnail imageSrc={imageSrc} kind="channel" iconPath={icon} iconColor={tint} size={size} />
}
