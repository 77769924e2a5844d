import type { Node } from 'prosemirror-model'
import { type EditorState, type Selection, TextSelection } from 'prosemirror-state'
import { applyChange } from '~/kit/rich-text/editor/block-commands'
import type { EditorAccess } from '~/kit/rich-text/editor/editor-plugin'
import { insertText } from '~/kit/rich-text/editor/pasting/paste-texts'
import { atomicType, blockOf, blockType, createBlock } from '~/kit/rich-text/editor/schema'
import { findTrackedRange, type TextRange, trackRange } from '~/kit/rich-text/editor/tracked-ranges'
import { type RichTextContent, writeLines } from '~/platform/texts/rich-text'
import { keepLooks } from './kept-looks'

const name = 'helped words'

/** Marks what is selected, or else the whole text, and answers its words. They are found again while people type on. */
export function markWords({ getEditorState, setEditorState }: EditorAccess): string {
  const state = getEditorState()
  const { doc, selection } = state
  const selected = selection.empty ? { from: 0, to: doc.content.size } : { from: selection.from, to: selection.to }
  const range = withoutBlanks(doc, selected)
  setEditorState(trackRange(state, name, range))
  return readWords(state, range)
}

/** Somebody who selects a word often has the blank behind it, or the beginning of the next line. */
function withoutBlanks(doc: Node, { from, to }: TextRange): TextRange {
  const isBlank = (position: number) => !doc.textBetween(position, position + 1).trim()
  let [start, end] = [from, to]
  while (start < end && isBlank(start)) start++
  while (start < end && isBlank(end - 1)) end--
  return start < end ? { from: start, to: end } : { from, to }
}

const readWords = ({ doc }: EditorState, { from, to }: TextRange) => doc.textBetween(from, to, '\n').trim()

export const forgetWords = ({ getEditorState, setEditorState }: EditorAccess): void =>
  setEditorState(trackRange(getEditorState(), name, undefined))

/** Scrolls to where the caret is, unless people see it: the help may cover it, or stand far away from it. */
export function showCaret({ getEditorRef }: EditorAccess): void {
  const view = getEditorRef()
  if (!view) return
  const { to } = view.state.selection
  const { left, top, bottom } = view.coordsAtPos(to)
  if (view.dom.contains(document.elementFromPoint(left, (top + bottom) / 2))) return
  const { node } = view.domAtPos(to)
  const line = node instanceof Element ? node : node.parentElement
  line?.scrollIntoView({ block: 'center' })
}

/**
 * Puts a text in place of the marked words, or below them. That is one undo step. Where their writer has changed them
 * meanwhile, they stay: answers whether the text stands where it was meant to.
 */
export function writeInstead(
  { getEditorState, setEditorState }: EditorAccess,
  { words, text, isBelow }: { words: string; text: string; isBelow: boolean },
): boolean {
  const state = getEditorState()
  const range = findTrackedRange(state, name) ?? state.selection
  const isChanged = readWords(state, range) !== words
  // Without words, it was about a selected picture.
  const hasPlace = words !== '' || selectWords(state, range).$from.parent.content.size === 0
  setEditorState(isBelow || isChanged || !hasPlace ? writeBelow(state, range, text) : replaceWords(state, range, text))
  return isBelow || !isChanged
}

const selectWords = ({ doc }: EditorState, { from, to }: TextRange): Selection =>
  TextSelection.between(doc.resolve(from), doc.resolve(to))

/** Pictures and other objects between the words are no part of them: they stay, below the new ones. */
function replaceWords(state: EditorState, range: TextRange, text: string): EditorState {
  const selection = selectWords(state, range)
  const { from, to } = selection
  const lines: Node[] = []
  const objects: Node[] = []
  state.doc.nodesBetween(from, to, (node) => {
    if (node.type === atomicType) objects.push(node)
    if (node.type === blockType) lines.push(node)
    return false
  })
  return applyChange(state, (change) => {
    change.setSelection(selection)
    insertText(change, writeAlike(text, lines))
    keepLooks(change, state.doc, { from, to }, { from, to: change.selection.to })
    if (objects.length > 0) change.insert(endOfLine(change.doc, change.selection.to), objects)
  })
}

const writeBelow = (state: EditorState, { to }: TextRange, text: string): EditorState =>
  applyChange(state, (change) => {
    const end = endOfLine(change.doc, to)
    change.insert(end, createBlock()).setSelection(TextSelection.create(change.doc, end + 1))
    insertText(change, writeLines(text))
  })

function endOfLine(doc: Node, position: number): number {
  const place = doc.resolve(position)
  return place.depth > 0 ? place.after(1) : position
}

/** A headline stays one, and so do the items of a list, as far as the new lines can be told to be theirs. */
function writeAlike(text: string, earlier: readonly Node[]): RichTextContent {
  const { blocks = [], ...content } = writeLines(text)
  const alike = blocks.map((block, index) => {
    const same = earlier.find((line) => line.textContent === block.text)
    const before = same ?? (earlier.length === blocks.length ? earlier[index] : undefined)
    if (!before) return block
    const { type, depth, data } = blockOf(before)
    return { ...block, type, depth, data }
  })
  return { ...content, blocks: alike }
}
