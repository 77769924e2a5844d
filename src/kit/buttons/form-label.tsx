import type { LabelHTMLAttributes } from 'react'
import * as styles from './labels.css'

interface Props extends LabelHTMLAttributes<HTMLLabelElement> {
  required?: boolean
  isDisabled?: boolean
}

export function FormLabel({ required = false, isDisabled = false, className = '', children, ...attributes }: Props) {
  return (
    <label {...attributes} className={`${styles.formLabel} ${isDisabled ? styles.disabledLabel : ''} ${className}`}>
      {children} {required && '*'}
    </label>
  )
}
