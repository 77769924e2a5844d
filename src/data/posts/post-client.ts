import { anyOf, contentFeed, inLanguage, withCriteria, withCursor } from '~/data/feeds/feed-addresses'
import { address, type Address } from '~/platform/requests/address'
import { criteriaHelper, type Criteria, type Filters } from '~/platform/requests/criteria'
import { readCursorPage, readPage, type CursorPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { FeedPost, PostDraft, ServerPost, SocialChoices, SocialSettings } from './post'
import { postMapper } from './post-mapper'

export interface PostCriteria extends Criteria {
  tags?: string[]
  feedIds?: string[]
  authorIds?: string | string[]
  /** Only posts with attachments that are shown so: "Inline", "Download". */
  attachmentEmbedTypes?: string[]
}

/** Posts of all kinds, in the person's language where there is such a version. */
export const postClient = {
  /** What `getPosts` reads, for `askAhead`. */
  addressOfPosts: (criteria: PostCriteria): Address =>
    withCriteria(address`${contentFeed()}/posts`, criteria, postFilters(criteria)),

  getPosts: (criteria: PostCriteria = {}): Task<ListPage<FeedPost>> =>
    readPosts(address`${contentFeed()}/posts`, criteria, postFilters(criteria)),
  getPostsCursor: (criteria: PostCriteria = {}): Task<CursorPage<FeedPost>> =>
    readPostsByCursor(address`${contentFeed()}/posts/cursor`, criteria, postFilters(criteria)),

  /** Those in the feeds that the person follows. */
  getFollowingPosts: (criteria: PostCriteria = {}): Task<ListPage<FeedPost>> =>
    readPosts(address`${contentFeed()}/posts/me/subscriptions`, criteria, followingFilters(criteria)),
  getFollowingPostsCursor: (criteria: PostCriteria = {}): Task<CursorPage<FeedPost>> =>
    readPostsByCursor(address`${contentFeed()}/posts/me/subscriptions/cursor`, criteria, followingFilters(criteria)),

  /** Those that are featured for the person. */
  getMyPromotedPosts: (criteria: PostCriteria = {}): Task<ListPage<FeedPost>> =>
    readPosts(address`${contentFeed()}/posts/me/promoted`, criteria, {
      ...tagFilters(criteria),
      ...inLanguage(),
    }),
  /** In the language in which they were written. */
  getMyPromotedPostsCursor: (criteria: PostCriteria = {}): Task<CursorPage<FeedPost>> =>
    readPostsByCursor(address`${contentFeed()}/posts/me/promoted/cursor`, criteria, tagFilters(criteria)),

  getMyBookmarkPosts: (criteria: PostCriteria = {}): Task<ListPage<FeedPost>> =>
    readPosts(address`${contentFeed()}/posts`, criteria, {
      ...tagFilters(criteria),
      ...inLanguage(),
      isbookmarked: true,
    }),

  getChannelPostsPreview: (channelId: string, criteria: Criteria = {}): Task<ListPage<FeedPost>> =>
    readPosts(address`${contentFeed()}/posts`, criteria, {
      ispreview: true,
      channelids: channelId,
      ...inLanguage(),
    }),

  getPost: (id: string): Task<FeedPost> =>
    sendHttpRequest<ServerPost>({
      url: withCriteria(address`${contentFeed()}/posts/${id}`, { limit: 1 }, inLanguage()),
    }).map((post) => postMapper.withoutLostPictures(postMapper.mapPost(post))),

  /** In the language in which it was written, to be changed. */
  getPostAsWritten: (id: string): Task<FeedPost> =>
    sendHttpRequest<ServerPost>({ url: withCriteria(address`${contentFeed()}/posts/${id}`, { limit: 1 }) }).map(
      (post) => postMapper.withoutLostPictures(postMapper.mapPost(post)),
    ),

  /** @deprecated Use `createPost` of `anyPostClient`, which knows the service of each type. */
  createPost: (post: PostDraft): Task<FeedPost> =>
    sendHttpRequest<ServerPost>({ url: address`${contentFeed()}/posts`, method: 'POST', data: post }).map(
      postMapper.mapPost,
    ),

  /** @deprecated Use `changePost` of `anyPostClient`, which knows the service of each type. */
  updatePost: (post: PostDraft & { id: string }): Task<FeedPost> =>
    sendHttpRequest<ServerPost>({
      url: address`${contentFeed()}/posts/${post.id}`,
      method: 'PATCH',
      data: post,
    }).map(postMapper.mapPost),

  /** @deprecated Use `removePost` of `anyPostClient`, which knows the service of each type. */
  deletePost: (id: string): Task<void> =>
    sendHttpRequest({ url: address`${contentFeed()}/posts/${id}`, method: 'DELETE' }),

  getPostConfiguration: (postId: string): Task<SocialSettings> =>
    sendHttpRequest({ url: address`${contentFeed()}/posts/${postId}/configuration` }),

  updatePostConfiguration: (id: string, configuration: SocialChoices): Task<SocialSettings> =>
    sendHttpRequest({
      url: address`${contentFeed()}/posts/${id}/configuration`,
      method: 'PATCH',
      data: configuration,
    }),

  /** For a single setting. */
  patchPostConfigurations: (id: string, reaction: SocialChoices): Task<SocialSettings> =>
    sendHttpRequest({ url: address`${contentFeed()}/posts/${id}/configurations`, method: 'PATCH', data: reaction }),

  bookmarkPost: (postId: string): Task<void> =>
    sendHttpRequest({ url: address`${contentFeed()}/posts/${postId}/bookmark`, method: 'POST' }),
  unbookmarkPost: (postId: string): Task<void> =>
    sendHttpRequest({ url: address`${contentFeed()}/posts/${postId}/bookmark`, method: 'DELETE' }).map(() => {}),

  /** Where `reactionsService` sets what the person feels about a post. */
  getPostReactionsEndpoint: (postId: string): Address => address`${contentFeed()}/posts/${postId}/reactions`,
}

export const readPosts = (list: Address, criteria: Criteria = {}, filters: Filters = {}): Task<ListPage<FeedPost>> =>
  readPage(list, criteriaHelper.withFilters(criteria, filters), postMapper.mapPost)

const readPostsByCursor = (list: Address, criteria: Criteria, filters: Filters): Task<CursorPage<FeedPost>> =>
  readCursorPage(withCursor(list, criteria, filters), postMapper.mapPost)

/** The offset in minutes, positive east of Greenwich: what "today" means to the reader. */
const tagFilters = ({ tags }: PostCriteria) => ({
  timezoneoffset: -new Date().getTimezoneOffset(),
  tags: anyOf(tags),
})

const followingFilters = (criteria: PostCriteria) => ({
  ...tagFilters(criteria),
  feedIds: anyOf(criteria.feedIds),
  ...inLanguage(),
})

const postFilters = (criteria: PostCriteria) => ({
  ...tagFilters(criteria),
  feedIds: anyOf(criteria.feedIds),
  authorIds: criteria.authorIds,
  attachmentEmbedTypes: criteria.attachmentEmbedTypes,
  ...inLanguage(),
})
