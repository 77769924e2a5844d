import type { PostAttachment, PostAuthor, PromotingSchedule } from '~/data/posts/post'
import type { RichTextContent } from '~/platform/texts/rich-text'

/** A page or a story, for those who write and publish it. */
export interface Page {
  id: string
  name?: string
  title?: string
  caption?: string
  coverImage?: PostAttachment
  tags: string[]
  authors: PostAuthor[]
  /** Those that it belongs to. */
  topics: { topicId: string; topicName: string }[]
  feeds: { feedId: string; feedName: string; feedType: string }[]
  status?: string
  publishStatus?: 'Published' | 'NotPublished' | 'Scheduled' | 'Expired'
  /** Instants, as the server sends them. */
  schedule?: { startAt?: string | null; endAt?: string | null }
  promotingSchedule?: PromotingSchedule
  variations?: PostVariations
  updatedAt?: string
}

export type Story = Page

/** As the server sends one. */
export type StoredPage = Partial<Page> & Pick<Page, 'id'>

/** What people read: the article as it was published last. */
export interface PublishedArticle {
  id: string
  title?: string
  caption?: string
  article?: {
    id?: string
    content?: RichTextContent
    attachments?: PostAttachment[]
    summary?: string
    summarySource?: string
    originalSummarySource?: string
  }
  variations?: PostVariations
}

/** One language version of a page or a story. */
export interface Variation {
  id: string
  languageKey: string
  /** Its text, for `documentApiService`. */
  articleId?: string
  title?: string
  /** When it was last brought in step with the first one. */
  syncedAt?: string
}

export interface PostVariations {
  /** The one from which the others are made. */
  primaryVariation?: Variation
  /** All of them, by their language. */
  items: Variation[]
}
