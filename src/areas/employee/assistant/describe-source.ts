import type { ConversationSource } from '~/data/ai/conversation'
import { globalSearchHelper } from '~/data/links/global-search-helper'
import { openPostById } from '~/data/posts/open-post-by-id'
import { postTypeOfHit } from '~/data/search/hit-words'
import { openTab } from '~/platform/browser/windows'
import type { StandIn } from '~/kit/media/thumbnail'
import { countMembers } from '~/parts/feeds/feed-words'
import { standInOf } from '~/parts/posts/post-stand-ins'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { getContentPreviewUrl, imagePreview } from '~/platform/requests/media-addresses'
import { itemCount } from '~/platform/texts/item-count'
import { joinFacts } from '~/platform/texts/facts'
import { datetime, timeago } from '~/platform/time/format'

/** How something that the assistant speaks of looks in a list, and what a tap on it does. */
export interface DescribedSource {
  title: string
  subtitle?: string
  picture?: string
  kind: StandIn
  open?(): void
}

const { PostType } = FeedEnums

/** People aren't here: where they lead depends on who asks. */
export function describeSource({ name, metadata: hit }: ConversationSource): DescribedSource {
  switch (hit?.type) {
    case 'page':
    case 'story': {
      const [author] = hit.authors
      return {
        title: hit.title || name,
        subtitle: joinFacts([author?.displayName || author?.name, briefly(hit.publishedAt)]),
        picture: coverOf(hit),
        kind: hit.type,
        open: () => void openPostById(hit.id, hit.type === 'page' ? PostType.Page : PostType.Story),
      }
    }
    case 'event':
      return {
        title: hit.title || name,
        subtitle: joinFacts([hit.startAt && datetime(hit.startAt, 'MMM DD, YYYY'), hit.locations[0]?.name]),
        picture: coverOf(hit),
        kind: 'event',
        open: () => void openPostById(hit.id, PostType.Event),
      }
    case 'post':
    case 'praise':
    case 'poll':
    case 'question': {
      const postType = postTypeOfHit(hit) ?? PostType.Text
      const [author] = hit.authors as { displayName?: string; username?: string }[]
      const isContent = postType === PostType.Content
      return {
        title: (postType === PostType.Praise ? hit.caption : hit.title || hit.caption) || name,
        subtitle: joinFacts([author?.displayName || author?.username, briefly(hit.publishedAt)]),
        picture: isContent ? imagePreview(hit.id) : coverOf(hit),
        kind: standInOf({ postType }) ?? 'document',
        open: () => void openPostById(hit.id, postType),
      }
    }
    case 'community':
    case 'topic':
    case 'channel': {
      const { contentId, thumbnailUrl } = hit.icon
      const href = { community: 'getCommunityHref', topic: 'getTopicHref', channel: 'getChannelHref' } as const
      const address = globalSearchHelper[href[hit.type]](hit.id)
      return {
        title: name,
        subtitle: hit.type === 'community' ? countMembers(hit) : itemCount(hit.subscriberCount ?? 0, 'follower'),
        picture: contentId ? getContentPreviewUrl(contentId, 'Low') : thumbnailUrl,
        kind: hit.type,
        ...(address && { open: () => openTab(address) }),
      }
    }
    default:
      return { title: name, kind: 'document' }
  }
}

const coverOf = (hit: { coverId?: string; contentThumbnailUrl?: string }): string | undefined =>
  hit.coverId ? getContentPreviewUrl(hit.coverId, 'Low') : hit.contentThumbnailUrl

const briefly = (moment: Date | undefined) => timeago(moment, { includeAgo: false, useAbbreviation: true })
