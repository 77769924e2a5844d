import { Suspense, useEffect, useState } from 'react'
import { createBlockBreakoutPlugin } from './block-breakout'
import { Editor, type TextEditorProps } from './editor'
import type { EditorPlugin } from './editor-plugin'
import { TextTools, type TextToolsProps } from './text/text-tools'
import { createFilesPlugin } from './text/files-plugin'
import { createTextPlugins } from './text/text-plugins'
import * as styles from './text/tools.css'

export interface LiteEditorProps extends TextEditorProps, TextToolsProps {
  /** Gets pasted and dropped files, also pictures out of a pasted text. */
  onFiles?(files: File[]): void
  /** Those of objects, which are asked first. Only the first ones count. */
  plugins?: readonly EditorPlugin[]
}

/**
 * To write posts, comments, cells of tables and what a line opens: formats, links, mentions and tags. Other objects of a stored
 * text stay as they are; of pasted ones, their words are taken. Lists of suggestions, such as `MentionSuggestions`, are children.
 */
export function LiteEditor({
  size = 'small',
  availableFormattings,
  AskAIButton,
  hasMentions,
  hideInlineToolbar,
  toolbarPlace,
  tools,
  innerToolbarRef,
  isInner,
  onFiles,
  plugins: objectPlugins = [],
  children,
  ...props
}: LiteEditorProps) {
  const [files] = useState(createFilesPlugin)
  const [plugins] = useState(() => [...objectPlugins, files, ...createTextPlugins(), createBlockBreakoutPlugin()])
  useEffect(() => files.giveTo(onFiles), [files, onFiles])
  const toolbar = { availableFormattings, AskAIButton, hasMentions, hideInlineToolbar, toolbarPlace, tools }
  const places = { innerToolbarRef, isInner }
  return (
    <div className={styles.editor}>
      <Editor {...props} size={size} plugins={plugins}>
        <TextTools size={size} {...toolbar} {...places} />
        <Suspense>{children}</Suspense>
      </Editor>
    </div>
  )
}

/** The same for a text that is what its page is about. */
export const LiteLargeEditor = (props: LiteEditorProps) => <LiteEditor {...props} size="large" />
