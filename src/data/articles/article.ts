import type { ArticleEnums } from '~/platform/enums/article-enums'
import type { SummarySource } from '~/platform/enums/summary-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { RichTextContent } from '~/platform/texts/rich-text'

/** The body of a page or a story, in one language. Editors change its draft; people read what was published last. */
export interface Article extends Omit<ArticleText, 'details'>, ArticleDetails {
  id: string
  language?: { languageType: ValueOf<typeof ArticleEnums.LanguageType>; languageKey?: string; isPrimary?: boolean }
  visibility?: ValueOf<typeof ArticleEnums.VariationVisibility>
  /** Who wrote it last. */
  syncDetail?: SyncDetail
  createdAt?: string
  /** Of the draft: each save moves it on. */
  updatedAt?: string
  updatedByUserId?: string
}

/** What people write in the editor. */
export interface ArticleText {
  title?: string
  content?: RichTextContent
  attachments?: ArticleAttachment[]
  /** Only where they are put back together with the text. */
  details?: ArticleDetails
}

/** What stands for the text in lists. */
export interface ArticleDetails {
  caption?: string
  captionSource?: ValueOf<typeof SummarySource>
  summary?: string
  summarySource?: ValueOf<typeof SummarySource>
}

export interface ArticleAttachment {
  /** "bannerImageUrl" for the banner. */
  key?: string
  contentId?: string
  contentUrl?: string
  /** Of a new one that has gone up into a workspace. The server makes a content of it. */
  workspaceUrl?: string
  embedType?: string
}

export interface SyncDetail {
  syncSource?: ValueOf<typeof ArticleEnums.SyncSource>
}

/** What an article was when it was published once. */
export interface ArticleVersion {
  id: string
  title?: string
  createdAt: string
  createdByUserId?: string
  syncDetail?: SyncDetail
}
