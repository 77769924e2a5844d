import type { Ref, TextareaHTMLAttributes } from 'react'
import { useTranslations } from '~/kit/translations'
import { box } from './field.css'
import { FieldFrame, type FieldTexts, useFieldId } from './field-frame'
import { charactersLeft } from './input'
import * as styles from './input.css'

export interface TextAreaProps extends FieldTexts, Omit<TextareaHTMLAttributes<HTMLTextAreaElement>, 'value'> {
  value?: string
  /** The field takes at most so many characters and counts down below. */
  charCount?: number
  /** Where the field ends, if not at `charCount`. */
  maxLength?: number
  /** Of the element around the <textarea>, which fills its height. */
  className?: string
  ref?: Ref<HTMLTextAreaElement>
}

/** Text of several lines; it works like `Input`. */
export function TextArea({
  placeholder,
  value,
  label,
  labelRequired,
  helper,
  hint,
  error,
  charCount,
  maxLength = charCount,
  id,
  className = '',
  ...attributes
}: TextAreaProps) {
  const { translate } = useTranslations()
  const frame = { label, labelRequired, helper, hint, error, disabled: attributes.disabled }
  return (
    <FieldFrame {...frame} id={useFieldId(id, 'textarea')} counter={charactersLeft(charCount, value)}>
      {(names) => (
        <div className={`${styles.areaWrapper} ${className}`}>
          <textarea
            {...names}
            aria-invalid={Boolean(error) || undefined}
            {...attributes}
            {...{ value, maxLength }}
            placeholder={placeholder ?? translate('Type here...')}
            className={`${box} ${styles.input} ${styles.area}`}
          />
        </div>
      )}
    </FieldFrame>
  )
}
