import { type Ref, useImperativeHandle, useRef } from 'react'
import { box } from '~/kit/fields/field.css'
import { type RichTextContent, plainTextOf, writeLines } from '~/platform/texts/rich-text'
import * as styles from './rich-text-field.css'

export interface RichTextFieldHandle {
  focus(): void
}

interface Props {
  content: RichTextContent
  onChange(content: RichTextContent): void
  /** Also its name, unless it has a label. */
  placeholder?: string
  'aria-label'?: string
  ref?: Ref<RichTextFieldHandle>
}

/**
 * To write formatted text. It grows with what people write. As yet they write plain words, each line a block, so give it
 * only texts that hold no more than that.
 */
export function RichTextField({ content, onChange, placeholder, 'aria-label': label = placeholder, ref }: Props) {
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
        onChange={({ target }) => onChange(writeLines(target.value, content))}
        className={`${box} ${styles.area}`}
      />
    </div>
  )
}
