import type { RichTextContent } from '~/platform/texts/rich-text'

/** The body of a page or a story, in one language. Editors change its draft; people read what was published last. */
export interface Article {
  id: string
  title?: string
  content?: RichTextContent
  attachments?: ArticleAttachment[]
  language?: { languageType: string; isPrimary?: boolean }
  caption?: string
  captionSource?: string
  summary?: string
  summarySource?: string
  visibility?: string
  createdAt?: string
  updatedAt?: string
}

export interface ArticleAttachment {
  /** "bannerImageUrl" for the banner. */
  key?: string
  contentId?: string
  contentUrl?: string
  embedType?: string
}

/** What an article was when it was published once. */
export interface ArticleVersion {
  id: string
  title?: string
  createdAt: string
}
