/*
 * Finds web addresses in the text, gives typed ones the look of links, and remembers a pasted one
 * so that a menu can offer more for it. A paste passes through two steps: handlePastedText notes
 * the address in awaited, then onChange looks it up in the changed text and stores its range in
 * the plugin state through a meta entry. findPastedLink reads it from there.
 */
import type { Node } from 'prosemirror-model'
import { type EditorState, Plugin, PluginKey } from 'prosemirror-state'
import { findAddresses } from '~/platform/texts/addresses-in-text'
import { link } from '../../viewer.css'
import { startOfBlock } from '../block-commands'
import type { EditorPlugin } from '../editor-plugin'
import { entityType } from '../schema'
import type { TextRange } from '../tracked-ranges'
import { linkEntityUtils } from './link-entities'

export interface PastedLink extends TextRange {
  url: string
}

/** Typed addresses look like the links that readers will see. One that is pasted on selected words becomes their link. */
export function createLinkifyPlugin(): EditorPlugin {
  /** The only address of a text that is just being pasted. */
  let awaited: string | undefined
  return {
    decorators: [{ strategy: findTypedAddresses, attributes: { class: link } }],
    handlePastedText(text, _html, state, { setEditorState }) {
      const [address, ...others] = findAddresses(text)
      // With two or more addresses nothing is awaited, as it would be unclear which one is meant.
      awaited = others.length === 0 ? address?.url : undefined
      const isWhole = address?.length === text.trim().length
      // When this leaves the paste to others, awaited stays set for the onChange that follows.
      if (!awaited || !isWhole || state.selection.empty || !state.selection.$from.parent.isTextblock)
        return 'not-handled'
      setEditorState(linkEntityUtils.createLinkAtSelection(state, awaited, true))
      awaited = undefined
      return 'handled'
    },
    onChange(state) {
      const url = awaited
      // Cleared at the first change, found or not, so that a later change can't pick up an old
      // paste.
      awaited = undefined
      const pasted = url && findBeforeCaret(state, url)
      return pasted ? state.apply(state.tr.setMeta(key, pasted)) : state
    },
    plugins: [
      new Plugin<PastedLink | undefined>({
        key,
        state: {
          init: () => undefined,
          apply(change, pasted) {
            const next = change.getMeta(key) as PastedLink | undefined
            // A new range wins. Otherwise any change of the document drops the old one, whose
            // positions may no longer fit, while a mere move of the caret keeps it.
            return next ?? (change.docChanged ? undefined : pasted)
          },
        },
      }),
    ],
  }
}

/** The address that came with the last paste, until somebody writes on. */
export const findPastedLink = (state: EditorState): PastedLink | undefined => key.getState(state)

const key = new PluginKey<PastedLink | undefined>('pastedLink')

function findTypedAddresses(block: Node, report: (start: number, end: number) => void): void {
  for (const { offset, length } of findAddresses(textOf(block))) {
    // An address that an entity covers even in part is skipped, since it already stands for
    // something.
    if (!block.rangeHasMark(offset, offset + length, entityType)) report(offset, offset + length)
  }
}

/** One character is one place, also where a line ends. */
const textOf = (block: Node) => block.textBetween(0, block.content.size, '', '\n')

function findBeforeCaret({ doc, selection }: EditorState, url: string): PastedLink | undefined {
  // Starts at the block with the caret and goes upwards; within a block the last match counts.
  for (let index = selection.$head.index(0); index >= 0; index--) {
    const block = doc.maybeChild(index)
    const found = block?.isTextblock
      ? findAddresses(textOf(block)).findLast((address) => address.url === url)
      : undefined
    if (!found) continue
    const from = startOfBlock(doc, index) + 1 + found.offset
    return { url, from, to: from + found.length }
  }
  return undefined
}
