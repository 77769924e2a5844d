/*
 * Turns one editor plugin into ProseMirror plugins: its decorations, its key hooks, then the
 * plugins it brings along, which get a key only if the hooks leave it.
 */
import { Plugin } from 'prosemirror-state'
import type { EditorAccess, EditorPlugin, Handled } from './editor-plugin'
import { decorateText } from './text-decorations'

/** What ProseMirror asks of a plugin, answered by its hooks. */
export function connectPlugin(plugin: EditorPlugin, editor: EditorAccess): Plugin[] {
  const { decorators = [], plugins = [] } = plugin
  const keys = new Plugin({
    props: {
      // Enter goes to `handleReturn` alone; `handleKey` never hears of it.
      handleKeyDown: (view, event) =>
        isHandled(
          event.key === 'Enter'
            ? plugin.handleReturn?.(event, view.state, editor)
            : plugin.handleKey?.(event, view.state, editor),
        ),
    },
  })
  return [...(decorators.length > 0 ? [decorateText(decorators)] : []), keys, ...plugins]
}

export const isHandled = (answer: Handled | undefined): boolean => answer === 'handled'
