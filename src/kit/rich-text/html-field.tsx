import type { Command, EditorState } from 'prosemirror-state'
import { EditorView } from 'prosemirror-view'
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { type FieldNames, FieldFrame, type FieldTexts } from '~/kit/fields/field-frame'
import { type HtmlText, writeHtml } from './html-document'
import { createEditorState, keptView, pasteLink, readPastedText } from './html-editor'
import * as styles from './html-field.css'
import { HtmlTools } from './html-tools'
import { useOutsideText } from './use-outside-text'

export interface HtmlFieldHandle {
  focus(): void
}

interface Writing {
  value: HtmlText
  /** Gets the words beside the markup. Until somebody writes, the markup stays exactly as it was. */
  onChange(value: HtmlText): void
  placeholder?: string
  /** The buttons for bold text, lists and links. The keys for them always work. */
  hasToolbar?: boolean
  /** Without a frame, for a text that is what its page is about. */
  isPlain?: boolean
  disabled?: boolean
  ref?: Ref<HtmlFieldHandle>
}

interface Props extends FieldTexts, Writing {
  id?: string
  'aria-label'?: string
}

/**
 * To write a text with markup: bold, italic and underlined words, lists and links. Other markup that it comes with, such as
 * a table, stays whole, as a block that people can only remove.
 */
export function HtmlField({ label, labelRequired, helper, hint, error, id, 'aria-label': name, ...writing }: Props) {
  const { placeholder, disabled } = writing
  return (
    <FieldFrame {...{ label, labelRequired, helper, hint, error, id, disabled }} isGroup>
      {(names) => (
        <Editor
          {...writing}
          names={label ? names : { ...names, 'aria-label': name ?? placeholder }}
          isInvalid={Boolean(error)}
        />
      )}
    </FieldFrame>
  )
}

interface EditorProps extends Writing {
  names: FieldNames & { 'aria-label'?: string }
  isInvalid: boolean
}

function Editor({
  value,
  onChange,
  placeholder,
  hasToolbar = true,
  isPlain = false,
  disabled = false,
  names,
  isInvalid,
  ref,
}: EditorProps) {
  const place = useRef<HTMLDivElement>(null)
  const view = useRef<EditorView>(null)
  const [state, setState] = useState(() => createEditorState(value.html))
  const isNew = useOutsideText(value.html, Object.is, (html) => {
    const next = createEditorState(html)
    view.current?.updateState(next)
    setState(next)
  })
  useImperativeHandle(ref, () => ({ focus: () => view.current?.focus() }))

  const take = useEffectEvent((editor: EditorView, next: EditorState) => {
    const isChanged = !next.doc.eq(editor.state.doc)
    editor.updateState(next)
    setState(next)
    if (!isChanged) return
    const written = writeHtml(next.doc)
    if (isNew(written.html)) onChange(written)
  })
  const start = useEffectEvent((element: HTMLElement) => {
    const editor: EditorView = new EditorView(element, {
      state,
      nodeViews: { kept: keptView },
      dispatchTransaction: (transaction) => take(editor, editor.state.apply(transaction)),
      handlePaste: pasteLink,
      clipboardTextParser: readPastedText,
    })
    view.current = editor
    return () => {
      view.current = null
      editor.destroy()
    }
  })
  useEffect(() => (place.current ? start(place.current) : undefined), [])

  const attributes = describe({ ...names, 'aria-placeholder': placeholder, 'aria-invalid': isInvalid || undefined })
  useEffect(() => {
    view.current?.setProps({ attributes: JSON.parse(attributes), editable: () => !disabled })
  }, [attributes, disabled])

  const run = (command: Command) => {
    const editor = view.current
    if (!editor) return
    command(editor.state, editor.dispatch)
    editor.focus()
  }
  const { doc } = state
  const isEmpty = doc.childCount === 1 && doc.firstChild?.type.name === 'paragraph' && doc.firstChild.childCount === 0
  return (
    <div className={isPlain ? styles.plain : styles.framed} data-invalid={isInvalid || undefined}>
      {hasToolbar && !disabled && <HtmlTools state={state} onRun={run} />}
      <div
        ref={place}
        className={`${styles.text} ${isPlain ? styles.plainText : ''}`}
        data-placeholder={isEmpty ? placeholder : undefined}
      />
    </div>
  )
}

/** For the element that the editor makes. As a text, it is the same until something in it changes. */
const describe = (names: Record<string, string | boolean | undefined>): string =>
  JSON.stringify({
    role: 'textbox',
    'aria-multiline': 'true',
    dir: 'auto',
    ...Object.fromEntries(Object.entries(names).flatMap(([name, value]) => (value ? [[name, String(value)]] : []))),
  })
