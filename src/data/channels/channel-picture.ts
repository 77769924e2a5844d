import type { ImageProfile } from '~/platform/enums/raz-enums'
import { imagePreview } from '~/platform/requests/media-addresses'
import type { Channel } from './channel'

type Pictured = Pick<Channel, 'customThumbnailResourceId' | 'thumbnailURL' | 'updatedAt'>

/** The address of a channel's picture: the one that somebody has chosen, or else the one that the server has made. */
export const getChannelPicture = (channel: Pictured, profile: ImageProfile = 'image-mid'): string | undefined =>
  imagePreview(channel.customThumbnailResourceId, profile, channel.updatedAt) ?? channel.thumbnailURL
