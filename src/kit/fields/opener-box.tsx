import { ChevronDown } from 'lucide-react'
import { type ReactNode, useRef } from 'react'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Icon } from '~/kit/icons/icon'
import { ClearButton } from './clear-button'
import { mark } from './field.css'
import { FieldBox } from './field-box'
import type { FieldNames } from './field-frame'
import * as styles from './opener-box.css'

interface Props {
  /** Of the `FieldFrame` around it. */
  names: FieldNames
  'aria-label'?: string
  /** What is chosen. */
  text?: string
  placeholder: string
  /** Stands before the text: a face, or an icon. */
  start?: ReactNode
  disabled?: boolean
  isInvalid?: boolean
  onOpen: () => void
  /** Shows a cross that chooses nothing. */
  onClear?: () => void
  /** What it opens. */
  children?: ReactNode
}

/** The inside of a field whose choices stand in a sheet or dialog: pressed anywhere, it opens that. */
export function OpenerBox({
  names,
  'aria-label': label,
  text,
  placeholder,
  start,
  disabled = false,
  isInvalid,
  onOpen,
  onClear,
  children,
}: Props) {
  const opener = useRef<HTMLButtonElement>(null)
  return (
    <FieldBox disabled={disabled} isInvalid={isInvalid}>
      {start}
      <button
        ref={opener}
        type="button"
        {...names}
        aria-labelledby={names['aria-labelledby'] && `${names['aria-labelledby']} ${names.id}`}
        aria-haspopup="dialog"
        disabled={disabled}
        className={`${styles.opener} ${text ? '' : styles.placeholder}`}
        onClick={onOpen}
      >
        {label && <VisuallyHidden>{label} </VisuallyHidden>}
        {text || placeholder}
      </button>
      {onClear && <ClearButton onClear={onClear} focusAfter={opener} />}
      <Icon path={ChevronDown} className={mark} />
      {children}
    </FieldBox>
  )
}
