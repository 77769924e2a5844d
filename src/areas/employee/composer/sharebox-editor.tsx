import type { Node } from 'prosemirror-model'
import type { EditorState } from 'prosemirror-state'
import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react'
import { createPortal } from 'react-dom'
import { FieldFrame } from '~/kit/fields/field-frame'
import type { EditorHandle } from '~/kit/rich-text/editor/editor'
import { LiteLargeEditor } from '~/kit/rich-text/editor/lite-editor'
import { contentOf } from '~/kit/rich-text/editor/stored-text'
import { WritingHelp } from '~/parts/ai/writing-help'
import { useViewerParts } from '~/parts/mentions/viewer-parts'
import { change } from '~/platform/records'
import { useShareboxContext } from './sharebox-context'
import * as styles from './sharebox-editor.css'

interface Props {
  toolbar: ReactNode
  /** Without one, the text is what the post is about, and fills the page. */
  label?: string
  placeholder?: string
  takesFocus?: boolean
}

/** The text of a post. Its toolbar and the help with it stand where the composer has room for them. */
export function ShareboxEditor({ toolbar, label, placeholder, takesFocus = false }: Props) {
  const { sharebox, helpPlace } = useShareboxContext()
  const { post, isEdit } = sharebox
  const viewer = useViewerParts()
  const editor = useRef<EditorHandle>(null)
  const focus = useEffectEvent(() => {
    if (takesFocus && !isEdit) editor.current?.focus()
  })
  useEffect(() => focus(), [])

  /** It also tells where the caret is. */
  const written = useRef<Node>(undefined)
  const take = (state: EditorState) => {
    if (state.doc === written.current) return
    written.current = state.doc
    change(post, { captionContent: contentOf(state) })
  }
  const text = (
    <LiteLargeEditor
      ref={editor}
      content={post.captionContent}
      onChange={take}
      placeholder={placeholder}
      ariaLabel={label}
      viewer={viewer}
    >
      {helpPlace && createPortal(<WritingHelp />, helpPlace)}
    </LiteLargeEditor>
  )
  return (
    <div className={label ? undefined : styles.paper}>
      {toolbar}
      {label ? (
        <FieldFrame label={label} isGroup>
          {() => <div className={styles.field}>{text}</div>}
        </FieldFrame>
      ) : (
        text
      )}
    </div>
  )
}
