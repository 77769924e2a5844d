import type { Node } from 'prosemirror-model'
import { Plugin } from 'prosemirror-state'
import { Decoration, DecorationSet } from 'prosemirror-view'
import { startOfBlock } from './block-commands'
import type { TextDecorator } from './editor-plugin'
import { blockType } from './schema'

/** Draws what decorators find. In a long text, only blocks that have changed are searched again. */
export const decorateText = (decorators: readonly TextDecorator[]): Plugin => {
  const plugin: Plugin<DecorationSet> = new Plugin<DecorationSet>({
    state: {
      init: (_, { doc }) => DecorationSet.create(doc, findIn(doc, 0, doc.childCount)),
      apply(transaction, drawn, { doc: before }) {
        const { doc } = transaction
        if (!transaction.docChanged) return drawn
        const [first, end] = findChanged(before, doc)
        const moved = drawn.map(transaction.mapping, doc)
        const [from, to] = [startOfBlock(doc, first), startOfBlock(doc, end)]
        return moved.remove(moved.find(from, to)).add(doc, findIn(doc, first, end))
      },
    },
    props: { decorations: (state) => plugin.getState(state) },
  })
  return plugin

  function findIn(doc: Node, first: number, end: number): Decoration[] {
    const found: Decoration[] = []
    let start = startOfBlock(doc, first) + 1
    for (const block of doc.children.slice(first, end)) {
      const inside = start
      if (block.type === blockType) {
        for (const { strategy, attributes } of decorators) {
          strategy(block, (from, to) => {
            const words = block.textBetween(from, to)
            const drawn = typeof attributes === 'function' ? attributes(words) : attributes
            if (to > from) found.push(Decoration.inline(inside + from, inside + to, drawn))
          })
        }
      }
      start += block.nodeSize
    }
    return found
  }
}

/** From which block on, and up to which, two versions of a text differ: counted in the later one. */
function findChanged({ children: before }: Node, { children: after }: Node): [first: number, end: number] {
  const shorter = Math.min(before.length, after.length)
  let first = 0
  while (first < shorter && before[first] === after[first]) first++
  let same = 0
  while (same < shorter - first && before.at(-1 - same) === after.at(-1 - same)) same++
  return [first, after.length - same]
}
