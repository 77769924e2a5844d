import { CircleAlert } from 'lucide-react'
import { type ReactNode, useId, useState } from 'react'
import { FormLabel } from '~/kit/buttons/form-label'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Icon } from '~/kit/icons/icon'
import { useTranslations } from '~/kit/translations'
import * as styles from './field.css'

/** What every field takes. Without a `label` it needs an `aria-label`. */
export interface FieldTexts {
  label?: ReactNode
  /** Marks the label; whether there is a value is for the form to check. */
  labelRequired?: boolean
  /** Stands at the end of the label's row: a link, or "20 of 40". */
  helper?: ReactNode
  /** Stands below the field until an error takes its place. */
  hint?: ReactNode
  /** What is wrong and how to put it right. With it the field takes its error look. */
  error?: ReactNode
}

/** Put on the control, so that screen readers name and describe it. */
export interface FieldNames {
  id: string
  'aria-labelledby'?: string
  'aria-describedby'?: string
}

interface Props extends FieldTexts {
  /** Of the control. */
  id?: string
  /** For controls made of several elements: a <label> can't point at them. */
  isGroup?: boolean
  disabled?: boolean
  /** How many characters are left. */
  counter?: number
  className?: string
  children: (names: FieldNames) => ReactNode
}

/** Label, hint, error and counter around a control, the same for all fields. */
export function FieldFrame({
  id,
  isGroup = false,
  label,
  labelRequired,
  helper,
  hint,
  error,
  disabled = false,
  counter,
  className = '',
  children,
}: Props) {
  const { translate } = useTranslations()
  const ownId = useId()
  const controlId = id ?? ownId
  const labelId = `${controlId}-label`
  const textId = `${controlId}-text`
  const hasCounter = counter !== undefined
  const text = error ? <FieldError>{error}</FieldError> : hint && <span className={styles.hint}>{hint}</span>

  return (
    <div className={`${styles.field} ${className}`}>
      {(label || helper) && (
        <div className={styles.labelRow}>
          {label && (
            <FormLabel
              id={labelId}
              required={labelRequired}
              isDisabled={disabled}
              {...(isGroup ? { onClick: () => focusControl(controlId) } : { htmlFor: controlId })}
            >
              {label}
            </FormLabel>
          )}
          {helper && <span className={styles.aside}>{helper}</span>}
        </div>
      )}
      {children({
        id: controlId,
        'aria-labelledby': label ? labelId : undefined,
        'aria-describedby': text || hasCounter ? textId : undefined,
      })}
      {(text || hasCounter) && (
        <div id={textId} className={styles.below}>
          {text}
          {hasCounter && (
            <span className={`${styles.counter} ${disabled ? styles.disabledCounter : ''}`}>
              {counter}
              <VisuallyHidden> {translate('characters left')}</VisuallyHidden>
            </span>
          )}
        </div>
      )}
    </div>
  )
}

/** The text under a field that says what is wrong. */
export const FieldError = ({ children }: { children: ReactNode }) => (
  <span className={styles.error}>
    <Icon path={CircleAlert} size={16} />
    {children}
  </span>
)

/** An id such as "input-k3v9x2m1q", kept for the field's life. */
export function useFieldId(given: string | undefined, kind: string): string {
  const [own] = useState(() => `${kind}-${Math.random().toString(36).slice(2, 11)}`)
  return given ?? own
}

function focusControl(id: string) {
  const control = document.getElementById(id)
  const target = control?.matches('button')
    ? control
    : control?.querySelector<HTMLElement>('[tabindex="0"], input, button')
  target?.focus()
}
