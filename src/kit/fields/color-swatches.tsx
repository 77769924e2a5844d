import { colord } from 'colord'
import { Check } from 'lucide-react'
import { Radio, RadioGroup } from 'react-aria-components/RadioGroup'
import { Icon } from '~/kit/icons/icon'
import * as styles from './color-swatches.css'
import { FieldFrame, type FieldTexts } from './field-frame'

export interface ColorSwatch {
  /** A CSS colour. */
  value: string
  /** "Canal", "From the picture". */
  label: string
}

export interface ColorSwatchesProps extends FieldTexts {
  swatches: readonly ColorSwatch[]
  /** `null` while nothing is chosen. */
  value: string | null
  onChange: (color: string) => void
  disabled?: boolean
  id?: string
  'aria-label'?: string
}

/** One of a few colours. Its name stands at the end of the label's row unless `helper` does. */
export function ColorSwatches({
  swatches,
  value,
  onChange,
  disabled = false,
  id,
  'aria-label': label,
  ...texts
}: ColorSwatchesProps) {
  const chosen = swatches.find((swatch) => isSameColor(swatch.value, value))
  return (
    <FieldFrame {...texts} helper={texts.helper ?? chosen?.label} id={id} isGroup disabled={disabled}>
      {(names) => (
        <RadioGroup
          aria-label={label}
          {...names}
          orientation="horizontal"
          value={chosen?.value ?? null}
          onChange={onChange}
          isDisabled={disabled}
          className={styles.swatches}
        >
          {swatches.map((swatch) => (
            <Radio key={swatch.value} value={swatch.value} aria-label={swatch.label} className={styles.swatch}>
              {({ isSelected }) => (
                <span
                  className={styles.color}
                  style={{ background: swatch.value, color: colord(swatch.value).isLight() ? 'black' : 'white' }}
                >
                  {isSelected && <Icon path={Check} strokeWidth={3} />}
                </span>
              )}
            </Radio>
          ))}
        </RadioGroup>
      )}
    </FieldFrame>
  )
}

const isSameColor = (one: string, other: string | null) => other !== null && colord(one).isEqual(other)
