import { channelService } from '~/data/channels/channel-service'
import { feedClient } from '~/data/feeds/feed-client'
import { toFeedTargetItems } from '~/data/feeds/feed-target-items'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import type { Task } from '~/platform/requests/task'
import type { FeedPost } from '../post'
import type { PostTarget } from './written-post'

const { Community, Playlist } = FeedEnums.FeedSubType

/** Where the signed-in person may post such a thing. */
export const findPostTargets = (
  postType: FeedPost['postType'],
  keywords: string,
  page: Pick<Criteria, 'start' | 'limit'>,
): Task<{ items: PostTarget[]; size: number }> =>
  feedClient
    .getPostableFeeds(
      criteriaHelper.withFilters({ keywords, ...page }, { postTypes: postType, types: `${Community},${Playlist}` }),
    )
    .map(({ items, size }) => ({ items: toFeedTargetItems(items), size }))

/** The feed from which somebody came. Nothing when nobody posts there. */
export async function findPostTarget(id: string): Promise<PostTarget | undefined> {
  const feed = await feedClient.getFeedById(id).catch(() => undefined)
  if (feed) return toFeedTargetItems([feed])[0]
  // Channels that can't be followed are no feeds to the server.
  const channel = await channelService.getChannel(id).catch(() => null)
  return channel ? { id, title: channel.name, subtitle: 'Channel' } : undefined
}
