import { createContext, use } from 'react'
import type { ArticleDraft } from '~/data/articles/article-draft'
import type { ArticlePost } from '~/data/pages/article-posts'
import type { Page, Variation } from '~/data/pages/page'
import type { Variations } from '../languages/use-variations'
import type { PostDetails } from '../panels/post-details'
import type { PublicationDraft } from '../publishing/publication'

/** What can stand beside the text. "list" leads to the others. */
export type PanelName = 'list' | 'details' | 'languages' | 'publishing' | 'interaction' | 'versions'

/** What an editor shows besides the post itself. */
export interface EditorPlace {
  /** The first one while it is missing or empty. */
  language?: string
  /** "none" where people have closed it. */
  panel?: PanelName | 'none'
}

/** A page or a story in its editor. */
export interface Editing extends ArticlePost {
  post: Page
  /** Reads it again. */
  refresh(): Promise<unknown>
  languages: Variations
  /** The language on show. Missing where the post has none yet. */
  variation?: Variation
  /** Its text. */
  articleId: string
  draft: ArticleDraft
  /** Those of all languages. */
  articleIds: readonly string[]
  details: PostDetails
  publication: PublicationDraft
  isFirst(variation: Variation): boolean
  show(place: EditorPlace): void
}

export const EditingContext = createContext<Editing | undefined>(undefined)

export function useEditing(): Editing {
  const editing = use(EditingContext)
  if (!editing) throw new Error('This has to stand inside the editor of a page')
  return editing
}
