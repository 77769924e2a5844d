import type { Channel } from '~/data/channels/channel'
import { channelService } from '~/data/channels/channel-service'
import { feedClient } from '~/data/feeds/feed-client'
import { toFeedTargetItems } from '~/data/feeds/feed-target-items'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { imagePreview } from '~/platform/requests/media-addresses'
import type { Task } from '~/platform/requests/task'
import type { FeedPost } from '../post'
import type { PostTarget } from './written-post'

const { Community, Playlist } = FeedEnums.FeedSubType

export interface FoundTargets {
  items: PostTarget[]
  size: number
}

/** Where the signed-in person may post such a thing. */
export const findPostTargets = (
  postType: FeedPost['postType'],
  keywords: string,
  { feedTypes = [Community, Playlist], ...page }: Pick<Criteria, 'start' | 'limit' | 'sortBy'> & PlaceKinds,
): Task<FoundTargets> =>
  feedClient
    .getPostableFeeds(
      criteriaHelper.withFilters({ keywords, ...page }, { postTypes: postType, FeedTypes: feedTypes.join(',') }),
    )
    .map(({ items, size }) => ({ items: toFeedTargetItems(items), size }))

interface PlaceKinds {
  feedTypes?: readonly string[]
}

/** The channels of a group in which the person may post. */
export const findGroupTargets = (
  groupId: string,
  keywords: string,
  page: Pick<Criteria, 'start' | 'limit'>,
): Task<FoundTargets> =>
  channelService
    .getChannels(
      criteriaHelper.withFilters(
        { ...page, keywords: keywords || undefined, sortBy: 'name' },
        {
          type: RAZEnums.ChannelType.Playlist,
          publishto: 'users:any,usergroups:any,userlocations:any',
          permissions: 'rw',
          channelgroups: groupId,
        },
      ),
    )
    .map(({ items, size }) => ({ items: items.map(toTarget), size }))

function toTarget({ id, name: title, thumbnailURL, ...channel }: Channel): PostTarget {
  const icon = imagePreview(channel.customThumbnailResourceId || channel.thumbnailResourceId, 'image-low')
  return { id, title, subtitle: 'Channel', ...(thumbnailURL && { imageSrc: thumbnailURL }), ...(icon && { icon }) }
}

/** The feed from which somebody came. Nothing when nobody posts there. */
export async function findPostTarget(id: string): Promise<PostTarget | undefined> {
  const feed = await feedClient.getFeedById(id).catch(() => undefined)
  if (feed) return toFeedTargetItems([feed])[0]
  // Channels that can't be followed are no feeds to the server.
  const channel = await channelService.getChannel(id).catch(() => null)
  return channel ? { id, title: channel.name, subtitle: 'Channel' } : undefined
}

/** Everybody else's place is a channel. */
export const isCommunity = ({ subtitle, feedType }: Pick<PostTarget, 'subtitle' | 'feedType'>): boolean =>
  (feedType ?? subtitle)?.toLowerCase() === Community.toLowerCase()
