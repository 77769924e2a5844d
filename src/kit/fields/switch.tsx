import type { ReactNode } from 'react'
import { Switch as AriaSwitch } from 'react-aria-components/Switch'
import * as styles from './choice-mark.css'

export interface SwitchProps {
  label?: ReactNode
  /** Says what follows: "Whoever booked it is asked first." */
  hint?: ReactNode
  checked: boolean
  onChange: (checked: boolean) => void
  disabled?: boolean
  className?: string
  id?: string
  /** For a switch whose text stands elsewhere. */
  'aria-label'?: string
  'aria-labelledby'?: string
}

/** Something that is on or off, and changes at once. Its text stands before it. */
export function Switch({ label, hint, checked, disabled, className = '', ...properties }: SwitchProps) {
  return (
    <AriaSwitch
      {...properties}
      isSelected={checked}
      isDisabled={disabled}
      className={`${styles.option} ${styles.switchRow} ${className}`}
    >
      {label && (
        <span className={styles.words}>
          <span className={hint ? styles.strongLabel : styles.shortLabel}>{label}</span>
          {hint && <span className={styles.hint}>{hint}</span>}
        </span>
      )}
      <span className={styles.track}>
        <span className={styles.thumb} />
      </span>
    </AriaSwitch>
  )
}
