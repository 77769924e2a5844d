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

export interface EntityData {
  /** Of a "LINK", a "video", an "embed" or an "inlineEmbed". */
  url?: string
  openInNewTab?: boolean
  /** Of a "mention", which begins with "@", and a "#mention", which is a tag. */
  mention?: TextMention
  /** Of an "image": one picture, or a gallery. */
  images?: TextImage[]
  /** How media and tables stand in the text. */
  alignment?: 'center' | 'wide' | 'full' | 'left' | 'right'
  caption?: string
  /** Of a "file". */
  files?: TextFile[]
  /** Of a "linkTile". */
  linkTiles?: LinkTile[]
  /** Both hold unless they are false. */
  layoutSettings?: { scaleToFill?: boolean; backgroundOverlay?: boolean }
  /** Of a "table" or a "toggleList". */
  id?: string
  rows?: { id?: string; columns?: { id?: string; content?: RichTextContent }[] }[]
  /** The line of a "toggleList" that is always on show. */
  header?: string
  /** What a "toggleList" opens, and a "callout" says. Its entities have keys of their own. */
  description?: RichTextContent
  /** Of videos that came from a web page: the markup of their player. */
  embed?: { html?: string; width?: string; height?: string; url?: string; title?: string; dynamicHeight?: boolean }
  type?: string
  width?: string
  height?: string
}

export interface TextMention {
  /** For `mentionApiService`. Those that were typed, not chosen, have none. */
  id?: string
  resource?: {
    id?: string
    name?: string
    subtitle?: string
    /** "User", "Page", "Story", "Event", "Feed" or "Resource", in any case. */
    type?: string
    thumbnail?: string
  }
}

export interface TextImage {
  id?: string
  url?: string
  caption?: string
  alt?: string
}

export interface TextFile {
  id?: string
  /** Without its ending, which is the extension. */
  filename?: string
  extension?: string
  size?: number
  url?: string
}

export interface LinkTile {
  id?: string
  title?: string
  url?: string
  openInNewTab?: boolean
  image?: { id?: string; url?: string } | null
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
