import type { PostAttachment } from '~/data/posts/post'
import { address, type Address } from '~/platform/requests/address'
import { criteriaHelper, type Criteria, type Filters } from '~/platform/requests/criteria'
import { readCursorPage, readPage, type CursorPage, type ListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'
import { anyOf, contentFeed, inLanguage, withCursor } from './feed-addresses'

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
    readTags(criteria.myTags ? address`${contentFeed()}/tags/me` : address`${contentFeed()}/tags`, criteria, {
      feedTypes: feedType,
    }),

  getFeedTags: (criteria: TagCriteria, feedId: string, feedType?: string): Task<ListPage<PostTag>> =>
    readTags(address`${contentFeed()}/feeds/${feedId}/tags/me/`, criteria, {
      feedTypes: feedType,
      postTypes: anyOf(criteria.postTypes),
      tags: anyOf(criteria.tags),
      ...contentFilters(criteria),
      ispromoted: criteria.isFeatured || undefined,
    }),

  /** Of the feeds that the person follows or belongs to. */
  getMyFeedsTags: (criteria: TagCriteria = {}): Task<ListPage<PostTag>> =>
    readTags(address`${contentFeed()}/feeds/me/tags`, criteria, {
      feedTypes: criteria.feedType,
      tags: anyOf(criteria.tags),
      keyword: criteria.keyword || undefined,
      IsOmmitedResultWithTags: criteria.isOmmitedResultWithTags || undefined,
    }),

  /** Of the posts that are featured for the person. */
  getMyPromotedTags: (criteria: TagCriteria = {}): Task<ListPage<PostTag>> =>
    readTags(address`${contentFeed()}/tags/me/promoted`, criteria, {
      tags: anyOf(criteria.tags),
      ContentKeyword: criteria.contentKeyword || undefined,
      ...inLanguage(),
    }),

  getFeedAttachments: (feedId: string, criteria: AttachmentCriteria = {}): Task<ListPage<PostAttachment>> =>
    readAttachments(address`${contentFeed()}/feeds/${feedId}/attachments`, criteria, {
      keyword: criteria.keyword || undefined,
      ContentTypes: anyOf(criteria.contentTypes),
      EmbedTypes: anyOf(criteria.embedTypes),
      type: criteria.type,
      includeSourceObject: criteria.includeSourceObject || undefined,
      postTags: anyOf(criteria.postTags),
    }),

  getMyAttachments: (criteria: AttachmentCriteria = {}): Task<ListPage<PostAttachment>> =>
    readAttachments(address`${contentFeed()}/attachments/me`, criteria, attachmentFilters(criteria)),

  getMyAttachmentsCursor: (criteria: AttachmentCriteria = {}): Task<CursorPage<PostAttachment>> =>
    readCursorPage(
      withCursor(address`${contentFeed()}/attachments/me/cursor`, criteria, attachmentFilters(criteria)),
      (attachment: PostAttachment) => attachment,
    ),
}

const readTags = (list: Address, criteria: Criteria, filters: Filters): Task<ListPage<PostTag>> =>
  readPage<PostTag>(list, criteriaHelper.withFilters(criteria, filters))

const readAttachments = (list: Address, criteria: Criteria, filters: Filters): Task<ListPage<PostAttachment>> =>
  readPage<PostAttachment>(list, criteriaHelper.withFilters(criteria, filters))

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
