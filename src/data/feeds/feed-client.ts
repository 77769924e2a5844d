import { address } from '~/platform/requests/address'
import type { Criteria } from '~/platform/requests/criteria'
import { mapPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { Feed, FeedContributor, FeedMember, ServerFeed, ServerFeedMember } from './feed'
import { feedMapper } from './feed-mapper'
import { anyOf, contentFeed, inLanguage, withCriteria } from './feed-requests'

export interface FeedCriteria extends Criteria {
  keyword?: string
  /** Only feeds with posts that have these tags. */
  postTags?: string[]
  /** The same, and read before it. */
  tags?: string[]
  feedTags?: string[]
  isNotInAnyGroup?: boolean
  feedsort?: string
  /** "Channel", "ChannelGroup", "Topic" or "Community". */
  feedType?: string
}

/** Feeds, and who belongs to them. */
export const feedClient = {
  getFeeds: (criteria: FeedCriteria = {}): Task<ListPage<Feed>> => {
    const { keyword, feedType, feedTags } = criteria
    const kind = feedType === 'Channel' ? 'Playlist' : feedType
    const url = withCriteria(address`${contentFeed()}/feeds`, criteria, {
      keyword: keyword || undefined,
      ...placeFilters(criteria, kind),
      feedTags: anyOf(feedTags),
      ...inLanguage(),
    })
    return sendHttpRequest<ListPage<ServerFeed>>({ url }).map((page) => mapPage(page, feedMapper.mapFeed))
  },

  /** Those that somebody follows or belongs to. */
  getUserFeeds: (userId: string, criteria: FeedCriteria = {}): Task<ListPage<Feed>> =>
    sendHttpRequest<ListPage<ServerFeed>>({
      url: withCriteria(
        address`${contentFeed()}/users/${userId}/feeds`,
        criteria,
        placeFilters(criteria, criteria.feedType),
      ),
    }).map((page) => mapPage(page, feedMapper.mapFeed)),

  /** Those in which the signed-in person may post. */
  getPostableFeeds: (criteria?: Criteria): Task<ListPage<Feed>> =>
    sendHttpRequest<ListPage<ServerFeed>>({
      url: withCriteria(address`${contentFeed()}/postablefeeds`, criteria),
    }).map((page) => mapPage(page, feedMapper.mapFeed)),

  getFeed: (feedId: string): Task<Feed> =>
    sendHttpRequest<ServerFeed>({ url: address`${contentFeed()}/feeds/${feedId}` }).map(feedMapper.mapFeed),

  /** In the person's language. Fails for channels that people can't follow. */
  getFeedById: (id: string): Task<Feed> =>
    sendHttpRequest<ServerFeed>({ url: withCriteria(address`${contentFeed()}/feeds/${id}`, {}, inLanguage()) }).map(
      feedMapper.mapFeed,
    ),

  /** Counts that the person has opened it. Answers `true`, since query caches take nothing for a failure. */
  addFeedView: (feedId: string): Task<true> =>
    sendHttpRequest({ url: address`${contentFeed()}/feeds/${feedId}/views`, method: 'POST' }).map(() => true as const),

  getFeedMembers: (feedId: string, criteria?: Criteria): Task<ListPage<FeedMember>> =>
    sendHttpRequest<ListPage<ServerFeedMember>>({
      url: withCriteria(address`${contentFeed()}/feeds/${feedId}/members`, criteria),
    }).map((page) => mapPage(page, feedMapper.mapMember)),

  getFeedSubscribers: (feedId: string, criteria?: Criteria): Task<ListPage<FeedMember>> =>
    sendHttpRequest<ListPage<ServerFeedMember>>({
      url: withCriteria(address`${contentFeed()}/feeds/${feedId}/subscribers`, criteria),
    }).map((page) => mapPage(page, feedMapper.mapMember)),

  getFeedContributors: (feedId: string, criteria?: Criteria): Task<ListPage<FeedContributor>> =>
    sendHttpRequest<ListPage<ServerFeedMember>>({
      url: withCriteria(address`${contentFeed()}/feeds/${feedId}/contributors`, criteria),
    }).map((page) => mapPage(page, feedMapper.mapContributor)),

  mapMember: feedMapper.mapMember,
}

const placeFilters = ({ postTags, tags, isNotInAnyGroup, feedsort }: FeedCriteria, feedtype: string | undefined) => ({
  isNotInAnyGroup: isNotInAnyGroup || undefined,
  feedsort: feedsort || undefined,
  feedtype: feedtype || undefined,
  posttags: anyOf(tags) ?? anyOf(postTags),
})
