import { defaultKeymap, history, historyKeymap } from '@codemirror/commands'
import { json } from '@codemirror/lang-json'
import { xml } from '@codemirror/lang-xml'
import { defaultHighlightStyle, indentUnit, syntaxHighlighting } from '@codemirror/language'
import { Compartment, type Extension } from '@codemirror/state'
import { EditorView, keymap, placeholder as showPlaceholder } from '@codemirror/view'
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { box } from './field.css'
import { FieldFrame, type FieldNames, type FieldTexts } from './field-frame'
import * as styles from './code-field.css'

export interface CodeFieldProps extends FieldTexts {
  value: string
  /** Hears each letter. `isPasted` says that the text came from elsewhere, and may stand on one long line. */
  onChange: (text: string, isPasted: boolean) => void
  placeholder?: string
}

/** JSON or XML. It is large, so load it with `lazyPart`. Tab leaves it, as every other field. */
export default function CodeField({ value, onChange, placeholder, ...texts }: CodeFieldProps) {
  return (
    <FieldFrame {...texts} isGroup>
      {(names) => (
        <div className={`${box} ${styles.code}`} data-invalid={Boolean(texts.error) || undefined}>
          <CodeEditor {...{ names, value, onChange, placeholder }} isInvalid={Boolean(texts.error)} />
        </div>
      )}
    </FieldFrame>
  )
}

interface EditorProps extends Pick<CodeFieldProps, 'value' | 'onChange' | 'placeholder'> {
  names: FieldNames
  isInvalid: boolean
}

function CodeEditor({ names, value, onChange, placeholder = '', isInvalid }: EditorProps) {
  const host = useRef<HTMLDivElement>(null)
  const editor = useRef<EditorView>(undefined)
  const [settings] = useState(() => new Compartment())
  const text = value.replaceAll('\r\n', '\n')
  const isXml = text.trimStart().startsWith('<')
  const { id, 'aria-labelledby': labelledBy = '', 'aria-describedby': describedBy = '' } = names

  const read = useEffectEvent(() => text)
  const report = useEffectEvent(onChange)
  useEffect(() => {
    if (!host.current) return undefined
    const view = new EditorView({
      parent: host.current,
      doc: read(),
      extensions: [
        history(),
        keymap.of([...defaultKeymap, ...historyKeymap]),
        syntaxHighlighting(defaultHighlightStyle),
        indentUnit.of('\t'),
        EditorView.lineWrapping,
        settings.of([]),
        EditorView.updateListener.of(({ docChanged, state, transactions }) => {
          const said = state.doc.toString()
          if (docChanged && said !== read())
            report(
              said,
              transactions.some((one) => one.isUserEvent('input.paste')),
            )
        }),
      ],
    })
    editor.current = view
    return () => view.destroy()
  }, [settings])

  useEffect(() => {
    const extensions: Extension = [
      isXml ? xml() : json(),
      showPlaceholder(placeholder),
      EditorView.contentAttributes.of({
        id,
        tabindex: '0',
        'aria-labelledby': labelledBy,
        'aria-describedby': describedBy,
        'aria-invalid': String(isInvalid),
      }),
    ]
    editor.current?.dispatch({ effects: settings.reconfigure(extensions) })
  }, [settings, isXml, placeholder, id, labelledBy, describedBy, isInvalid])

  // Before the next key: what is typed meanwhile would be lost.
  useLayoutEffect(() => {
    const doc = editor.current?.state.doc
    if (doc && doc.toString() !== text) {
      editor.current?.dispatch({ changes: { from: 0, to: doc.length, insert: text } })
    }
  }, [text])
  return <div ref={host} />
}
