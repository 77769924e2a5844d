/*
 * Swaps the atomic blocks that may not stay for unstyled paragraphs with their words. `linesOf`
 * picks the words by the kind of object, and each line with an address gets a link entity in the
 * map that is returned with the blocks.
 */
import {
  type EntityData,
  type RichTextBlock,
  type RichTextContent,
  type RichTextEntity,
  createBlockKey,
  plainTextOf,
} from '~/platform/texts/rich-text'

/** The text with only those objects that `canStay` says. Of the others, their words are left, line by line. */
export function writeObjectsPlain(
  content: RichTextContent,
  canStay: (entity: RichTextEntity) => boolean,
): RichTextContent {
  // A copy, as links are added below and `pasteTexts` still reads the map of the given content
  // afterwards.
  const entityMap = { ...content.entityMap }
  const link = (offset: number, text: string, url = '') => {
    // One above the highest key in use: 0 for an empty map, 3 after 0 and 2. It is counted anew
    // for each link, since the one before has just taken a key.
    const key = 1 + Math.max(-1, ...Object.keys(entityMap).map(Number))
    entityMap[key] = { type: 'LINK', mutability: 'MUTABLE', data: { url } }
    return { offset, length: text.length, key }
  }
  const blocks = (content.blocks ?? []).flatMap((block): RichTextBlock[] => {
    const entity = block.type === 'atomic' && entityMap[block.entityRanges?.[0]?.key ?? -1]
    if (!entity || canStay(entity)) return [block]
    // An object without lines, such as an image, vanishes together with its block.
    return linesOf(entity).map(({ text, url }) => ({
      key: createBlockKey(),
      text,
      type: 'unstyled',
      entityRanges: url ? [link(0, text, url)] : [],
    }))
  })
  return { ...content, blocks, entityMap }
}

interface Line {
  text: string
  url?: string
}

function linesOf({ type, data = {} }: RichTextEntity): Line[] {
  switch (type) {
    case 'table':
      return (data.rows ?? []).map(({ columns = [] }) => ({ text: columns.map(wordsOfCell).join('\t') }))
    case 'toggleList':
      return [{ text: data.header ?? '' }, ...writeEachLine(data.description)]
    case 'callout':
      return writeEachLine(data.description)
    case 'linkTile':
      return (data.linkTiles ?? []).map(({ title, url = '' }) => ({ text: title || url, url }))
    case 'file':
      return (data.files ?? []).map(({ filename = '', extension, url }) => ({
        text: extension ? `${filename}.${extension}` : filename,
        url,
      }))
    case 'image':
      return []
    default:
      return addressLine(data)
  }
}

/**
 * A line break within a cell would tear its row apart.
 */
const wordsOfCell = ({ content = {} }: { content?: RichTextContent }) => plainTextOf(content).replaceAll('\n', ' ')

const writeEachLine = (content: RichTextContent = {}): Line[] =>
  plainTextOf(content)
    .split('\n')
    .map((text) => ({ text }))

const addressLine = ({ url }: EntityData): Line[] => (url ? [{ text: url, url }] : [])
