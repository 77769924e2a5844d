import type { ConversationSource } from '~/data/ai/conversation'
import { globalSearchHelper } from '~/data/links/global-search-helper'
import type { FeedPost } from '~/data/posts/post'
import { modalService } from '~/platform/dialogs'
import { openTab } from '~/platform/browser/windows'
import type { ContentHit } from '~/data/search/global-search-mapper'
import type { StandIn } from '~/kit/media/thumbnail'
import { countMembers } from '~/parts/feeds/feed-words'
import { standInOf } from '~/parts/posts/post-stand-ins'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { getContentPreviewUrl, imagePreview } from '~/platform/requests/media-addresses'
import { itemCount } from '~/platform/texts/item-count'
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
        open: () => openPost(hit.id, hit.type === 'page' ? PostType.Page : PostType.Story),
      }
    }
    case 'event':
      return {
        title: hit.title || name,
        subtitle: joinFacts([hit.startAt && datetime(hit.startAt, 'MMM DD, YYYY'), hit.locations[0]?.name]),
        picture: coverOf(hit),
        kind: 'event',
        open: () => openPost(hit.id, PostType.Event),
      }
    case 'post':
    case 'praise':
    case 'poll':
    case 'question': {
      const postType = readPostType(hit)
      const [author] = hit.authors as { displayName?: string; username?: string }[]
      const isContent = postType === PostType.Content
      return {
        title: (postType === PostType.Praise ? hit.caption : hit.title || hit.caption) || name,
        subtitle: joinFacts([author?.displayName || author?.username, briefly(hit.publishedAt)]),
        picture: isContent ? imagePreview(hit.id) : coverOf(hit),
        kind: standInOf({ postType }) ?? 'document',
        open: () => openPost(hit.id, postType),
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

const openPost = (postId: string, postType: FeedPost['postType']): void =>
  void modalService.ask({ component: 'postViewerModal', size: 'lg', resolve: { postId, postType } })

type PostHit = Extract<ContentHit, { type: 'post' | 'praise' | 'poll' | 'question' }>

/** Hits that are called after their type needn't have it again. */
const readPostType = ({ type, postType }: PostHit): FeedPost['postType'] =>
  Object.values(PostType).find((one) => one === postType || one.toLowerCase() === type) ?? PostType.Text

const coverOf = (hit: { coverId?: string; contentThumbnailUrl?: string }): string | undefined =>
  hit.coverId ? getContentPreviewUrl(hit.coverId, 'Low') : hit.contentThumbnailUrl

const briefly = (moment: Date | undefined) => timeago(moment, { includeAgo: false, useAbbreviation: true })

const joinFacts = (facts: readonly (string | undefined)[]): string => facts.filter(Boolean).join(' · ')
