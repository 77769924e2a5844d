import type { PostAttachment, PostAuthor, PromotingSchedule } from '~/data/posts/post'
import type { SyncDetail } from '~/data/articles/article'
import type { ArticleEnums } from '~/platform/enums/article-enums'
import type { PagesEnums } from '~/platform/enums/pages-enums'
import type { ValueOf } from '~/platform/enums/value-of'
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
  publishStatus?: ValueOf<typeof PagesEnums.PublishStatus>
  /** Instants, as the server sends them. */
  schedule?: PageSchedule
  promotingSchedule?: PromotingSchedule
  variations?: PostVariations
  /** The signed-in person's rights: "r", "rw" or "rwd". */
  permission?: string
  createdAt?: string
  publishedAt?: string
  updatedAt?: string
}

/** When people can read it: moments. Null is from now, or for good. */
export interface PageSchedule {
  startAt?: string | null
  endAt?: string | null
}

/** Only what changes, or what a new one begins with. */
export type PageChanges = Partial<Pick<Page, 'name' | 'caption' | 'tags' | 'status' | 'promotingSchedule'>> & {
  authors?: { userId: string }[]
  /** All that it belongs to. */
  feedIds?: string[]
  /** A cover that has gone up into a workspace. */
  attachments?: { workspaceUrl: string }[]
  /** Null takes the window away, so that a published page is out at once, and for good. */
  schedule?: PageSchedule | null
}

export type NewPage = PageChanges & {
  /** The topic or, of a story, the feed that it is filed under. */
  topic?: { id: string; name?: string }
}

/** Makes one page of several that say the same in different languages. */
export interface MergedPages {
  primaryPageId: string
  pages: { id: string; languageKey: string }[]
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
  syncStatus?: ValueOf<typeof ArticleEnums.SyncStatus>
  /** Who wrote it last. */
  syncDetail?: SyncDetail
  /** Missing, or "Undefined", means that people see it. */
  visibility?: ValueOf<typeof ArticleEnums.VariationVisibility>
  /** It follows what changes in the first one. */
  autoSync?: boolean
}

export interface PostVariations {
  /** The one from which the others are made. */
  primaryVariation?: Variation
  /** All of them, by their language. */
  items: Variation[]
}

/** How far the server is with making languages, or bringing them in step with the first one. */
export interface VariationJob {
  jobId: string
  /** From 0 to 1. */
  progress: number
  items: VariationJobEntry[]
}

export interface VariationJobEntry {
  languageKey: string
  articleId?: string
  status?: ValueOf<typeof ArticleEnums.JobItemStatus>
}
