import { FieldFrame, type FieldTexts, useFieldId } from './field-frame'
import * as styles from './range-field.css'

interface Props extends FieldTexts {
  value: number
  onChange(value: number): void
  min?: number
  max?: number
  step?: number
  disabled?: boolean
  id?: string
}

/** A number to drag where its exact value matters less than what comes of it. */
export const RangeField = ({ value, onChange, min = 0, max = 100, step = 1, disabled, id, ...texts }: Props) => (
  <FieldFrame {...texts} helper={texts.helper ?? String(value)} id={useFieldId(id, 'range')} disabled={disabled}>
    {(names) => (
      <input
        {...names}
        type="range"
        className={styles.range}
        {...{ min, max, step, value, disabled }}
        onChange={({ target }) => onChange(target.valueAsNumber)}
      />
    )}
  </FieldFrame>
)
