import type { Fragment, Mark, Node } from 'prosemirror-model'
import type { EditorState } from 'prosemirror-state'
import type { EntityRange, RichTextBlock, RichTextContent, RichTextEntity } from '~/platform/texts/rich-text'
import {
  atomicOf,
  atomicType,
  blockOf,
  blockType,
  createAtomic,
  createBlock,
  createEntityMark,
  createStyleMark,
  entityOf,
  entityType,
  lineBreakType,
  styleNameOf,
  textSchema,
} from './schema'

/** What an editor holds, as it is stored. A text that nobody has changed is the very record that was read. */
export const contentOf = ({ doc }: EditorState): RichTextContent => writeStoredText(doc)

/** Whether there is nothing to save: blanks count as nothing, a picture doesn't. */
export const isEmptyText = ({ doc }: EditorState): boolean =>
  doc.children.every((node) => node.type === blockType && !node.textContent.trim())

/** Stored text as the editor's document. */
export function readStoredText(content: RichTextContent): Node {
  const known = documents.get(content)
  if (known) return known
  const entities = new Map<number, Mark>()
  const markOf = (key: number) => {
    const entity = content.entityMap?.[key]
    if (entity && !entities.has(key)) entities.set(key, createEntityMark(entity))
    return entities.get(key)
  }
  const blocks = (content.blocks ?? []).map((block) => readBlock(block, markOf))
  const doc = textSchema.node('doc', { stored: content }, blocks.length > 0 ? blocks : [createBlock()])
  documents.set(content, doc)
  return doc
}

/** Each stored text is read once, so that a document can be compared with the one from which it came. */
const documents = new WeakMap<RichTextContent, Node>()

export function writeStoredText(doc: Node): RichTextContent {
  const stored = doc.attrs.stored as RichTextContent | null
  if (stored && documents.get(stored)?.content.eq(doc.content)) return stored
  return { ...stored, ...writeBlocks(doc.content) }
}

/** Some of a text as a text of its own. */
export function writeBlocks(content: Fragment): Required<RichTextContent> {
  const entityMap: Record<string, RichTextEntity> = {}
  const numbers = new Map<unknown, number>()
  const numberOf = (id: unknown, entity: RichTextEntity) => {
    const number = numbers.get(id) ?? numbers.size
    numbers.set(id, number)
    entityMap[number] = entity
    return number
  }
  const keys = new Set<string>()
  const blocks = content.content.map((node): RichTextBlock => {
    const key = findFreeKey(String(node.attrs.key), keys)
    if (node.type === atomicType) {
      const { entity, rest } = atomicOf(node)
      const entityRanges = [{ offset: 0, length: 1, key: numberOf(node, entity) }]
      return { key, type: 'atomic', depth: 0, inlineStyleRanges: [], entityRanges, data: {}, ...rest }
    }
    const { type, depth, data } = blockOf(node)
    return { key, type, depth, ...writeWords(node, numberOf), data }
  })
  return { blocks, entityMap }
}

function readBlock(block: RichTextBlock, markOf: (key: number) => Mark | undefined): Node {
  const { key, text, type = 'unstyled', depth = 0, data = {}, entityRanges = [] } = block
  const entity = type === 'atomic' ? markOf(entityRanges[0]?.key ?? -1) : undefined
  const named = key ? { key } : {}
  if (!entity) return createBlock({ ...named, type, depth, data }, readWords(block, markOf))
  const { key: _, entityRanges: __, ...rest } = block
  return createAtomic(entityOf(entity), { ...named, rest: { ...rest, text: text ?? ' ' } })
}

/** Cuts the words where their look or meaning changes. Each has one meaning at most: of two, the first. */
function readWords({ text, ...block }: RichTextBlock, markOf: (key: number) => Mark | undefined): Node[] {
  const words = text ?? ''
  const ranges = [
    ...(block.entityRanges ?? []).map((range) => ({ ...range, mark: markOf(range.key) })),
    ...(block.inlineStyleRanges ?? []).map((range) => ({ ...range, mark: createStyleMark(range.style) })),
  ].map(({ offset, length, mark }) => ({ from: offset, to: offset + length, mark }))
  const edges = [0, words.length, ...ranges.flatMap(({ from, to }) => [from, to])]
  const cuts = [...new Set(edges)].filter((edge) => edge >= 0 && edge <= words.length).toSorted((a, b) => a - b)
  return cuts.slice(1).flatMap((to, index) => {
    const from = cuts[index] ?? 0
    const marks = ranges.flatMap((range) => (range.from <= from && range.to >= to && range.mark ? [range.mark] : []))
    const meaning = marks.find(({ type }) => type === entityType)
    const looks = marks.filter(({ type }) => type !== entityType)
    return writeRun(words.slice(from, to), meaning ? [meaning, ...looks] : looks)
  })
}

/** Words with the same marks, with the places where a line ends. */
export const writeRun = (words: string, marks: readonly Mark[] = []): Node[] =>
  words
    .split(/(\n)/)
    .filter((part) => part !== '')
    .map((part) => (part === '\n' ? lineBreakType.create(null, null, marks) : textSchema.text(part, marks)))

function writeWords(node: Node, numberOf: (id: unknown, entity: RichTextEntity) => number) {
  const inlineStyleRanges: Required<RichTextBlock>['inlineStyleRanges'] = []
  const entityRanges: EntityRange[] = []
  let text = ''
  for (const child of node.children) {
    const place = { offset: text.length, length: child.nodeSize }
    for (const mark of child.marks) {
      const style = styleNameOf(mark)
      if (style !== undefined) extend(inlineStyleRanges, { ...place, style }, (range) => range.style === style)
      else {
        const key = numberOf(mark.attrs.id, entityOf(mark))
        extend(entityRanges, { ...place, key }, (range) => range.key === key)
      }
    }
    text += child.text ?? '\n'
  }
  return { text, inlineStyleRanges, entityRanges }
}

/** Adds a range to those before it, or makes the one longer that ends where it begins. */
function extend<Range extends { offset: number; length: number }>(
  ranges: Range[],
  next: Range,
  isAlike: (range: Range) => boolean,
) {
  const last = ranges.findLast((range) => isAlike(range) && range.offset + range.length === next.offset)
  if (last) last.length += next.length
  else ranges.push(next)
}

/** Two blocks with one key, or one without, come from copies that some browser has made. */
function findFreeKey(wanted: string, taken: Set<string>): string {
  let key = wanted || 'a'
  for (let number = 1; taken.has(key); number++) key = `${wanted || 'a'}${number}`
  taken.add(key)
  return key
}
