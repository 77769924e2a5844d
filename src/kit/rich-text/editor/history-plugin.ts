import { redo, redoDepth, undo, undoDepth } from 'prosemirror-history'
import type { Command, EditorState } from 'prosemirror-state'
import type { EditorAccess, EditorPlugin } from './editor-plugin'

/** For buttons that undo and redo. The keys for both work without it. */
export function createHistoryPlugin() {
  let editor: EditorAccess | undefined
  const run = (command: Command) => {
    if (!editor) return
    const { getEditorState, setEditorState } = editor
    command(getEditorState(), (change) => setEditorState(getEditorState().apply(change)))
  }
  return {
    initialize: (access) => void (editor = access),
    undo: () => run(undo),
    redo: () => run(redo),
    canUndo: (state: EditorState) => undoDepth(state) > 0,
    canRedo: (state: EditorState) => redoDepth(state) > 0,
  } satisfies EditorPlugin & Record<string, unknown>
}
