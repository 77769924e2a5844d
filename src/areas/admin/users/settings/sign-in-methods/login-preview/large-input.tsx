/*
 * Draws a labelled input inside a frame, with room for something before it and an error below. The
 * error text alone decides whether the field counts as wrong, and an empty one counts as none.
 */
import { type InputHTMLAttributes, type ReactNode, useId } from 'react'
import { leadsToInput } from '~/kit/fields/field-box'
import { FieldError } from '~/kit/fields/field-frame'
import * as styles from './large-input.css'

interface Props extends InputHTMLAttributes<HTMLInputElement> {
  label: string
  error?: string
  /** Stands before what people type. */
  children?: ReactNode
}

/** The one field that a page is about. Its label stands inside. */
export function LargeInput({ label, error, children, ...attributes }: Props) {
  const id = useId()
  // Used on the input only while the error is drawn, so it never points to a missing element.
  const errorId = `${id}-error`
  // The caller's attributes are spread first, so they can't replace the id that the label needs.
  return (
    <div>
      <div {...leadsToInput} className={styles.frame} data-invalid={error ? true : undefined}>
        <label htmlFor={id} className={styles.label}>
          {label}
        </label>
        {children}
        <input
          {...attributes}
          id={id}
          className={styles.input}
          aria-invalid={error ? true : undefined}
          aria-describedby={error ? errorId : undefined}
        />
      </div>
      {error && (
        <div id={errorId} className={styles.below}>
          <FieldError>{error}</FieldError>
        </div>
      )}
    </div>
  )
}
