import type { Mark } from 'prosemirror-model'
import { type EditorState, type Selection, TextSelection } from 'prosemirror-state'
import { completeAddress, isAddress, isAllowedAddress } from '~/platform/texts/addresses'
import { isMailAddress } from '~/platform/texts/addresses-in-text'
import type { RichTextEntity } from '~/platform/texts/rich-text'
import { applyChange, startOfBlock } from '../block-commands'
import { blockOf, createEntityMark, entityOf, entityType } from '../schema'
import { isBehindWord } from './formats'

/** Links as texts store them, and what else the words at the caret may stand for. */
export const linkEntityUtils = {
  /** One undo step, after which the same words are selected. */
  createLinkAtSelection(
    state: EditorState,
    url: string,
    openInNewTab: boolean,
    { from, to, anchor, head }: Selection = state.selection,
  ): EditorState {
    const link = createEntityMark({ type: 'LINK', mutability: 'MUTABLE', data: { url, openInNewTab } })
    return applyChange(state, (change) =>
      change.addMark(from, to, link).setSelection(TextSelection.create(change.doc, anchor, head)),
    )
  },

  /** Only the selected words lose their link. */
  removeLinkAtSelection(state: EditorState): EditorState {
    const { from, to } = state.selection
    return applyChange(state, (change) => change.removeMark(from, to, entityType))
  },

  /** Tells two links apart that lead to the same place. */
  getCurrentEntityKey: (state: EditorState): string | undefined => markAtAnchor(state)?.attrs.id as string | undefined,

  /** What the first character stands for that somebody selected, or the one behind the caret. */
  getCurrentEntity(state: EditorState): RichTextEntity | undefined {
    const mark = markAtAnchor(state)
    return mark && entityOf(mark)
  },

  hasEntity: (state: EditorState, type: string): boolean => linkEntityUtils.getCurrentEntity(state)?.type === type,

  /** Selects words of a block, or puts the caret there. */
  setCursorPosition({ editorState, blockKey, anchorOffset, focusOffset }: CursorPosition): EditorState {
    const { doc, tr } = editorState
    const index = doc.children.findIndex((block) => blockOf(block).key === blockKey)
    if (index < 0) return editorState
    const start = startOfBlock(doc, index) + 1
    return editorState.apply(tr.setSelection(TextSelection.create(doc, start + anchorOffset, start + focusOffset)))
  },
}

interface CursorPosition {
  editorState: EditorState
  blockKey: string
  anchorOffset: number
  focusOffset: number
}

/** Of a selection that was made backwards, the last character counts. */
function markAtAnchor({ selection: { $anchor, anchor, head } }: EditorState): Mark | undefined {
  const character = anchor > head ? $anchor.nodeBefore : $anchor.nodeAfter
  return character?.marks.find(({ type }) => type === entityType)
}

/** All words of the link at the caret. */
export function selectLink(state: EditorState): EditorState {
  const key = linkEntityUtils.getCurrentEntityKey(state)
  const block = state.selection.$anchor.parent
  let [offset, start, end] = [0, -1, 0]
  for (const words of block.children) {
    const isOfLink = words.marks.some(({ attrs }) => key && attrs.id === key)
    if (isOfLink && start < 0) start = offset
    offset += words.nodeSize
    if (isOfLink) end = offset
  }
  if (start < 0) return state
  const { key: blockKey } = blockOf(block)
  return linkEntityUtils.setCursorPosition({ editorState: state, blockKey, anchorOffset: start, focusOffset: end })
}

/** Where nothing is selected, the address is written as it was typed. */
export function writeLink(state: EditorState, typed: string, url: string, openInNewTab: boolean): EditorState {
  const { from, empty } = state.selection
  if (!empty) return linkEntityUtils.createLinkAtSelection(state, url, openInNewTab)
  const link = createEntityMark({ type: 'LINK', mutability: 'MUTABLE', data: { url, openInNewTab } })
  const blank = isBehindWord(state) ? ' ' : ''
  const start = from + blank.length
  const words = typed.trim()
  return applyChange(state, (change) =>
    change.insertText(blank + words, from).addMark(start, start + words.length, link),
  )
}

/** "pellandry.example" and "maya@pellandry.example" as addresses. Nothing for one that may not be opened. */
export function readLinkAddress(typed: string): string | undefined {
  const words = typed.trim()
  const address = isMailAddress(words) ? `mailto:${words}` : completeAddress(words)
  return words && isAddress(address, window.location.href) && isAllowedAddress(address, 'link') ? address : undefined
}
