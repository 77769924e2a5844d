import { Check, Minus } from 'lucide-react'
import { type ChangeEvent, type HTMLAttributes, type ReactNode, useId } from 'react'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Icon } from '~/kit/icons/icon'
import * as styles from './choice-mark.css'
import { FieldFrame, type FieldTexts } from './field-frame'
import type { FieldOption } from './field-option'

export interface CheckboxProps extends Omit<HTMLAttributes<HTMLDivElement>, 'onChange' | 'id'> {
  id?: string
  label: ReactNode
  hint?: ReactNode
  checked: boolean
  /** Some of what it stands for is chosen: a dash instead of the tick. */
  isPartly?: boolean
  /** Only screen readers read the label, for example in a table's row. */
  hasInvisibleLabel?: boolean
  disabled?: boolean
  onChange?: (event: ChangeEvent<HTMLInputElement>) => void
}

/** <Checkbox label={t(…)} checked={isPublic} onChange={() => setIsPublic(!isPublic)} /> */
export function Checkbox({
  id,
  label,
  hint,
  checked,
  isPartly = false,
  hasInvisibleLabel = false,
  disabled = false,
  onChange = () => {},
  className = '',
  ...wrapper
}: CheckboxProps) {
  const ownId = useId()
  const boxId = id ?? ownId
  return (
    <div {...wrapper} className={`${styles.option} ${className}`} data-disabled={disabled || undefined}>
      <input
        ref={(box) => {
          if (box) box.indeterminate = isPartly
        }}
        type="checkbox"
        id={boxId}
        className={styles.nativeBox}
        aria-describedby={hint ? `${boxId}-hint` : undefined}
        {...{ checked, disabled, onChange }}
      />
      <span aria-hidden className={`${styles.mark} ${checked || isPartly ? styles.chosen : ''}`}>
        {(checked || isPartly) && <Icon path={isPartly ? Minus : Check} size={16} strokeWidth={3.5} />}
      </span>
      {hasInvisibleLabel ? (
        <VisuallyHidden as="label" {...{ htmlFor: boxId }}>
          {label}
        </VisuallyHidden>
      ) : (
        <span className={styles.words}>
          <label htmlFor={boxId} className={styles.label}>
            {label}
          </label>
          {hint && (
            <span id={`${boxId}-hint`} className={styles.hint}>
              {hint}
            </span>
          )}
        </span>
      )}
    </div>
  )
}

export interface CheckboxGroupProps<Value extends string> extends FieldTexts {
  options: readonly FieldOption<Value>[]
  value: readonly Value[]
  /** Gets the chosen values in the order of the options. */
  onChange: (value: Value[]) => void
  disabled?: boolean
  id?: string
  'aria-label'?: string
}

/** Several of a few choices, all in sight. */
export function CheckboxGroup<Value extends string>({
  options,
  value,
  onChange,
  disabled = false,
  id,
  'aria-label': ariaLabel,
  ...texts
}: CheckboxGroupProps<Value>) {
  const toggle = (toggled: Value) => {
    const isChosen = (option: Value) => (option === toggled ? !value.includes(option) : value.includes(option))
    onChange(options.map((option) => option.value).filter(isChosen))
  }
  return (
    <FieldFrame {...texts} id={id} isGroup disabled={disabled}>
      {(names) => (
        <div role="group" aria-label={ariaLabel} {...names}>
          {options.map((option) => (
            <Checkbox
              key={option.value}
              label={option.label}
              hint={option.hint}
              checked={value.includes(option.value)}
              disabled={disabled || option.disabled}
              onChange={() => toggle(option.value)}
            />
          ))}
        </div>
      )}
    </FieldFrame>
  )
}
