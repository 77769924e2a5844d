import { TextSelection } from 'prosemirror-state'
import { applyChange } from './block-commands'
import type { EditorPlugin } from './editor-plugin'
import { blockOf, createBlock } from './schema'
import { scrollSelectionIntoView } from './scroll-selection'

const continuing = ['unordered-list-item', 'ordered-list-item', 'code-block']

/** Return with a modifier breaks the line without ending the paragraph. */
export const isSoftNewline = ({ key, shiftKey, altKey, ctrlKey, metaKey }: KeyboardEvent): boolean =>
  key === 'Enter' && (shiftKey || altKey || ctrlKey || metaKey)

/** After a heading comes a plain paragraph, also before one, and an empty item ends its list. */
export const createBlockBreakoutPlugin = (): EditorPlugin => ({
  handleReturn(event, state, { setEditorState }) {
    const { $from, empty } = state.selection
    if (isSoftNewline(event) || !empty || !(state.selection instanceof TextSelection)) return 'not-handled'
    const block = $from.parent
    const isContinuing = continuing.includes(blockOf(block).type)
    const isEmpty = block.content.size === 0
    const isAtStart = $from.parentOffset === 0
    const isAtEnd = $from.parentOffset === block.content.size
    if (isContinuing ? !isEmpty : !isAtStart && !isAtEnd) return 'not-handled'

    const next = applyChange(state, (change) => {
      const [start, end] = [$from.before(), $from.after()]
      if (isContinuing) change.replaceWith(start, end, createBlock())
      else change.insert(isAtEnd ? end : start, createBlock())
      // Before a heading, the caret moves down with it.
      if (isContinuing || isAtEnd)
        change.setSelection(TextSelection.create(change.doc, isContinuing ? start + 1 : end + 1))
    })
    setEditorState(next)
    scrollSelectionIntoView()
    return 'handled'
  },
})
