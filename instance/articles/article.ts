import type { Article as ServerArticle } from '~/data/articles/article'
import type { ArticleEnums } from '~/platform/enums/article-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { newRecord, type Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    articles: Article
  }
}

type Attachment = { contentId: string; embedType: 'Inline' | 'Download'; key?: string }

export type Text = Pick<ServerArticle, 'title' | 'content' | 'summary' | 'summarySource' | 'captionSource'> & {
  caption?: string
  attachments?: Attachment[]
}

/**
 * What authors have of a page in one language: the text on which they work, and each that came out. What people read lies
 * with the post.
 */
export interface Article extends Stored {
  postId: string
  languageKey: string
  draft: Text
  /** When somebody last wrote in it. */
  writtenAt: string
  writtenBy?: string
  syncSource?: ValueOf<typeof ArticleEnums.SyncSource>
  /** The newest comes last. */
  versions: Version[]
  isHidden?: boolean
  /** When it was last made from the first language. */
  syncedAt?: string
  autoSync?: boolean
}

interface Version extends Pick<Article, 'syncSource'> {
  id: string
  createdAt: string
  createdByUserId?: string
  text: Text
}

/** An article that says nothing yet. */
export const article = (details: Pick<Article, 'postId'> & Partial<Article>): Article => {
  const record = newRecord()
  return { ...record, languageKey: 'en', draft: {}, writtenAt: record.createdAt, versions: [], ...details }
}
