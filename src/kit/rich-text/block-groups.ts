/*
 * Turns the flat row of stored blocks into the groups a page draws. Neighbouring quote lines, code
 * lines and toggle lists are joined, and list items are gathered until another block comes, then
 * nested by their depth. The order of the text is kept throughout.
 */
import type { RichTextBlock, RichTextContent, RichTextEntity } from '~/platform/texts/rich-text'

/** Stored blocks stand in one row; on a page some of them make one thing. */
type BlockGroup =
  | { kind: 'text'; block: RichTextBlock }
  | { kind: 'quote' | 'code'; blocks: RichTextBlock[] }
  | { kind: 'list'; list: TextList }
  | { kind: 'object'; block: RichTextBlock; entity: RichTextEntity }
  | { kind: 'toggles'; entities: RichTextEntity[] }

/**
 * One kind of list only: where numbers follow bullets at the same depth, a new list begins.
 */
export interface TextList {
  isOrdered: boolean
  items: { block: RichTextBlock; deeper: TextList[] }[]
}

export function groupBlocks({ blocks, entityMap }: RichTextContent): BlockGroup[] {
  const groups: BlockGroup[] = []
  const listed: RichTextBlock[] = []
  // Empties what was gathered, so calling it with no items waiting adds nothing.
  const endList = () => groups.push(...toLists(listed.splice(0)).map((list) => ({ kind: 'list', list }) as const))

  for (const block of blocks ?? []) {
    if (isListItem(block)) {
      listed.push(block)
      continue
    }
    endList()
    // Read after the list has ended, so that a list between two quotes keeps them apart.
    const last = groups.at(-1)
    // An atomic block without a known entity gets undefined here and ends up as a text.
    const entity = block.type === 'atomic' ? entityMap?.[block.entityRanges?.[0]?.key ?? -1] : undefined
    if (entity?.type === 'toggleList') {
      if (last?.kind === 'toggles') last.entities.push(entity)
      else groups.push({ kind: 'toggles', entities: [entity] })
    } else if (entity) {
      groups.push({ kind: 'object', block, entity })
    } else {
      const kind = joined[block.type ?? '']
      if (!kind) groups.push({ kind: 'text', block })
      else if (last?.kind === kind) last.blocks.push(block)
      else groups.push({ kind, blocks: [block] })
    }
  }
  endList()
  return groups
}

const joined: Partial<Record<string, 'quote' | 'code'>> = {
  blockquote: 'quote',
  // As some servers write it.
  'block-quote': 'quote',
  'code-block': 'code',
}

const isListItem = ({ type }: RichTextBlock) => type === 'unordered-list-item' || type === 'ordered-list-item'

/** Items that stand deeper belong to the one before them. */
function toLists(blocks: RichTextBlock[]): TextList[] {
  const lists: TextList[] = []
  let [block, ...rest] = blocks
  while (block) {
    const depth = block.depth ?? 0
    // The first item that isn't deeper ends this one's children. With depths 0, 1, 1, 0 the first
    // item takes the two in between, and the last becomes its sibling.
    const next = rest.findIndex((one) => (one.depth ?? 0) <= depth)
    const item = { block, deeper: toLists(rest.splice(0, next < 0 ? rest.length : next)) }
    const isOrdered = block.type === 'ordered-list-item'
    const list = lists.at(-1)
    // Also false while there is no list yet, which starts the first one.
    if (list?.isOrdered === isOrdered) list.items.push(item)
    else lists.push({ isOrdered, items: [item] })
    block = rest.shift()
  }
  return lists
}
