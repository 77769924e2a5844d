import { Thumbnail } from '~/kit/media/thumbnail'
import { lookOf, type Seen } from './channel-look'

/** The small picture of a channel, or the sign of its type. */
export function ChannelThumbnail({ channel, size = 40 }: { channel: Seen; size?: number }) {
  const { imageSrc, icon, tint } = lookOf(channel, 'image-low')
  return <Thumbnail imageSrc={imageSrc} kind="channel" iconPath={icon} iconColor={tint} size={size} />
}
