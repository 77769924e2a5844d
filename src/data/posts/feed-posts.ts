import { inLanguage, withCriteria } from '~/data/feeds/feed-addresses'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { askAhead } from '~/platform/requests/request-service'
import { postClient, type PostCriteria } from './post-client'

/** Which posts of a feed are listed. */
export interface FeedPostsFilter {
  feedId: string
  sortBy?: string
  tags?: string[]
  keywords?: string
  /** One type, or several with commas between them. */
  postType?: string
  isFeatured?: boolean
  /** Say the same wherever the same list is shown: it is no part of the key. */
  excludePinned?: boolean
  limit?: number
}

export const usualOrder = '-updatedat'

export function feedPostsCriteria(filter: FeedPostsFilter, start = 0): PostCriteria {
  const { feedId, sortBy = usualOrder, tags, keywords, postType, isFeatured, excludePinned, limit = 24 } = filter
  const filters = [
    ...(postType ? [{ key: 'type', value: postType }] : []),
    ...(isFeatured ? [{ key: 'ispromoted', value: 'true' }] : []),
    ...(excludePinned ? [{ key: 'ispinned', value: 'false' }] : []),
  ]
  return { start, limit, sortBy, ...(tags && { tags }), keywords, feedIds: [feedId], filters }
}

export const pinnedPostsCriteria = (feedId: string, start = 0, limit = 24): PostCriteria => ({
  start,
  limit,
  sortBy: usualOrder,
  feedIds: [feedId],
  filters: [{ key: 'ispinned', value: 'true' }],
})

export const hasPinnedPosts = (): boolean =>
  featureService.isFeatureSupported(PlatformEnums.Features.EmployeeAppPinnedContent)

/** Pinned posts stand above the whole feed. Whoever looks for something finds them among the others. */
export const filterOfFeed = (
  feedId: string,
  wanted: Pick<FeedPostsFilter, 'sortBy' | 'tags' | 'keywords' | 'postType'>,
): FeedPostsFilter => ({
  feedId,
  ...wanted,
  excludePinned: hasPinnedPosts() && !wanted.tags && !wanted.keywords && !wanted.postType,
})

/**
 * Asks for all that the page of a feed opens with, while its code is on the way. For the `ask` of its route, with the
 * filter that the page begins with.
 */
export function askForFeed(filter: FeedPostsFilter): void {
  const { feedId } = filter
  void askAhead(withCriteria(address`${configurationService.getContentFeedUrl()}/feeds/${feedId}`, {}, inLanguage()))
  void askAhead(postClient.addressOfPosts(feedPostsCriteria(filter)))
  if (hasPinnedPosts()) void askAhead(postClient.addressOfPosts(pinnedPostsCriteria(feedId)))
}
