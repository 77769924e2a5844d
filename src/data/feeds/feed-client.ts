import { address } from '~/platform/requests/address'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { Feed, FeedContributor, FeedMember, ServerFeed } from './feed'
import { feedMapper } from './feed-mapper'
import { anyOf, contentFeed, inLanguage, withCriteria } from './feed-addresses'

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
    const filters = {
      keyword: keyword || undefined,
      ...placeFilters(criteria, kind),
      feedTags: anyOf(feedTags),
      ...inLanguage(),
    }
    return readPage(address`${contentFeed()}/feeds`, criteriaHelper.withFilters(criteria, filters), feedMapper.mapFeed)
  },

  /** Those that somebody follows or belongs to. */
  getUserFeeds: (userId: string, criteria: FeedCriteria = {}): Task<ListPage<Feed>> =>
    readPage(
      address`${contentFeed()}/users/${userId}/feeds`,
      criteriaHelper.withFilters(criteria, placeFilters(criteria, criteria.feedType)),
      feedMapper.mapFeed,
    ),

  /** Those in which the signed-in person may post. */
  getPostableFeeds: (criteria: Criteria = {}): Task<ListPage<Feed>> =>
    readPage(address`${contentFeed()}/postablefeeds`, criteria, feedMapper.mapFeed),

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

  getFeedMembers: (feedId: string, criteria: Criteria = {}): Task<ListPage<FeedMember>> =>
    readPage(address`${contentFeed()}/feeds/${feedId}/members`, criteria, feedMapper.mapMember),

  getFeedSubscribers: (feedId: string, criteria: Criteria = {}): Task<ListPage<FeedMember>> =>
    readPage(address`${contentFeed()}/feeds/${feedId}/subscribers`, criteria, feedMapper.mapMember),

  getFeedContributors: (feedId: string, criteria: Criteria = {}): Task<ListPage<FeedContributor>> =>
    readPage(address`${contentFeed()}/feeds/${feedId}/contributors`, criteria, feedMapper.mapContributor),

  mapMember: feedMapper.mapMember,
}

const placeFilters = ({ postTags, tags, isNotInAnyGroup, feedsort }: FeedCriteria, feedtype: string | undefined) => ({
  isNotInAnyGroup: isNotInAnyGroup || undefined,
  feedsort: feedsort || undefined,
  feedtype: feedtype || undefined,
  posttags: anyOf(tags) ?? anyOf(postTags),
})
