import { type DOMOutputSpec, type Mark, type MarkSpec, type MarkType, type Node, Schema } from 'prosemirror-model'
import { isAllowedAddress } from '~/platform/texts/addresses'
import { type RichTextBlock, type RichTextEntity, createBlockKey } from '~/platform/texts/rich-text'
import { styleElements } from '../inline-styles'
import { lineBreakSpec } from '../line-break'
import { textColors } from '../text-colors.css'
import { headingTypes } from '../viewer-context'
import * as styles from '../viewer.css'
import { lines, storedObject } from './editor.css'

/** What a `block` knows of itself. An item of a list is a block with a depth, not a part of a list. */
export interface BlockAttributes {
  key: string
  /** As in stored texts: "unstyled", "header-one", "unordered-list-item" … Those that nobody knows are kept. */
  type: string
  depth: number
  data: object
}

/** What an `atomic` one knows: a picture, a table, anything that stands between the paragraphs. */
export interface AtomicAttributes {
  key: string
  entity: RichTextEntity
  /** All else that its block says in the stored text. */
  rest: Omit<RichTextBlock, 'key' | 'entityRanges'>
}

/** A mark of each look that words can have. Of the twelve colours, they carry one at most. */
const styleMarks: Record<string, MarkSpec> = {
  ...Object.fromEntries(Object.entries(styleElements).map(([name, element = 'span']) => [name, drawn(element)])),
  ...Object.fromEntries(
    Object.entries(textColors).map(([name, className]) => [name, { toDOM: () => ['span', { class: className }, 0] }]),
  ),
}

function drawn(element: string): MarkSpec {
  // Also from the phone's own menu for selected words.
  const tags = { strong: ['b'], em: ['i'], s: ['strike', 'del'] }[element] ?? []
  return { parseDOM: [element, ...tags].map((tag) => ({ tag })), toDOM: () => [element, 0] }
}

/** A text as the editor holds it: one block after the other, as they are stored. Each character has one place. */
export const textSchema = new Schema({
  nodes: {
    // The text as it was read. Until somebody changes it, it is saved like that.
    doc: { content: 'line+', attrs: { stored: { default: null } } },
    block: {
      group: 'line',
      content: 'inline*',
      attrs: { key: { default: '' }, type: { default: 'unstyled' }, depth: { default: 0 }, data: { default: {} } },
      parseDOM: [{ tag: 'div' }, { tag: 'p' }],
      toDOM: drawBlock,
    },
    atomic: {
      group: 'line',
      atom: true,
      attrs: { key: { default: '' }, entity: { default: null }, rest: { default: { text: ' ' } } },
      toDOM: () => ['div', { class: storedObject }],
    },
    lineBreak: lineBreakSpec,
    text: { group: 'inline' },
  },
  marks: {
    /** A link, a mention, or what somebody else's words mean. Its `id` tells two apart that say the same. */
    entity: { attrs: { id: {}, entity: {} }, inclusive: false, toDOM: drawEntity },
    ...styleMarks,
    /** A look that this client doesn't know. */
    otherStyle: { attrs: { name: {} }, excludes: '', toDOM: () => ['span', 0] },
  },
})

export const { block: blockType, atomic: atomicType, lineBreak: lineBreakType } = textSchema.nodes
export const { entity: entityType, otherStyle } = textSchema.marks

export const blockOf = (node: Node): BlockAttributes => node.attrs as BlockAttributes
export const atomicOf = (node: Node): AtomicAttributes => node.attrs as AtomicAttributes
export const entityOf = (mark: Mark): RichTextEntity => mark.attrs.entity as RichTextEntity

/** An empty paragraph, unless told otherwise. */
export const createBlock = (attributes: Partial<BlockAttributes> = {}, content?: Node | readonly Node[]): Node =>
  blockType.create({ key: createBlockKey(), ...attributes }, content)

export const createAtomic = (entity: RichTextEntity, attributes: Partial<AtomicAttributes> = {}): Node =>
  atomicType.create({ key: createBlockKey(), entity, ...attributes })

/** For words that lead somewhere or name somebody. */
export const createEntityMark = (entity: RichTextEntity): Mark => entityType.create({ id: createBlockKey(), entity })

/** The mark for "BOLD", "textColor1" … */
export const styleTypeOf = (name: string): MarkType | undefined =>
  name in styleMarks ? textSchema.marks[name as keyof typeof textSchema.marks] : undefined

export const createStyleMark = (name: string): Mark => styleTypeOf(name)?.create() ?? otherStyle.create({ name })

/** The name of a look in stored texts. Nothing for a link or a mention. */
export function styleNameOf({ type, attrs }: Mark): string | undefined {
  if (type === entityType) return undefined
  return type === otherStyle ? String(attrs.name) : type.name
}

function drawBlock(node: Node): DOMOutputSpec {
  const { type, depth } = blockOf(node)
  const step = headingTypes.indexOf(type)
  if (step >= 0) {
    return [`h${Math.min(step + 2, 6)}`, { class: styles.heading[Math.min(step, 2) as 0 | 1 | 2], dir: 'auto' }, 0]
  }
  const className = lines[type as keyof typeof lines] ?? styles.paragraph
  const isItem = type.endsWith('list-item')
  return ['div', { class: className, dir: 'auto', ...(isItem && { 'data-depth': Math.min(depth, 9) }) }, 0]
}

function drawEntity(mark: Mark): DOMOutputSpec {
  const { type, data } = entityOf(mark)
  if (type === 'LINK') {
    const isOpen = isAllowedAddress(data?.url, 'link')
    return ['a', { class: styles.link, ...(isOpen && { href: data?.url }) }, 0]
  }
  return ['span', { class: type.endsWith('mention') ? styles.mention : '' }, 0]
}
