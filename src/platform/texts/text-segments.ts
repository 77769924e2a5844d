import { escapeHtml } from './markup'
import type { EntityData, RichTextBlock, RichTextContent, RichTextEntity } from './rich-text'

/** A text inside a formatted one, and where it came from, so that its translation finds back. */
export interface TextSegment {
  key: string
  text: string
}

/** All that there is to read in a text, also in pictures, tables and what opens. */
export function collectTextSegments({ blocks = [], entityMap = {} }: RichTextContent): TextSegment[] {
  const entities = Object.entries(entityMap)
  const dataOf = (type: string): EntityData[] =>
    entities.filter(([, entity]) => entity.type === type).map(([, { data }]) => data ?? {})
  const toggleLists = dataOf('toggleList')
  return [
    ...toSegments(blocks),
    ...blocks.flatMap((block) => captionOf(block, entityMap)),
    ...entities.flatMap(([key, entity]) => textsOfPictures(key, entity)),
    ...dataOf('table').flatMap(({ rows = [] }) =>
      rows.flatMap(({ columns = [] }) => columns.flatMap(({ content }) => toSegments(content?.blocks).slice(0, 1))),
    ),
    ...dataOf('linkTile').flatMap(({ linkTiles = [] }) =>
      toSegments(linkTiles.map(({ id, title = '' }) => ({ key: id, text: title }))),
    ),
    ...toggleLists.map(({ id = '', header = '' }) => ({ key: id, text: header })),
    ...toggleLists.flatMap(({ description }) => toSegments(description?.blocks)),
    ...dataOf('callout').flatMap(({ description }) => toSegments(description?.blocks)),
  ]
}

/** Plain words stay plain. Only where some look or mean more, marks show which. */
function toSegments(blocks: RichTextBlock[] = []): TextSegment[] {
  return blocks
    .filter(({ text, type }) => type !== 'atomic' && text?.trim())
    .map((block) => {
      const isPlain = !block.inlineStyleRanges?.length && !block.entityRanges?.length
      return { key: block.key ?? '', text: isPlain ? block.text : blockToMarkup(block) }
    })
}

function captionOf({ type, entityRanges }: RichTextBlock, entityMap: Record<string, RichTextEntity>): TextSegment[] {
  const key = entityRanges?.[0]?.key
  const caption = type === 'atomic' && key !== undefined && entityMap[key]?.data?.caption
  return caption ? [{ key: `${key}|caption`, text: caption }] : []
}

function textsOfPictures(key: string, { type, data }: RichTextEntity): TextSegment[] {
  if (type !== 'image') return []
  const described = (data?.images ?? []).filter(({ caption, alt }) => caption || alt)
  return described.flatMap(({ caption, alt }, index) => [
    ...(caption ? [{ key: `${key}|caption|${index}`, text: caption }] : []),
    ...(alt ? [{ key: `${key}|alt|${index}`, text: alt }] : []),
  ])
}

/** Some characters of a block that share their looks and link. */
export interface BlockPiece {
  elementIndex: number
  offset: number
  length: number
  text: string
  rangeType?: 'link' | 'style'
  /** A letter for each: "b" for bold, "i" for italic, "l" for a link. */
  styles?: string[]
  /** Of a link's entity; behind the last mark, of the block. */
  key?: string
  /** The ranges that begin inside this one, itself included. */
  inlineStylesNested?: BlockPiece[]
}

interface Range {
  offset: number
  length: number
  style: string
  key?: number
}

export function splitBlockIntoPieces({ key, text, inlineStyleRanges = [], entityRanges = [] }: RichTextBlock) {
  const links = entityRanges.filter(({ length }) => length > 0).map((range): Range => ({ ...range, style: 'LINK' }))
  const ranges: Range[] = [...inlineStyleRanges, ...links].toSorted((a, b) => a.offset - b.offset)
  const isSame = (range: Range) => (piece: BlockPiece) => piece.offset === range.offset && piece.length === range.length
  const pieces: BlockPiece[] = []
  let [cursor, index] = [0, 0]

  const addPlain = (end: number, more = {}) => {
    if (end > cursor) {
      pieces.push({ elementIndex: index, offset: cursor, length: end - cursor, text: text.slice(cursor, end), ...more })
    }
  }
  const describe = ({ style, key: entity }: Range, elementIndex: number, offset: number, end: number): BlockPiece => ({
    elementIndex,
    offset,
    length: end - offset,
    text: text.slice(offset, end),
    rangeType: style === 'LINK' ? 'link' : 'style',
    styles: [marks[style] ?? style],
    key: entity === undefined ? '' : String(entity),
  })

  for (const range of ranges) {
    const end = range.offset + range.length
    addPlain(range.offset)
    index++
    const same = pieces.find(isSame(range))
    if (same) {
      if (marks[range.style]) same.styles = [...(same.styles ?? []), marks[range.style] ?? '']
      if (range.key !== undefined) same.key = String(range.key)
    } else if (end > cursor && !pieces.some(({ inlineStylesNested = [] }) => inlineStylesNested.some(isSame(range)))) {
      const nested = ranges.filter(({ offset }) => offset >= range.offset && offset < end)
      pieces.push({
        ...describe(range, index++, Math.max(range.offset, cursor), end),
        inlineStylesNested: nested.map((one, place) =>
          describe(one, place, one.offset, Math.min(one.offset + one.length, end)),
        ),
      })
      cursor = end
    }
  }
  addPlain(text.length, { key })
  return pieces
}

const marks: Partial<Record<string, string>> = { BOLD: 'b', ITALIC: 'i', LINK: 'l' }

/** The block as a paragraph whose marked words say where they stand: <span id="4|5" data-styles="b">. */
export function blockToMarkup(block: RichTextBlock): string {
  const write = (from: number, to: number, marked: BlockPiece[]): string => {
    const [piece, ...others] = marked.filter(({ offset, length }) => offset >= from && offset + length <= to)
    if (!piece) return escapeHtml(block.text.slice(from, to))
    const end = piece.offset + piece.length
    const key = piece.key ? ` data-key="${escapeHtml(piece.key)}"` : ''
    const styles = escapeHtml((piece.styles ?? []).toSorted().join('-'))
    return [
      escapeHtml(block.text.slice(from, piece.offset)),
      `<span id="${piece.offset}|${piece.length}" data-styles="${styles}"${key}>`,
      write(piece.offset, end, [...(piece.inlineStylesNested ?? []).filter((one) => !isWhole(one, piece)), ...others]),
      '</span>',
      write(end, to, others),
    ].join('')
  }
  const marked = splitBlockIntoPieces(block).filter(({ rangeType }) => rangeType)
  return `<p>${write(0, block.text.length, marked)}</p>`
}

const isWhole = (one: BlockPiece, { offset, length }: BlockPiece) => one.offset === offset && one.length === length
