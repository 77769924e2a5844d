import type { ImageProfile } from '~/platform/enums/raz-enums'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { imagePreview } from '~/platform/requests/media-addresses'
import type { Channel, ChannelGroup } from './channel'

type Pictured = Pick<Channel, 'customThumbnailResourceId' | 'thumbnailURL' | 'updatedAt'>

/** The address of a channel's picture: the one that somebody has chosen, or else the one that the server has made. */
export const getChannelPicture = (channel: Pictured, profile: ImageProfile = 'image-mid'): string | undefined =>
  imagePreview(channel.customThumbnailResourceId, profile, channel.updatedAt) ?? findPicture(channel.thumbnailURL)

export const getChannelGroupPicture = ({ backgroundURL }: Pick<ChannelGroup, 'backgroundURL'>): string | undefined =>
  findPicture(backgroundURL)

/** Pictures that come with the console lie beside its page, whatever page people are on. Nothing for what is no address. */
export const findPicture = (url: string | undefined): string | undefined =>
  url && URL.canParse(url, window.location.origin) ? new URL(url, window.location.origin).href : undefined

/** Takes files in chunks. */
export const getChannelIconsUrl = (): string => address`${configurationService.getChannelDirectoryBaseUrl()}/icons`
