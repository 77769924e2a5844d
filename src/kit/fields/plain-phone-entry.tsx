import { autofill } from './autofill'
import { box } from './field.css'
import type { FieldNames } from './field-frame'
import * as styles from './input.css'

export interface PhoneEntryProps {
  value: string
  onChange: (value: string) => void
  names: FieldNames & { 'aria-label'?: string }
  isInvalid: boolean
  placeholder?: string
  disabled?: boolean
}

export const PlainPhoneEntry = ({
  value,
  onChange,
  names,
  isInvalid,
  placeholder = '+',
  disabled,
}: PhoneEntryProps) => (
  <input
    {...names}
    type="tel"
    autoComplete={autofill('tel')}
    className={`${box} ${styles.input}`}
    aria-invalid={isInvalid || undefined}
    {...{ value, placeholder, disabled }}
    onChange={(event) => onChange(event.target.value)}
  />
)
