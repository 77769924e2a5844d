import { Radio, RadioGroup as AriaRadioGroup } from 'react-aria-components/RadioGroup'
import * as styles from './choice-mark.css'
import { FieldFrame, type FieldTexts } from './field-frame'
import type { FieldOption } from './field-option'

export interface RadioGroupProps<Value extends string> extends FieldTexts {
  options: readonly FieldOption<Value>[]
  /** `null` while nothing is chosen. */
  value: Value | null
  onChange: (value: Value) => void
  disabled?: boolean
  id?: string
  'aria-label'?: string
}

/** One of a few choices, all in sight. With more than five, take a `Select`. */
export function RadioGroup<Value extends string>({
  options,
  value,
  onChange,
  disabled = false,
  id,
  'aria-label': ariaLabel,
  ...texts
}: RadioGroupProps<Value>) {
  const choose = (chosen: string) => {
    const option = options.find((option) => option.value === chosen)
    if (option) onChange(option.value)
  }
  return (
    <FieldFrame {...texts} id={id} isGroup disabled={disabled}>
      {(names) => (
        <AriaRadioGroup
          aria-label={ariaLabel}
          {...names}
          value={value}
          onChange={choose}
          isDisabled={disabled}
          isInvalid={Boolean(texts.error)}
        >
          {options.map((option) => (
            <Radio key={option.value} value={option.value} isDisabled={option.disabled} className={styles.option}>
              {({ isSelected }) => (
                <>
                  <span aria-hidden className={`${styles.mark} ${styles.round} ${isSelected ? styles.chosen : ''}`}>
                    {isSelected && <span className={styles.dot} />}
                  </span>
                  <span className={styles.words}>
                    {option.label}
                    {option.hint && <span className={styles.hint}>{option.hint}</span>}
                  </span>
                </>
              )}
            </Radio>
          ))}
        </AriaRadioGroup>
      )}
    </FieldFrame>
  )
}
