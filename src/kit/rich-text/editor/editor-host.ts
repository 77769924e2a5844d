/*
 * Keeps the editor's state in a closure and lets plugins, the view and React share it. After the
 * first state, each new one passes through `setEditorState`, whether it was typed, set by a plugin
 * or came with another text: plugins may amend it, the view takes it, and then listeners hear of
 * it. Since the view only borrows the state, the host works before `mount` and keeps the text
 * after the view is gone.
 */
import { dropCursor } from 'prosemirror-dropcursor'
import { gapCursor } from 'prosemirror-gapcursor'
import { history } from 'prosemirror-history'
import type { Node } from 'prosemirror-model'
import { EditorState, Plugin } from 'prosemirror-state'
import { EditorView } from 'prosemirror-view'
import type { RichTextContent } from '~/platform/texts/rich-text'
import type { ViewerParts } from '../viewer-context'
import { createBlockViews } from './blocks/block-views'
import { dragBlocks } from './blocks/drag-blocks'
import { dropMark } from './editor.css'
import { editingKeys } from './editing-keys'
import type { BlockRenderer, EditorAccess, EditorPlugin } from './editor-plugin'
import { loadContent } from './load-content'
import { pasteTexts } from './pasting/paste-texts'
import { connectPlugin } from './plugin-hooks'
import { atomicType } from './schema'
import { trackRanges } from './tracked-ranges'

/** An editor without the page around it: its state, and the plugins that know it. `Editor` puts it on the page. */
export function createEditorHost(
  content: string | RichTextContent | undefined,
  plugins: readonly EditorPlugin[],
  viewer: ViewerParts = {},
) {
  let view: EditorView | undefined
  let isReadOnly = false
  const listeners = new Set<() => void>()

  const access: EditorAccess = {
    getEditorState: () => state,
    setEditorState(next) {
      // Each plugin gets what the one before it answered, so their order can change the result.
      state = plugins.reduce((current, plugin) => plugin.onChange?.(current) ?? current, next)
      // The view comes before the listeners, so whoever is told finds the view and its block
      // elements up to date.
      view?.updateState(state)
      listeners.forEach((tell) => tell())
    },
    setReadOnly(next) {
      if (next === isReadOnly) return
      // Kept here as well as in the view, so that a call before `mount` counts once the view is
      // made.
      isReadOnly = next
      view?.setProps({ editable: () => !isReadOnly })
    },
    getEditorRef: () => view,
  }
  const blockViews = createBlockViews((block) =>
    plugins.flatMap((plugin) => plugin.blockStyleFn?.(block, access) ?? []).join(' '),
  )
  // The order is the precedence: ProseMirror stops at the first plugin that handles an event, so
  // the given plugins are asked before `editingKeys`.
  const hooks: Plugin[] = [
    ...plugins.flatMap((plugin) => connectPlugin(plugin, access)),
    dragBlocks(blockViews),
    pasteTexts(plugins, access, viewer),
    ...editingKeys,
    trackRanges(),
    gapCursor(),
    dropCursor({ color: false, class: dropMark, width: 3 }),
    history(),
    new Plugin({
      props: {
        handleDOMEvents: {
          // Plugins leave words alone while they are composed, so they see the text once more.
          compositionend: () => void setTimeout(() => view && access.setEditorState(state), 50),
        },
      },
    }),
  ]
  // A state made from scratch has an empty history, so undo can't lead back into an earlier text.
  const open = (text: typeof content) => EditorState.create({ doc: loadContent(text), plugins: hooks })
  // `access` and the hooks above refer to `state` before it exists. They may read it only when
  // called later; asking for it while the hooks are being made would throw.
  let state = open(content)

  return {
    /** Tells the plugins which editor is theirs. */
    initialize: () => plugins.forEach((plugin) => plugin.initialize?.(access)),
    access,
    blockViews,
    /** Takes another text, and forgets how the one before came about. */
    setContent: (text: typeof content) => access.setEditorState(open(text)),
    findRenderer: (block: Node): BlockRenderer | undefined => {
      for (const plugin of plugins) {
        // The first plugin to answer wins, and blocks that aren't atomic are not offered to any.
        const renderer = block.type === atomicType && plugin.blockRendererFn?.(block, access)
        if (renderer) return renderer
      }
      return undefined
    },
    subscribe(listener: () => void) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    /** Answers how to take it off the page again. What was written stays. */
    mount(element: HTMLElement) {
      const mounted = new EditorView(element, {
        state,
        editable: () => !isReadOnly,
        nodeViews: { atomic: blockViews.nodeView },
        dispatchTransaction: (transaction) => access.setEditorState(state.apply(transaction)),
      })
      view = mounted
      return () => {
        // Cleared before the view is destroyed, so nothing that runs meanwhile gets hold of it,
        // and a timer left by `compositionend` finds no view and does nothing.
        view = undefined
        mounted.destroy()
      }
    },
  }
}

export type EditorHost = ReturnType<typeof createEditorHost>
