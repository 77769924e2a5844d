import { FeedEnums } from '~/platform/enums/feed-enums'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'
import { timeZoneHelper } from '~/platform/time/time-zone-helper'
import type { EventFilter } from './event-filter'
import { eventPostClient } from './event-post-client'
import { feedPostsCriteria, type FeedPostsFilter, filterOfFeed } from './feed-posts'
import { readGroupPosts } from './group-posts'
import type { FeedPost } from './post'
import { postClient } from './post-client'

/** The list in which somebody found a post, as the post's address says it. */
export interface FoundIn {
  /** A channel group; "recent" for all news, "event" for events, "featured" and "videos". */
  cgid?: string | null
  /** A channel, whichever group somebody came through. With `sort` it is a feed as its page shows it. */
  chid?: string | null
  keyword?: string | null
  sort?: string | null
  /** Of events, the tab, such as "isupcoming"; of a feed, the type. "following" for news of what somebody follows. */
  filter?: string | null
  postTypes?: string | null
  /** What somebody has looked for in a feed. */
  list?: FeedPostsFilter
  /** What somebody has narrowed the events to. */
  events?: EventFilter
}

type Place = Pick<Criteria, 'start' | 'limit'>
type ReadPosts = (place: Place) => PromiseLike<Pick<ListPage<FeedPost>, 'items' | 'size'>>

export const newestChangeFirst = '-updatedAt'

/** The posts of a channel group; of the group "recent", all that somebody may see. */
export const readPostsOfGroup = (groupId: string, place: Place, sortBy = newestChangeFirst): Task<ListPage<FeedPost>> =>
  postClient.getPosts({
    ...place,
    sortBy,
    filters: groupId === 'recent' ? [] : [{ key: 'channelgroupids', value: groupId }],
  })

export const readPostsOfChannel = (channelId: string, place: Place): Task<ListPage<FeedPost>> =>
  postClient.getPosts({ ...place, filters: [{ key: 'channelids', value: channelId }] })

/** What the organisation wants everybody to read, in the order in which the home page begins it. */
export const readFeatured = ({ start, limit }: Place): Task<ListPage<FeedPost>> =>
  postClient.getMyPromotedPosts({ start, limit, sortBy: '-promotedat' })

export const readVideos = ({ start, limit }: Place): Task<ListPage<FeedPost>> =>
  postClient.getPosts({
    start,
    limit,
    sortBy: newestChangeFirst,
    filters: [{ key: 'type', value: FeedEnums.PostType.Video }],
  })

/** The events on a tab, such as "isupcoming", as the server orders them. */
export function readEvents(
  tab: string | null | undefined,
  place: Place,
  events?: EventFilter,
): Task<ListPage<FeedPost>> {
  const timezone = timeZoneHelper.getCurrentTimeZone()?.timezone
  return eventPostClient.getEventPosts(
    criteriaHelper.withFilters(place, { timezone, ...(tab && { [tab]: true }), ...events }),
  )
}

export interface Neighbours {
  previous?: FeedPost
  next?: FeedPost
}

/** So far new posts may have moved a post since somebody opened it. */
const reach = 5

/** What stands beside a post in the list that it was opened from; nothing where it came from nowhere. */
export async function findNeighbours(postId: string, ci: number, found: FoundIn): Promise<Neighbours> {
  const read = findList(found)
  if (!read) return {}
  const start = Math.max(0, ci - reach)
  const { items } = await read({ start, limit: ci - start + reach + 1 })
  const posts = items.map((post, index) => ({ ...post, itemIndex: start + index }))
  const place = posts.findIndex((post) => post.id === postId || post.postId === postId)
  return place < 0 ? {} : { previous: posts[place - 1], next: posts[place + 1] }
}

function findList({ cgid, chid, keyword, sort, filter, postTypes, list, events }: FoundIn): ReadPosts | undefined {
  const sortBy = sort || newestChangeFirst
  if (list) return (place) => postClient.getPosts({ ...feedPostsCriteria(list), ...place })
  if (cgid === 'event') return (place) => readEvents(filter, place, events)
  if (chid && sort) return findList({ list: filterOfFeed(chid, { sortBy: sort, postType: filter ?? undefined }) })
  if (chid) return (place) => readPostsOfChannel(chid, place)
  if (cgid === 'featured') return readFeatured
  if (cgid === 'videos') return readVideos
  if (cgid === 'recent' && filter === 'following') return (place) => readGroupPosts(cgid, place)
  if (cgid && cgid !== 'channels') return (place) => readPostsOfGroup(cgid, place, sortBy)
  if (!keyword) return undefined
  const filters = postTypes ? [{ key: 'posttypes', value: postTypes }] : []
  return (place) => postClient.getPosts({ ...place, sortBy, keywords: keyword, filters })
}
