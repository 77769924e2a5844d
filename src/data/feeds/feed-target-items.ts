import { FeedEnums } from '~/platform/enums/feed-enums'
import { imagePreview } from '~/platform/requests/media-addresses'
import type { Feed } from './feed'

/** A place that a post goes to, as people choose it. */
export interface FeedTargetItem {
  /** The channel's. */
  id: string
  title: string
  subtitle?: string
  showSubtitle?: boolean
  imageSrc?: string
  /** The address of a drawing, painted in `iconColor`. Without a picture either, the sign of its kind stands there. */
  icon?: string
  iconColor?: string
  isIconDuotone?: boolean
  feedType?: string
  /** The types of posts that it takes; any unless given. */
  postTypes?: string[]
  privacyType?: string
}

type TargetFeed = Pick<Feed, 'type' | 'subType' | 'channel' | 'privacyType'> & Partial<Pick<Feed, 'postTypes'>>

/** The feeds that people can post to. Topics have pages of their own, and no posts. */
export const toFeedTargetItems = (feeds: readonly TargetFeed[], showSubtitle = false): FeedTargetItem[] =>
  feeds.flatMap((feed) => {
    const isChannel = isSame(feed.type, FeedEnums.FeedType.Channel)
    const isTopic = isSame(feed.subType, FeedEnums.FeedSubType.Topic)
    return isChannel && !isTopic ? toItem(feed, showSubtitle) : []
  })

function toItem({ subType, channel, postTypes, privacyType }: TargetFeed, showSubtitle: boolean): FeedTargetItem[] {
  if (!channel) return []
  const { id, name: title, customThumbnailResourceId, thumbnailResourceId } = channel
  const subtitle = playedKinds.some((kind) => isSame(subType, kind)) ? 'Channel' : subType
  const icon = channel.additionalInfo?.icon ?? channel.icon
  const isDrawing = subtitle !== 'Channel' && icon?.contentFileName?.toLowerCase().endsWith('.svg') === true
  const imageSrc = icon
    ? !isDrawing && icon.contentUrl
    : imagePreview(customThumbnailResourceId || thumbnailResourceId, 'image-low')
  const iconColor = icon?.iconColor ?? channel.iconColor
  return [
    {
      id,
      title,
      showSubtitle,
      isIconDuotone: true,
      ...(subtitle && { subtitle }),
      ...(imageSrc && { imageSrc }),
      ...(isDrawing && icon?.contentUrl && { icon: icon.contentUrl }),
      ...(iconColor && { iconColor }),
      ...(postTypes?.length && { postTypes }),
      ...(privacyType && { privacyType }),
    },
  ]
}

/** What displays play is a channel to people, whatever its kind is called. */
const playedKinds = ['playlist', 'signs', 'live']

const isSame = (one = '', other: string) => one.toLowerCase() === other.toLowerCase()
