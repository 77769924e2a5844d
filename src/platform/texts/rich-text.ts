import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { randomString } from '~/platform/random'

/**
 * Formatted text as editors write it and servers keep it: blocks of text, and a map of what stands in them, such as
 * links and pictures.
 */
export interface RichTextContent {
  blocks?: RichTextBlock[]
  entityMap?: Record<string, RichTextEntity>
}

export interface RichTextBlock {
  /** Differs from those of all other blocks of the text. */
  key?: string
  /** Of an "atomic" block it is a blank, on which the entity stands. */
  text: string
  /**
   * "unstyled", "header-one" to "header-three", "blockquote", "unordered-list-item", "ordered-list-item", "code-block",
   * or "atomic" for what stands between the paragraphs, such as a picture.
   */
  type?: string
  /** How deep an item stands in its list; 0 at the top. */
  depth?: number
  inlineStyleRanges?: InlineStyleRange[]
  entityRanges?: EntityRange[]
  data?: object
}

export interface InlineStyleRange {
  offset: number
  length: number
  /** "BOLD", "ITALIC", "STRIKETHROUGH", "UNDERLINE", "CODE", "textColor1" to "textColor6" or "highlight1" to "highlight6". */
  style: string
}

/** Counted in the units of a JavaScript text, in which an emoji is two. */
export interface EntityRange {
  offset: number
  length: number
  /** The number under which the entity stands in the map. */
  key: number
}

/** What `data` holds depends on the type. */
export interface RichTextEntity {
  type: string
  /** "MUTABLE" for links, "SEGMENTED" for mentions, "IMMUTABLE" for all that stands between paragraphs. */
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
  /** Of what came from a web page: "video", "embed", "audio", "image", "table" or "linkTile". */
  type?: string
  /** What its element said there. */
  width?: string
  height?: string
  href?: string
  src?: string
  alt?: string
  title?: string
  rel?: string
  target?: string
  className?: string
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
  /** The preview shows a picture that is still on its way to the server. */
  image?: { id?: string; url?: string; previewUrl?: string } | null
}

/** A text that says in which format it is. Read it with `richTextOf`: others than "DraftJs" hold plain words. */
export interface FormattedText {
  contentType: ValueOf<typeof FeedConnectorEnums.PostFormat>
  content: RichTextContent
}

export const richTextOf = (text: FormattedText | null | undefined): RichTextContent | undefined =>
  text?.contentType === FeedConnectorEnums.PostFormat.RichText ? text.content : undefined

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

/** Whether there is nothing in it: blanks count as nothing, a picture doesn't. */
export const isBlankText = ({ blocks = [] }: RichTextContent): boolean =>
  blocks.every(({ text, type }) => type !== 'atomic' && !text.trim())

/** Plain words, a block for each line. Lines take over the keys of `earlier`, so that typing keeps them. */
export const writeLines = (text: string, earlier: RichTextContent = {}): RichTextContent => ({
  blocks: text.split('\n').map((line, index) => ({
    key: earlier.blocks?.[index]?.key ?? createBlockKey(),
    text: line,
    type: 'unstyled',
    depth: 0,
    inlineStyleRanges: [],
    entityRanges: [],
    data: {},
  })),
  entityMap: {},
})

export const createBlockKey = (): string => randomString('abcdefghijklmnopqrstuvwxyz0123456789', 5)
