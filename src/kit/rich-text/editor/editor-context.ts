import { createContext, use, useSyncExternalStore } from 'react'
import type { EditorState } from 'prosemirror-state'
import type { EditorHost } from './editor-host'
import type { EditorAccess } from './editor-plugin'

export const EditorContext = createContext<EditorHost | undefined>(undefined)

/** The editor around a toolbar, a list of suggestions or a block. */
export const useEditor = (): EditorAccess => useHost().access

/**
 * What a component shows of the editor's state. It is drawn again when the answer is another one, so answer a word, a number
 * or something that the state holds, not a new list.
 *
 *     const isBold = useEditorState((state) => hasStyle(state, 'BOLD'))
 */
export function useEditorState<Shown>(select: (state: EditorState) => Shown): Shown {
  const { subscribe, access } = useHost()
  return useSyncExternalStore(subscribe, () => select(access.getEditorState()))
}

function useHost(): EditorHost {
  const host = use(EditorContext)
  if (!host) throw new Error('This has to stand inside an Editor')
  return host
}
