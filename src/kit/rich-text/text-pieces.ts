import { findAddresses } from '~/platform/texts/addresses-in-text'
import type { RichTextBlock, RichTextContent, RichTextEntity } from '~/platform/texts/rich-text'

/** Words that look alike. */
export interface StyledWords {
  offset: number
  text: string
  styles: string[]
}

/** What belongs together: a link or a mention as a whole, or the text between them. */
interface TextPiece {
  offset: number
  entity?: RichTextEntity
  words: StyledWords[]
}

interface Range {
  offset: number
  length: number
  entity?: RichTextEntity
}

/** Cuts a block's text where its look or meaning changes. Addresses that were only typed become links, too. */
export function splitText(block: RichTextBlock, entityMap: RichTextContent['entityMap']): TextPiece[] {
  const text = block.text ?? ''
  const styles = (block.inlineStyleRanges ?? []).filter(({ length }) => length > 0)
  const pieces: TextPiece[] = []
  let end = 0
  for (const range of findEntities(block, entityMap)) {
    if (range.offset > end) pieces.push({ offset: end, words: wordsOf(end, range.offset) })
    end = Math.min(range.offset + range.length, text.length)
    pieces.push({ offset: range.offset, entity: range.entity, words: wordsOf(range.offset, end) })
  }
  if (end < text.length) pieces.push({ offset: end, words: wordsOf(end, text.length) })
  return pieces

  function wordsOf(from: number, to: number): StyledWords[] {
    const edges = styles.flatMap(({ offset, length }) => [offset, offset + length])
    const cuts = [...new Set([from, ...edges.filter((edge) => edge > from && edge < to)])].toSorted((a, b) => a - b)
    return cuts.map((offset, index) => ({
      offset,
      text: text.slice(offset, cuts[index + 1] ?? to),
      styles: styles
        .filter((range) => range.offset <= offset && range.offset + range.length > offset)
        .map(({ style }) => style),
    }))
  }
}

/** In the order of the text, and none over another: of two that overlap, the author's own stays. */
function findEntities({ text, entityRanges }: RichTextBlock, entityMap: RichTextContent['entityMap']): Range[] {
  const stored = (entityRanges ?? []).map(({ offset, length, key }) => ({ offset, length, entity: entityMap?.[key] }))
  const typed = findAddresses(text ?? '').map(({ url, ...place }) => ({
    ...place,
    entity: { type: 'LINK', data: { url, openInNewTab: true } },
  }))
  const kept: Range[] = []
  for (const range of [...stored, ...typed]) {
    const isFree = kept.every(
      ({ offset, length }) => offset + length <= range.offset || range.offset + range.length <= offset,
    )
    if (isFree && range.length > 0 && range.offset >= 0 && range.offset < (text ?? '').length) kept.push(range)
  }
  return kept.toSorted((a, b) => a.offset - b.offset)
}
