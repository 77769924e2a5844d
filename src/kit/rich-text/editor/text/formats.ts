import type { Mark } from 'prosemirror-model'
import type { EditorState } from 'prosemirror-state'
import { textColors } from '../../text-colors.css'
import { applyChange } from '../block-commands'
import { blockOf, blockType, createStyleMark, styleNameOf, styleTypeOf } from '../schema'

/** What the buttons above a text can do with its words and lines. */
export const allFormattings = [
  'BOLD',
  'ITALIC',
  'STRIKETHROUGH',
  'blockquote',
  'header-one',
  'header-two',
  'header-three',
  'ordered-list-item',
  'unordered-list-item',
  'color',
] as const

export type Formatting = (typeof allFormattings)[number]

/** For texts that are too short to have parts, such as comments. */
export const formattingsWithoutHeadings = allFormattings.filter((name) => !name.startsWith('header'))

/** How the next letter would look, or how the first selected one does. */
export function marksNow({ storedMarks, selection, doc }: EditorState): readonly Mark[] {
  const { $from, from, to, empty } = selection
  if (storedMarks) return storedMarks
  if (empty) return $from.marks()
  let first: readonly Mark[] | undefined
  doc.nodesBetween(from, to, (node) => {
    if (node.isInline) first ??= node.marks
    return !first
  })
  return first ?? []
}

/** What is written at the caret needs a blank before it there. */
export const isBehindWord = ({ selection: { $from } }: EditorState): boolean =>
  /\S$/.test($from.parent.textBetween(0, $from.parentOffset, '', '\n'))

export const hasStyle = (state: EditorState, name: string): boolean =>
  marksNow(state).some((mark) => styleNameOf(mark) === name)

/** On the selected words. At the caret, it counts for what is typed next. */
export function toggleStyle(state: EditorState, name: string): EditorState {
  const type = styleTypeOf(name)
  const { from, to, empty } = state.selection
  if (!type) return state
  const isOn = hasStyle(state, name)
  if (empty) return state.apply(isOn ? state.tr.removeStoredMark(type) : state.tr.addStoredMark(type.create()))
  return applyChange(state, (change) =>
    isOn ? change.removeMark(from, to, type) : change.addMark(from, to, type.create()),
  )
}

export const hasBlockType = ({ selection: { $from } }: EditorState, type: string): boolean =>
  $from.parent.type === blockType && blockOf($from.parent).type === type

/** All selected lines become the same, or plain if the first is that already. */
export function toggleBlockType(state: EditorState, type: string): EditorState {
  const { from, to, empty } = state.selection
  const next = hasBlockType(state, type) ? 'unstyled' : type
  return applyChange(state, (change) =>
    state.doc.nodesBetween(from, to, (block, pos) => {
      // A triple click also selects the start of the next line.
      const isOnlyTouched = !empty && to === pos + 1
      if (block.type === blockType && !isOnlyTouched) {
        const depth = next.endsWith('list-item') ? blockOf(block).depth : 0
        change.setNodeMarkup(pos, null, { ...block.attrs, type: next, depth })
      }
      return false
    }),
  )
}

export type TextColor = keyof typeof textColors

export const colorNow = (state: EditorState): TextColor | 'none' => marksNow(state).map(colorOf).find(Boolean) ?? 'none'

/** Words have one colour at most, and the one that they have already is taken away. Other looks stay, at the caret too. */
export function pickColor(state: EditorState, picked: TextColor | 'none'): EditorState {
  const { from, to, empty } = state.selection
  const added = picked !== 'none' && picked !== colorNow(state) ? createStyleMark(picked) : undefined
  if (empty) {
    const others = marksNow(state).filter((mark) => !colorOf(mark))
    return state.apply(state.tr.setStoredMarks(added ? added.addToSet(others) : others))
  }
  return applyChange(state, (change) => {
    for (const name of Object.keys(textColors)) change.removeMark(from, to, styleTypeOf(name))
    if (added) change.addMark(from, to, added)
  })
}

const colorOf = (mark: Mark): TextColor | undefined => {
  const name = styleNameOf(mark)
  return name && name in textColors ? (name as TextColor) : undefined
}
