import { useState } from 'react'
import { createBlockBreakoutPlugin } from './block-breakout'
import { Editor, type TextEditorProps } from './editor'

/**
 * To write posts, comments, cells of tables and what a line opens: formats, links, mentions and tags. Other objects of a stored
 * text stay as they are; of pasted ones, their words are taken.
 */
export function LiteEditor(props: TextEditorProps) {
  const [plugins] = useState(() => [createBlockBreakoutPlugin()])
  return <Editor {...props} plugins={plugins} />
}

/** The same for a text that is what its page is about. */
export const LiteLargeEditor = (props: TextEditorProps) => <LiteEditor {...props} size="large" />
