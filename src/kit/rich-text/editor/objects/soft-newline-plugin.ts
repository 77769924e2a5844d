import type { EditorPlugin } from '../editor-plugin'
import { isSoftNewline } from '../block-breakout'
import { breakLine } from '../editing-keys'
import { blockOf, blockType } from '../schema'

/** In a paragraph, Return breaks the line with any modifier, not only with Shift. */
export const createSoftNewlinePlugin = (): EditorPlugin => ({
  handleReturn(event, state, { setEditorState }) {
    const { parent } = state.selection.$from
    if (!isSoftNewline(event) || parent.type !== blockType || blockOf(parent).type !== 'unstyled') return 'not-handled'
    breakLine(state, (change) => setEditorState(state.apply(change)))
    return 'handled'
  },
})
