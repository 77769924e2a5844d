import { type ComponentType, type ReactNode, createContext } from 'react'
import type { TextMention } from '~/platform/texts/rich-text'
import type { EmbedSnippet } from './embed-snippets'

export interface MentionProps {
  mention: TextMention
  /** Its words, such as "@Maya Okafor". */
  children: ReactNode
}

/** What a text needs from those who know the organisation. The texts inside a text have the same. */
export interface ViewerParts {
  /** Links are only words, as in a card that is a link itself. */
  disableLinks?: boolean
  /** Draws a mention and leads to what it names. Without it, mentions are words. */
  Mention?: ComponentType<MentionProps>
  /** Sites that are shown inside the text, before those that every text knows. */
  embedSnippets?: readonly EmbedSnippet[]
  videoSnippets?: readonly EmbedSnippet[]
  /** Shows a page of the organisation's own, and its children where it can't. */
  OwnPage?: ComponentType<{ url: string; children: ReactNode }>
  /** Of the text's largest heading: 2 below a page's title. */
  headingLevel?: 2 | 3 | 4
}

interface Drawn extends ViewerParts {
  /** Where the text's largest heading stands in `headingTypes`: many authors begin with a smaller one. */
  largestHeading?: number
}

export const ViewerContext = createContext<Drawn>({})

export const headingTypes = ['header-one', 'header-two', 'header-three', 'header-four', 'header-five', 'header-six']
