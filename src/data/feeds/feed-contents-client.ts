import type { PostAttachment } from '~/data/posts/post'
import { address } from '~/platform/requests/address'
import type { Criteria } from '~/platform/requests/criteria'
import { mapCursorPage, mapPage, type CursorPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { anyOf, contentFeed, inLanguage, withCriteria, withCursor } from './feed-requests'

export interface TagCriteria extends Criteria {
  keyword?: string
  /** Only tags that stand beside these. */
  tags?: string[]
  postTypes?: string[]
  feedType?: string
  contentKeyword?: string
  contentKeywordTypes?: string
  /** Only of featured posts. */
  isFeatured?: boolean
  isOmmitedResultWithTags?: boolean
  /** The person's own tags in place of all. */
  myTags?: boolean
}

export interface AttachmentCriteria extends Criteria {
  keyword?: string
  contentTypes?: string[]
  embedTypes?: string[]
  authorIds?: string[]
  postTags?: string[]
  type?: string
  includeSourceObject?: boolean
}

/** With how many posts have it. */
export interface PostTag {
  name: string
  count?: number
}

/** The tags and files that are found in feeds. */
export const feedContentsClient = {
  getTags: (criteria: TagCriteria = {}, feedType?: string): Task<ListPage<PostTag>> =>
    readTags(
      withCriteria(criteria.myTags ? address`${contentFeed()}/tags/me` : address`${contentFeed()}/tags`, criteria, {
        feedTypes: feedType,
      }),
    ),

  getFeedTags: (criteria: TagCriteria, feedId: string, feedType?: string): Task<ListPage<PostTag>> =>
    readTags(
      withCriteria(address`${contentFeed()}/feeds/${feedId}/tags/me/`, criteria, {
        feedTypes: feedType,
        postTypes: anyOf(criteria.postTypes),
        tags: anyOf(criteria.tags),
        ...contentFilters(criteria),
        ispromoted: criteria.isFeatured || undefined,
      }),
    ),

  /** Of the feeds that the person follows or belongs to. */
  getMyFeedsTags: (criteria: TagCriteria = {}): Task<ListPage<PostTag>> =>
    readTags(
      withCriteria(address`${contentFeed()}/feeds/me/tags`, criteria, {
        feedTypes: criteria.feedType,
        tags: anyOf(criteria.tags),
        keyword: criteria.keyword || undefined,
        IsOmmitedResultWithTags: criteria.isOmmitedResultWithTags || undefined,
      }),
    ),

  /** Of the posts that are featured for the person. */
  getMyPromotedTags: (criteria: TagCriteria = {}): Task<ListPage<PostTag>> =>
    readTags(
      withCriteria(address`${contentFeed()}/tags/me/promoted`, criteria, {
        tags: anyOf(criteria.tags),
        ContentKeyword: criteria.contentKeyword || undefined,
        ...inLanguage(),
      }),
    ),

  getFeedAttachments: (feedId: string, criteria: AttachmentCriteria = {}): Task<ListPage<PostAttachment>> =>
    sendHttpRequest<Partial<ListPage<PostAttachment>>>({
      url: withCriteria(address`${contentFeed()}/feeds/${feedId}/attachments`, criteria, {
        keyword: criteria.keyword || undefined,
        ContentTypes: anyOf(criteria.contentTypes),
        EmbedTypes: anyOf(criteria.embedTypes),
        type: criteria.type,
        includeSourceObject: criteria.includeSourceObject || undefined,
        postTags: anyOf(criteria.postTags),
      }),
    }).map(asSent),

  getMyAttachments: (criteria: AttachmentCriteria = {}): Task<ListPage<PostAttachment>> =>
    sendHttpRequest<Partial<ListPage<PostAttachment>>>({
      url: withCriteria(address`${contentFeed()}/attachments/me`, criteria, attachmentFilters(criteria)),
    }).map(asSent),

  getMyAttachmentsCursor: (criteria: AttachmentCriteria = {}): Task<CursorPage<PostAttachment>> =>
    sendHttpRequest<CursorPage<PostAttachment>>({
      url: withCursor(address`${contentFeed()}/attachments/me/cursor`, criteria, attachmentFilters(criteria)),
    }).map((page) => mapCursorPage(page, (attachment) => attachment)),
}

const readTags = (url: ReturnType<typeof withCriteria>): Task<ListPage<PostTag>> =>
  sendHttpRequest<Partial<ListPage<PostTag>>>({ url }).map(asSent)

const asSent = <Item>(page: Partial<ListPage<Item>>): ListPage<Item> => mapPage({ size: 0, ...page }, (item) => item)

const contentFilters = ({ contentKeyword, contentKeywordTypes }: TagCriteria) =>
  contentKeyword ? { ContentKeyword: contentKeyword, ContentKeywordTypes: contentKeywordTypes } : {}

const attachmentFilters = ({
  keyword,
  contentTypes,
  authorIds,
  embedTypes,
  includeSourceObject,
}: AttachmentCriteria) => ({
  keyword: keyword || undefined,
  ContentTypes: anyOf(contentTypes),
  AuthorIds: anyOf(authorIds),
  EmbedTypes: anyOf(embedTypes),
  includeSourceObject: includeSourceObject || undefined,
})
