import { keymap } from 'prosemirror-keymap'
import type { EditorAccess, EditorPlugin } from '../editor-plugin'
import { toggleStyle } from './formats'
import { createLinkifyPlugin } from './linkify-plugin'
import { createMentionPlugin } from './mentions'

/** For links, mentions and the keys for bold and italic words. They go before the plugin that decides about Return. */
export const createTextPlugins = (): EditorPlugin[] => [
  createLinkifyPlugin(),
  createMentionPlugin(),
  createFormatKeys(),
]

function createFormatKeys(): EditorPlugin {
  let editor: EditorAccess | undefined
  const switchStyle = (name: string) => () => {
    editor?.setEditorState(toggleStyle(editor.getEditorState(), name))
    return true
  }
  return {
    initialize: (access) => void (editor = access),
    plugins: [
      keymap({
        'Mod-b': switchStyle('BOLD'),
        'Mod-i': switchStyle('ITALIC'),
        'Mod-Shift-x': switchStyle('STRIKETHROUGH'),
      }),
    ],
  }
}
