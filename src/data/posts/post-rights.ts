import { FeedEnums } from '~/platform/enums/feed-enums'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { hasPinnedPosts } from './feed-posts'
import type { FeedPost } from './post'

type Feed = Pick<FeedPost['feeds'][number], 'id' | 'subType'>

const { Topic, Community } = FeedEnums.FeedSubType

/** Whether the person runs a feed. They feature its posts, and pin them at its top. */
export function isFeedEditor({ id, subType = '' }: Feed): boolean {
  if (isSame(subType, Topic)) return permissionHelper.isTopicEditor(id)
  if (isSame(subType, Community)) return permissionHelper.isCommunityModerator(id)
  return permissionHelper.isChannelEditor(id)
}

/** Whether the person also decides who runs a feed. They write there in the name of others. */
export function isFeedPublisher({ id, subType = '' }: Feed): boolean {
  if (isSame(subType, Topic)) return permissionHelper.isTopicPublisher(id)
  if (isSame(subType, Community)) return permissionHelper.isCommunityOwner(id)
  return permissionHelper.isChannelPublisher(id)
}

/**
 * Where somebody found the post in a feed, that one decides; elsewhere any of its feeds does. A post is featured
 * everywhere at once.
 */
export function canFeaturePost({ feeds = [] }: Pick<FeedPost, 'feeds'>, { feedId }: { feedId?: string } = {}): boolean {
  if (!feedId) return feeds.some(isFeedEditor)
  const feed = feeds.find(({ id }) => id === feedId) ?? feeds[0]
  return feed !== undefined && isFeedEditor(feed)
}

/** Whether the person decides what stays at the top of the feed in which they found the post. */
export function canPinPost({ feeds = [] }: Pick<FeedPost, 'feeds'>, { feedId }: { feedId?: string } = {}): boolean {
  const feed = feeds.find(({ id }) => id === feedId)
  return hasPinnedPosts() && feed !== undefined && isFeedEditor(feed)
}

/** Everybody may, except about what they have written themselves. */
export function canReportPost({ authors, createdByUserId }: Pick<FeedPost, 'authors' | 'createdByUserId'>): boolean {
  const me = permissionHelper.getCurrentUserId()
  return createdByUserId !== me && !authors.some(({ userId }) => userId === me)
}

/** Whoever wrote a post, or runs a feed that it is in, learns whom it reaches. */
export const canSeeInsights = ({ permission }: Pick<FeedPost, 'permission'>): boolean =>
  permission?.includes('d') === true

export const canBookmarkPosts = (): boolean =>
  featureService.isFeatureSupported(PlatformEnums.Features.EmployeeAppBookmarks)

const isSame = (one: string, other: string) => one.toLowerCase() === other.toLowerCase()
