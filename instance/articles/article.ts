import type { Article as ServerArticle } from '~/data/articles/article'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    articles: Article
  }
}

export type Text = Omit<ServerArticle, 'id' | 'createdAt' | 'updatedAt'>

/** The body of a page. Editors work on the draft; each publication is kept. */
export interface Article extends Stored {
  draft: Text
  /** The newest comes last. */
  versions: { id: string; createdAt: string; text: Text }[]
}
