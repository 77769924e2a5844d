import type { ImageProfile } from '~/platform/enums/raz-enums'
import { imagePreview } from '~/platform/requests/media-addresses'
import type { Channel, ChannelGroup } from './channel'

type Pictured = Pick<Channel, 'customThumbnailResourceId' | 'thumbnailURL' | 'updatedAt'>

/** The address of a channel's picture: the one that somebody has chosen, or else the one that the server has made. */
export const getChannelPicture = (channel: Pictured, profile: ImageProfile = 'image-mid'): string | undefined =>
  imagePreview(channel.customThumbnailResourceId, profile, channel.updatedAt) ?? channel.thumbnailURL

/** The picture of a group. Those that come with the console lie beside its page, whatever page people are on. */
export const getChannelGroupPicture = ({ backgroundURL }: Pick<ChannelGroup, 'backgroundURL'>): string | undefined =>
  backgroundURL && new URL(backgroundURL, window.location.origin).href
