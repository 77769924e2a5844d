import type { EntityData, RichTextBlock, RichTextContent, RichTextEntity } from '~/platform/texts/rich-text'

/** Some words of a block that look different, or are more than words. */
export interface Words {
  text: string
  styles?: string[]
  entity?: RichTextEntity
}

interface Block {
  type: string
  words: Words[]
  depth: number
}

/**
 * A text as editors store it:
 * richText(block('header-two', 'The kilns go first'), block('unstyled', 'Ask ', link('Maya', 'https://…')))
 */
export function richText(...blocks: Block[]): RichTextContent {
  const entities: RichTextEntity[] = []
  const written = blocks.map(({ type, words, depth }, index): RichTextBlock => {
    let text = ''
    const styles: RichTextBlock['inlineStyleRanges'] = []
    const ranges: RichTextBlock['entityRanges'] = []
    for (const { text: next, styles: names = [], entity } of words) {
      const range = { offset: text.length, length: next.length }
      styles.push(...names.map((style) => ({ ...range, style })))
      if (entity) ranges.push({ ...range, key: entities.push(entity) - 1 })
      text += next
    }
    return { key: `b${index}`, type, text, depth, inlineStyleRanges: styles, entityRanges: ranges, data: {} }
  })
  return { blocks: written, entityMap: Object.fromEntries(entities.entries()) }
}

export const block = (type: string, ...words: (string | Words)[]): Block => ({
  type,
  words: words.map((one) => (typeof one === 'string' ? { text: one } : one)),
  depth: 0,
})

/** A paragraph. */
export const says = (...words: (string | Words)[]): Block => block('unstyled', ...words)

/** Something that stands between the paragraphs, such as a picture. */
export const object = (type: string, data: EntityData): Block =>
  block('atomic', { text: ' ', entity: { type, mutability: 'IMMUTABLE', data } })

export const link = (text: string, url: string): Words => ({
  text,
  entity: { type: 'LINK', mutability: 'MUTABLE', data: { url } },
})

/** As comments are stored. */
export const asStored = (text: string): string =>
  JSON.stringify(richText(...text.split('\n').map((line) => says(line))))
