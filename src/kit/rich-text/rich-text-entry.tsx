import { type ReactNode, type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react'
import { box } from '~/kit/fields/field.css'
import { isDeepEqual } from '~/platform/equality'
import type { RichTextContent } from '~/platform/texts/rich-text'
import type { EditorHandle } from './editor/editor'
import { LiteEditor } from './editor/lite-editor'
import { contentOf } from './editor/stored-text'
import { formattingsWithoutHeadings } from './editor/text/formats'
import * as styles from './rich-text-field.css'
import { useOutsideText } from './use-outside-text'
import type { ViewerParts } from './viewer-context'

export interface RichTextFieldHandle {
  focus(): void
}

export interface RichTextFieldProps {
  content: RichTextContent
  onChange(content: RichTextContent): void
  /** Also its name, unless it has a label. */
  placeholder?: string
  'aria-label'?: string
  /** As for a `RichTextViewer`: what a pasted address can be shown with. */
  viewer?: ViewerParts
  /** Where the toolbar stands on a phone: see `LiteEditor`. */
  toolbarPlace?: HTMLElement | null
  /** Lists of what can be mentioned. */
  children?: ReactNode
  ref?: Ref<RichTextFieldHandle>
}

/** The editor of a `RichTextField`. */
export function RichTextEntry({
  content,
  onChange,
  placeholder,
  'aria-label': label = placeholder,
  hasFocus,
  children,
  ref,
  viewer,
  toolbarPlace,
}: RichTextFieldProps & { hasFocus: boolean }) {
  const editor = useRef<EditorHandle>(null)
  const isNew = useOutsideText(content, isSameText, (text) => editor.current?.setContent(text))
  useImperativeHandle(ref, () => ({ focus: () => editor.current?.focus() }))

  const takeOver = useEffectEvent(() => hasFocus && editor.current?.focus())
  useEffect(() => void takeOver(), [])

  return (
    <LiteEditor
      ref={editor}
      content={content}
      onChange={(state) => {
        const next = contentOf(state)
        if (isNew(next)) onChange(next)
      }}
      className={`${box} ${styles.editor}`}
      availableFormattings={formattingsWithoutHeadings}
      hasMentions={children !== undefined}
      placeholder={placeholder}
      ariaLabel={label}
      viewer={viewer}
      toolbarPlace={toolbarPlace}
    >
      {children}
    </LiteEditor>
  )
}

/** An empty item of a list is kept by nobody, and still somebody's beginning. */
const isSameText = (one: RichTextContent, other: RichTextContent) =>
  isDeepEqual(one, other) || (isEmpty(one) && isEmpty(other))

const isEmpty = ({ blocks = [] }: RichTextContent) => blocks.every(({ text }) => !text)
