import type { EntityRange, RichTextBlock, RichTextContent } from '~/platform/texts/rich-text'
import { readRichText } from '~/platform/texts/rich-text'

/** Whom a comment replies to. */
export interface Addressee {
  id: string
  name: string
}

/** What stands in the field: an addressee isn't part of it. */
interface CommentText {
  content: RichTextContent
  addressee?: Addressee | undefined
}

/** The body of a comment as it is stored: the name of whom it replies to goes before the text. */
export function writeComment({ content, addressee }: CommentText): string {
  return JSON.stringify(addressee ? addressTo(content, addressee) : content)
}

/** Older comments are plain text. */
export function readComment(body: string | undefined): RichTextContent {
  return readRichText(body) ?? { blocks: (body ?? '').split('\n').map((text) => ({ text })), entityMap: {} }
}

/** Whether there is anything to send: words, or something that stands between them. */
export const hasWords = ({ blocks = [] }: RichTextContent): boolean =>
  blocks.some(({ type, text }) => type === 'atomic' || text.trim() !== '')

/** Takes the two apart again, to change or go on with the text. */
export function splitComment(body: string | undefined): CommentText {
  const content = readComment(body)
  const [first, ...others] = content.blocks ?? []
  const range = first?.entityRanges?.find(({ offset }) => offset === 0)
  const entity = range && content.entityMap?.[range.key]
  const { id: mentionId, resource } = entity?.data?.mention ?? {}
  // One with an id was chosen by its author, and stands for somebody whom the server knows.
  if (!first || !range || entity?.type !== 'mention' || mentionId || !resource?.id) return { content }

  const { [range.key]: _, ...entityMap } = content.entityMap ?? {}
  const isFollowedByBlank = first.text[range.length] === ' '
  const rest = move({ ...first, entityRanges: first.entityRanges?.filter((one) => one !== range) }, '', {
    from: range.length + Number(isFollowedByBlank),
  })
  return {
    content: { ...content, blocks: [rest, ...others], entityMap },
    addressee: { id: resource.id, name: resource.name ?? first.text.slice(1, range.length) },
  }
}

function addressTo(content: RichTextContent, { id, name }: Addressee): RichTextContent {
  const [first = { text: '' }, ...others] = content.blocks ?? []
  const words = `@${name}`
  const key = 1 + Math.max(-1, ...Object.keys(content.entityMap ?? {}).map(Number))
  const moved = move(first, `${words} `)
  const range: EntityRange = { offset: 0, length: words.length, key }
  const mention = { resource: { id, name, type: 'User' } }
  return {
    ...content,
    blocks: [{ ...moved, entityRanges: [range, ...(moved.entityRanges ?? [])] }, ...others],
    entityMap: { ...content.entityMap, [key]: { type: 'mention', mutability: 'SEGMENTED', data: { mention } } },
  }
}

/** The block with other words at its beginning. What is marked in it moves along. */
function move(block: RichTextBlock, words: string, { from = 0 } = {}): RichTextBlock {
  const by = words.length - from
  const shift = <Range extends { offset: number }>(ranges: Range[] = []) =>
    ranges.map((range) => ({ ...range, offset: range.offset + by }))
  return {
    ...block,
    text: words + block.text.slice(from),
    inlineStyleRanges: shift(block.inlineStyleRanges),
    entityRanges: shift(block.entityRanges),
  }
}
