import { useState } from 'react'
import { createBlockBreakoutPlugin } from './block-breakout'
import { Editor, type TextEditorProps } from './editor'

/** To write pages and stories, with pictures, tables and all else that can stand between the paragraphs. */
export function FullEditor(props: TextEditorProps) {
  const [plugins] = useState(() => [createBlockBreakoutPlugin()])
  return <Editor {...props} plugins={plugins} size="large" />
}
