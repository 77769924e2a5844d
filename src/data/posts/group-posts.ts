import { FeatureEnums } from '~/platform/enums/feature-enums'
import { featureService } from '~/platform/features/feature-service'
import type { Criteria } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import { isFeedFollowingSupported } from '~/platform/session/platform-version'
import type { FeedPost } from './post'
import { postClient } from './post-client'

export const newestPostsFirst = '-publishedAt'

/**
 * A page of a channel group's posts. The group "recent" has what people follow, where they can follow anything, and
 * everything elsewhere. Each post knows its place in the whole list, for leafing through it.
 */
export async function readGroupPosts(
  groupId: string,
  { start = 0, limit }: Pick<Criteria, 'start' | 'limit'>,
): Promise<Pick<ListPage<FeedPost>, 'items' | 'size'>> {
  const isRecent = groupId === 'recent'
  const read = isRecent && isFeedFollowingSupported() ? postClient.getFollowingPosts : postClient.getPosts
  const filters = isRecent ? [] : [{ key: 'channelgroupids', value: groupId }]
  const { items, size } = await read({ start, limit, sortBy: newestPostsFirst, filters })
  const posts = items.map((post, index) => ({ ...post, itemIndex: start + index }))
  return { items: isRecent && hasPinnedPosts() ? posts.filter((post) => !isPinned(post)) : posts, size }
}

/** Where the account has a place of its own for them, they aren't news as well. */
const hasPinnedPosts = () => featureService.getFeature(FeatureEnums.Feature.EmployeeAppPinnedContent) === true

const isPinned = ({ content }: FeedPost) => content?.tags?.some((tag) => tag.toLowerCase() === 'pinned') ?? false
