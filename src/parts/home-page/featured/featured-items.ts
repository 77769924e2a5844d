import { activeBroadcasts } from '~/data/broadcasts/active-broadcasts'
import type { ActiveBroadcast } from '~/data/broadcasts/broadcast'
import { broadcastsHelper } from '~/data/broadcasts/broadcasts-helper'
import type { FeedPost } from '~/data/posts/post'
import { postClient } from '~/data/posts/post-client'
import { postFiltersOf } from '~/data/posts/post-filter'
import { postHelper } from '~/data/posts/post-helper'
import type { PostFilter } from '~/data/theme/homepage'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { imagePreview } from '~/platform/requests/media-addresses'
import { askTwice } from '~/platform/session/ask-again'

export interface FeaturedOptions {
  filter?: PostFilter
  /** Posts and broadcasts together. */
  maxResults?: number
}

/** A card of the strip: a post, or a broadcast that reaches the signed-in person now. */
export type FeaturedItem = {
  id: string
  title: string
  /** None for what is only heard or read. */
  thumbnailUrl: string | undefined
  /** Stands in for a missing picture. */
  icon: string
  promotedAt: string | undefined
} & ({ post: FeedPost; authorName: string | undefined } | { broadcast: ActiveBroadcast; isCritical: boolean })

/** Broadcasts first. When only one of the two can be read, the other is enough. */
export async function readFeaturedItems(options: FeaturedOptions): Promise<FeaturedItem[]> {
  const most = options.maxResults || usualMost
  const reads = await Promise.allSettled([
    askTwice(() => activeBroadcasts.read().map(ofBroadcasts)),
    askTwice(() => readPosts(options, most)),
  ])
  const items = reads.flatMap((read) => (read.status === 'fulfilled' ? read.value : []))
  const failure = reads.find((read) => read.status === 'rejected')
  if (failure && items.length === 0) throw failure.reason
  return items.slice(0, most)
}

const usualMost = 20

/** The same with the broadcasts that are on by now. */
export function withPresentBroadcasts(items: FeaturedItem[], { maxResults }: FeaturedOptions): FeaturedItem[] {
  const present = activeBroadcasts.items
  if (!present) return items
  return [...ofBroadcasts(present), ...items.filter((item) => 'post' in item)].slice(0, maxResults || usualMost)
}

const { isCritical, isSentAs, leadWith } = broadcastsHelper
const isPinned = isSentAs(BroadcastEnums.DisplayMode.Pinned)

const ofBroadcasts = (broadcasts: readonly ActiveBroadcast[]) =>
  leadWith(broadcasts, isPinned, isCritical).map(ofBroadcast)

async function readPosts({ filter = {} }: FeaturedOptions, limit: number): Promise<FeaturedItem[]> {
  const postTypes = filter.postTypes?.filter((type) => type !== 'Question' && type !== 'Poll')
  // Questions and polls aren't featured here, so nothing is left.
  if (filter.postTypes?.length && !postTypes?.length) return []
  const filters = postFiltersOf({ ...filter, postTypes })
  const { items } = await postClient.getMyPromotedPosts({ limit, sortBy: '-promotedat', filters })
  return items.map(ofPost)
}

const { PostType } = FeedEnums

export function ofPost(post: FeedPost): FeaturedItem {
  const { id, postType, title, article, attachments, content, updatedAt, authors } = post
  const isAudio = content?.type === RAZEnums.ContentType.Audio
  const icons: Partial<Record<FeedPost['postType'], string>> = {
    [PostType.Page]: 'icon-post-page',
    [PostType.Story]: 'icon-post-story',
  }
  return {
    id,
    post,
    title: title || postHelper.autogenerateAltText(article),
    thumbnailUrl: (!isAudio && postHelper.getCoverImage(attachments, content ?? null, updatedAt, post)) || undefined,
    icon: icons[postType] ?? (isAudio ? 'icon-filled-audio' : 'icon-post'),
    promotedAt: updatedAt,
    authorName: authors[0]?.displayName,
  }
}

export function ofBroadcast(broadcast: ActiveBroadcast): FeaturedItem {
  const { id, content, activatedAt, priority } = broadcast
  const [media] = (content?.contentType === BroadcastEnums.ContentType.Media && content.media) || []
  return {
    id,
    broadcast,
    title: content?.title ?? '',
    thumbnailUrl: imagePreview(media?.contentId, RAZEnums.ImageProfile.Medium, activatedAt),
    icon: 'icon-broadcast',
    promotedAt: activatedAt,
    isCritical: priority === BroadcastEnums.Priority.Critical,
  }
}
