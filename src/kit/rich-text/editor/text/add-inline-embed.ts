import type { Node } from 'prosemirror-model'
import { type EditorState, TextSelection } from 'prosemirror-state'
import { createBlockKey } from '~/platform/texts/rich-text'
import { applyChange } from '../block-commands'
import { blockType, createAtomic, createBlock } from '../schema'
import type { PastedLink } from './linkify-plugin'

/** Shows the page in place of its address. Words around it stay, before and after. The caret goes to the line behind it. */
export function addInlineEmbed(state: EditorState, { url, from, to }: PastedLink): EditorState {
  const $from = state.doc.resolve(from)
  const block = $from.parent
  const embed = createAtomic({ type: 'inlineEmbed', mutability: 'IMMUTABLE', data: { url } })
  const before = block.cut(0, $from.parentOffset)
  const after = block.type.create(
    { ...block.attrs, key: createBlockKey() },
    block.cut($from.parentOffset + to - from).content,
  )
  const next = state.doc.maybeChild($from.index(0) + 1)
  const isLast = hasWords(after) || next?.type !== blockType
  return applyChange(state, (change) => {
    const written = [
      ...(hasWords(before) ? [before] : []),
      embed,
      ...(isLast ? [hasWords(after) ? after : createBlock()] : []),
    ]
    change.replaceWith($from.before(), $from.after(), written)
    const behind = $from.before() + (hasWords(before) ? before.nodeSize : 0) + embed.nodeSize + 1
    change.setSelection(TextSelection.create(change.doc, behind)).scrollIntoView()
  })
}

const hasWords = (block: Node) => block.textContent.trim() !== ''
