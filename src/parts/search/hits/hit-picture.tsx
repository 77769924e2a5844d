import type { ContentHit, SearchHit } from '~/data/search/global-search-mapper'
import { kindOfHit } from '~/data/search/hit-words'
import { Avatar } from '~/kit/media/avatar'
import { DateBadge } from '~/kit/media/badges'
import { type StandIn, Thumbnail } from '~/kit/media/thumbnail'
import { cssColorOf } from '~/kit/styles/color'
import { feedTint } from '~/parts/feeds/feed-tint'
import { feedSign } from '~/parts/feeds/feed-sign'
import { PraiseBadge } from '~/parts/posts/card/praise-badge'
import { signOf } from '~/parts/reservations/place-picture'
import { getContentPreviewUrl, getUserProfileImage, imagePreview } from '~/platform/requests/media-addresses'
import { getLocale } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'

/** What a hit shows of itself: a face, a date, its picture, or the sign of its kind. */
export function HitPicture({ item, size = 48 }: { item: SearchHit; size?: number }) {
  switch (item.type) {
    case 'user':
      return <Avatar url={getUserProfileImage(item.id)} text={item.name} size={size} isDecorative />
    case 'visitor':
      return <Avatar url={item.thumbnailUrl} text={item.name} size={size} isDecorative />
    case 'praise':
      return <PraiseBadge praiseType={item.praiseType} size={size} />
    case 'event':
    case 'reservation':
      if (!item.startAt) break
      return (
        <DateBadge
          size={size}
          day={datetime(item.startAt, 'DD')}
          month={datetime(item.startAt, 'MMM').toLocaleUpperCase(getLocale())}
        />
      )
    default:
  }
  return <Thumbnail {...lookOfHit(item)} size={size} />
}

interface HitLook {
  imageSrc?: string
  kind: StandIn
  iconPath?: string
  iconColor?: string
}

/** Its own picture, and what stands there without one. */
export function lookOfHit(item: SearchHit): HitLook {
  switch (item.type) {
    case 'community':
    case 'topic':
    case 'channel': {
      const { contentUrl, contentId, thumbnailUrl, color } = item.icon
      const sign = feedSign({ channel: { id: item.id, name: item.name, additionalInfo: { icon: { contentUrl } } } })
      const picture = (item.type === 'community' && item.banner.contentId) || (!sign && contentId)
      return {
        imageSrc: picture ? getContentPreviewUrl(picture, 'Low') : thumbnailUrl,
        kind: item.type,
        iconPath: sign,
        iconColor: feedTint({ id: item.id, iconColor: color }),
      }
    }
    case 'channelGroup':
      return {
        imageSrc: item.thumbnailUrl,
        kind: 'channel-group',
        iconColor: item.backgroundColor && cssColorOf(item.backgroundColor),
      }
    case 'app': {
      // Apps without an icon of their own come with that of the menu entry.
      const iconPath = item.iconClass === 'icon-menu-integration-line' ? undefined : item.iconClass
      return { imageSrc: item.thumbnailUrl, kind: 'app', iconPath }
    }
    case 'place':
      return { imageSrc: item.thumbnailUrl, kind: signOf({ type: item.placeType, subType: item.placeSubType }) }
    case 'attachment':
      return { imageSrc: item.thumbnailUrl ?? undefined, kind: signsOfFiles[item.contentType ?? ''] ?? 'document' }
    case 'orvanti.federated.sharepoint':
      return { imageSrc: item.thumbnailUrl, kind: 'document' }
    case 'page':
    case 'story':
    case 'event':
    case 'post':
    case 'poll':
    case 'question':
    case 'praise': {
      const kind = kindOfHit(item)
      return { imageSrc: coverOf(item), kind: signsOfPosts[kind] ?? 'document' }
    }
    default:
      return { kind: item.type === 'reservation' ? 'room' : 'user' }
  }
}

type WrittenHit = Extract<ContentHit, { coverId: string | undefined }>

/** A content shows itself, another post the first picture in it. */
function coverOf(item: WrittenHit): string | undefined {
  if ('postType' in item && item.postType === 'Content') return imagePreview(item.id, 'image-low')
  const attachments = 'attachments' in item ? item.attachments : []
  const inline = attachments.find(({ embedType }) => embedType === 'Inline')
  const picture = item.coverId ?? inline?.id
  return typeof picture === 'string' ? imagePreview(picture, 'image-low') : undefined
}

const signsOfPosts: Partial<Record<string, StandIn>> = {
  event: 'event',
  page: 'page',
  story: 'story',
  poll: 'poll',
  video: 'video',
}

const signsOfFiles: Partial<Record<string, StandIn>> = { Image: 'image', Video: 'video', Audio: 'audio' }
