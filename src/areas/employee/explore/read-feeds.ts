import type { Feed } from '~/data/feeds/feed'
import { feedClient } from '~/data/feeds/feed-client'
import type { ListAnswer, ListCriteria } from '~/kit/lists/store/list-record'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'

export type FeedKind = 'Channel' | 'ChannelGroup' | 'Topic' | 'Community'

/**
 * The loader of a directory. Channels that only displays show are no feeds, so a page may have fewer rows than the server
 * sent; when it has none, the next one is read at once.
 */
export const readFeedsOf =
  (kind: FeedKind) =>
  async ({
    start = 0,
    limit = feedsAPage,
    cursor,
    sortBy = 'name',
    filters: chosen,
    ...criteria
  }: ListCriteria): Promise<ListAnswer<Feed>> => {
    const isGroup = kind === 'ChannelGroup'
    const filters = [
      { key: 'type', value: isGroup ? kind : FeedEnums.FeedType.Channel },
      ...(kind === 'Topic' ? readTopicFilters(chosen) : []),
    ]
    for (let position = Number(cursor ?? start); ; position += limit) {
      const { items, size } = await feedClient.getFeeds({
        ...criteria,
        sortBy,
        start: position,
        limit,
        filters,
        ...(!isGroup && { feedType: kind }),
      })
      const feeds = items.filter((feed) => isOfKind(feed, kind))
      const next = position + limit
      const isEndOfPage = next >= size
      if (feeds.length > 0 || isEndOfPage) {
        return { items: feeds, totalItems: size, isEndOfPage, nextPageCursor: isEndOfPage ? null : next }
      }
    }
  }

/** What the address has, as the server calls it. Topics without a page are there too: somebody is about to fill them. */
function readTopicFilters(filters: ListCriteria['filters'] = []) {
  const category = filters.find(({ key }) => key === 'category')?.value
  const isEdited = filters.some(({ key, value }) => key === 'edited' && value === 'true')
  return [
    { key: 'IsIncludeEmptyFeed', value: 'true' },
    ...(category ? [{ key: 'categoryId', value: category }] : []),
    // Not what somebody could edit only because they look after a location.
    ...(isEdited
      ? [
          { key: 'roles', value: 'editor' },
          { key: 'roleSource', value: 'direct' },
        ]
      : []),
  ]
}

/** What the signed-in person follows, and where they belong. */
export const readMyFeeds = ({ sortBy = 'name', ...criteria }: ListCriteria): PromiseLike<ListAnswer<Feed>> =>
  feedClient.getUserFeeds(permissionHelper.getCurrentUserId() ?? '', { ...criteria, sortBy })

export const feedsAPage = 24

/** The order in which feeds with news come first. */
export const newestPosts = '-contentLastPublishedAt'

function isOfKind({ channel, channelGroup, subType = '' }: Feed, kind: FeedKind): boolean {
  if (kind === 'ChannelGroup') return channelGroup !== undefined
  if (kind === 'Channel') return playlistTypes.has(String(channel?.type))
  return subType.toLowerCase() === kind.toLowerCase()
}

/** A feed's channel has its type as a number. */
const playlistTypes = new Set(['1', 'Playlist'])
