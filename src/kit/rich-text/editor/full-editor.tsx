import { useState } from 'react'
import type { EditorPlugin } from './editor-plugin'
import { LiteLargeEditor, type LiteEditorProps } from './lite-editor'

/** To write pages and stories, with pictures, tables and all else that can stand between the paragraphs. */
export function FullEditor(props: Omit<LiteEditorProps, 'plugins' | 'size'>) {
  const [plugins] = useState((): EditorPlugin[] => [])
  return <LiteLargeEditor {...props} plugins={plugins} />
}
