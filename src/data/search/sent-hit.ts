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

/** Some servers send a text for each language, by its key: { en: "Clay", de: "Ton" }. */
export type TextByLanguage = string | Partial<Record<string, string>>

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
  postDisplayName?: TextByLanguage
  postType?: string
  title?: TextByLanguage
  caption?: TextByLanguage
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
  name?: TextByLanguage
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
  title?: TextByLanguage
  article?: string
  caption?: TextByLanguage
  summary?: string
  coverId?: TextByLanguage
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
  title?: TextByLanguage
  caption?: TextByLanguage
  coverId?: TextByLanguage
  contentThumbnailUrl?: string
  contentUrl?: string
  contentType?: string
  publishedAt?: string
  tags?: string[]
  attachments?: { id?: string; embedType?: string; addedAt?: string }[]
  authors?: { id?: string; userId?: string; displayName?: string; username?: string }[]
  feeds?: { id?: string; name?: string; type?: string; subType?: string }[]
}

export interface PraiseMetadata extends PostMetadata {
  praiseType?: string
  praisedPeople?: { id: string; username?: string; displayName?: string; email?: string }[]
}

export interface PollMetadata extends PostMetadata {
  postDisplayName?: TextByLanguage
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
