/** A hit of the global search as the server sends it. Times are texts. */
export interface ServerSearchHit<Metadata = object> {
  id: string
  type: string
  name: string
  /** By the path of a field, such as "feeds.name": pieces of it with the found words in `<em>`. */
  highlights?: Record<string, string[]>
  /** What it says depends on the type. */
  metadata?: Metadata
}

interface Changed {
  createdAt?: string
  updatedAt?: string
}

export interface AttachmentMetadata extends Changed {
  contentName?: string
  contentSize?: number
  contentType?: string
  contentUrl?: string
  thumbnailUrl?: string
  embedType?: string
  postId?: string
  postDisplayName?: string
  postType?: string
  title?: string
  caption?: string
}

/** A document of an outside source. */
export interface DocumentMetadata {
  documentLink?: string
  documentTitle?: string
  documentName?: string
  createdDateTime?: string
  documentSize?: number
  thumbnailLink?: string
  documentType?: string
  summary?: string
  authorName?: string
  authorEmail?: string
  libraryName?: string
  libraryLink?: string
}

export interface PersonMetadata extends Changed {
  displayName?: string
  email?: string
  username?: string
  biography?: string
  homeNetworkName?: string
  lastLoginAt?: string
  jobTitle?: string
}

/** Of a channel, a topic or a community. */
export interface FeedMetadata extends Changed {
  name?: string
  feedType?: string
  description?: string
  contentCount?: number
  memberCount?: number
  subscriberCount?: number
  audienceCount?: number
  privacyMode?: string
  publishers?: unknown[]
  iconColor?: string
  iconContentId?: string
  iconContentUrl?: string
  iconThumbnailUrl?: string
  bannerContentId?: string
  bannerContentUrl?: string
  bannerThumbnailUrl?: string
}

/** Of a page or a story. */
export interface ArticleMetadata extends Changed {
  title?: string
  article?: string
  caption?: string
  summary?: string
  coverId?: string
  tags?: string[]
  publishedAt?: string
  createdByUserId?: string
  updatedByUserId?: string
  numberOfWords?: number
  readTimeInSeconds?: number
  authors?: { authorId: string; authorName?: string; authorDisplayName?: string }[]
  feeds?: { feedId: string; feedType?: string; feedName?: string }[]
}

export interface PostMetadata extends Changed {
  postType?: string
  title?: string
  caption?: string
  coverId?: string
  contentThumbnailUrl?: string
  contentUrl?: string
  contentType?: string
  publishedAt?: string
  tags?: string[]
  attachments?: ({ addedAt?: string } & Record<string, unknown>)[]
  authors?: object[]
  feeds?: object[]
}

export interface PraiseMetadata extends PostMetadata {
  praiseType?: string
  praisedPeople?: { id: string; username?: string; displayName?: string; email?: string }[]
}

export interface PollMetadata extends PostMetadata {
  postDisplayName?: string
  totalVotes?: number
  options?: unknown[]
}

export interface QuestionMetadata extends PostMetadata {
  bestAnswer?: { body?: string }
}

export interface EventMetadata extends PostMetadata {
  startAt?: string
  endAt?: string
  locations?: { locationId?: string; name?: string }[]
}
