import type { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import type { ValueOf } from '~/platform/enums/value-of'

/**
 * Formatted text as editors write it and servers keep it: blocks of text, and a map of what stands in them, such as
 * links and pictures.
 */
export interface RichTextContent {
  blocks?: RichTextBlock[]
  entityMap?: Record<string, RichTextEntity>
}

export interface RichTextBlock {
  key?: string
  text: string
  /** Such as "unstyled" or "header-one". */
  type?: string
  depth?: number
  inlineStyleRanges?: { offset: number; length: number; style: string }[]
  entityRanges?: EntityRange[]
  data?: object
}

/** Counted in the units of a JavaScript text. */
export interface EntityRange {
  offset: number
  length: number
  /** The number under which the entity stands in the map. */
  key: number
}

/** What `data` holds depends on the type. */
export interface RichTextEntity {
  type: string
  mutability?: string
  data?: EntityData
}

interface EntityData {
  /** Of a "LINK". */
  url?: string
  openInNewTab?: boolean
  /** Of a "linkTile". */
  linkTiles?: { url?: string; image?: { url?: string } | null }[]
  /** Of an "image". */
  images?: { url?: string }[]
}

/** A text that says in which format it is. Only "DraftJs" holds rich text: see `FeedConnectorEnums.PostFormat`. */
export interface FormattedText {
  contentType: ValueOf<typeof FeedConnectorEnums.PostFormat>
  content: RichTextContent
}

/** What is stored as JSON text, such as a comment. Nothing for plain text. */
export function readRichText(stored: string | null | undefined): RichTextContent | undefined {
  try {
    const content: unknown = JSON.parse(stored ?? '')
    return isRichText(content) ? content : undefined
  } catch {
    return undefined
  }
}

const isRichText = (content: unknown): content is RichTextContent =>
  typeof content === 'object' && content !== null && 'blocks' in content && Array.isArray(content.blocks)

/** The words alone, a line for each block. */
export const plainTextOf = (content: RichTextContent): string =>
  (content.blocks ?? []).map(({ text }) => text).join('\n')
