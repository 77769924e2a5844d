import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { box } from '~/kit/fields/field.css'
import { whenCalm } from '~/platform/console-state'
import { loadOnce } from '~/platform/load-once'
import { plainTextOf, writeLines } from '~/platform/texts/rich-text'
import type { RichTextFieldProps } from './rich-text-entry'
import * as styles from './rich-text-field.css'

export type { RichTextFieldHandle } from './rich-text-entry'

/** Comes when the page is calm, so that it is there before somebody writes: iPhones open their keyboard only within a tap. */
export const richTextEditor = loadOnce(() => import('./rich-text-entry'))

/**
 * To write a short formatted text, such as a comment. It grows with what people write. Until the editor is there, and where it
 * can't be loaded, people write plain words.
 */
export function RichTextField({ ref, ...field }: RichTextFieldProps) {
  const [editor, setEditor] = useState(richTextEditor.result)
  const [hasFocus, setHasFocus] = useState(false)
  /** Nobody loses a word that is being composed: the editor comes when they leave the field. */
  const [hasTyped, setHasTyped] = useState(false)

  const load = useEffectEvent(() => {
    if (editor) return
    richTextEditor.load().then(
      // At once, or letters would be lost that somebody types between the two fields.
      (loaded) => flushSync(() => setEditor(loaded)),
      (failure) => console.warn('The editor did not load', failure),
    )
  })
  useEffect(() => void whenCalm().then(load), [])
  useEffect(() => {
    if (hasFocus) load()
  }, [hasFocus])

  if (editor && !(hasFocus && hasTyped)) return <editor.RichTextEntry {...field} ref={ref} hasFocus={hasFocus} />
  return (
    <PlainEntry
      {...field}
      ref={ref}
      onFocus={() => setHasFocus(true)}
      onBlur={() => setHasFocus(false)}
      onType={() => setHasTyped(true)}
    />
  )
}

interface PlainEntryProps extends RichTextFieldProps {
  onFocus(): void
  onBlur(): void
  onType(): void
}

function PlainEntry({
  content,
  onChange,
  placeholder,
  'aria-label': label = placeholder,
  onFocus,
  onBlur,
  onType,
  ref,
}: PlainEntryProps) {
  const area = useRef<HTMLTextAreaElement>(null)
  useImperativeHandle(ref, () => ({ focus: () => area.current?.focus() }))
  const text = plainTextOf(content)
  return (
    <div className={styles.field}>
      {/* Is as high as the text, and so is the field that lies on it. */}
      <div aria-hidden className={`${box} ${styles.measure}`}>
        {`${text || placeholder || ''}\u200B`}
      </div>
      <textarea
        ref={area}
        // An empty one would read from the left, whatever the placeholder's language.
        dir={text ? 'auto' : undefined}
        rows={1}
        aria-label={label}
        placeholder={placeholder}
        value={text}
        // It would take away how the words look.
        readOnly={isFormatted(content)}
        onFocus={onFocus}
        onBlur={onBlur}
        onChange={({ target }) => {
          onType()
          onChange(writeLines(target.value, content))
        }}
        className={`${box} ${styles.area}`}
      />
    </div>
  )
}

const isFormatted = ({ blocks = [] }: RichTextFieldProps['content']): boolean =>
  blocks.some(
    ({ type = 'unstyled', inlineStyleRanges = [], entityRanges = [] }) =>
      type !== 'unstyled' || inlineStyleRanges.length > 0 || entityRanges.length > 0,
  )
