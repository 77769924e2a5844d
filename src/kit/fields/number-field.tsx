import { Minus, Plus } from 'lucide-react'
import { Button } from 'react-aria-components/Button'
import { Group } from 'react-aria-components/Group'
import { Input } from 'react-aria-components/Input'
import { NumberField as AriaNumberField, type NumberFieldProps as AriaProps } from 'react-aria-components/NumberField'
import { Icon } from '~/kit/icons/icon'
import { bareInput, box, boxButton } from './field.css'
import { leadsToInput } from './field-box'
import { FieldFrame, type FieldTexts } from './field-frame'

export interface NumberFieldProps extends FieldTexts {
  /** `null` while the field is empty. */
  value: number | null
  /** Called when a number is complete: on leaving the field, on Enter, and for each step. */
  onChange: (value: number | null) => void
  min?: number
  max?: number
  step?: number
  /** How the number is written, for example with a unit: { style: 'unit', unit: 'minute' } */
  format?: AriaProps['formatOptions']
  /** False for numbers that nobody counts up, such as measures. */
  hasSteps?: boolean
  placeholder?: string
  disabled?: boolean
  readOnly?: boolean
  id?: string
  'aria-label'?: string
}

/** A number to type, or to step with buttons and arrow keys. What is out of bounds becomes the nearest allowed number. */
export function NumberField({
  value,
  onChange,
  min,
  max,
  step,
  format,
  hasSteps = true,
  placeholder,
  disabled = false,
  readOnly,
  id,
  'aria-label': ariaLabel,
  ...texts
}: NumberFieldProps) {
  return (
    <FieldFrame {...texts} id={id} disabled={disabled}>
      {(names) => (
        <AriaNumberField
          aria-label={ariaLabel}
          {...names}
          value={value ?? NaN}
          onChange={(number) => onChange(Number.isNaN(number) ? null : number)}
          minValue={min}
          maxValue={max}
          step={step}
          formatOptions={format}
          isDisabled={disabled}
          isReadOnly={readOnly}
          isInvalid={Boolean(texts.error)}
        >
          <Group {...leadsToInput} className={box}>
            <Input className={bareInput} placeholder={placeholder} />
            {hasSteps && (
              <>
                <Button slot="decrement" className={boxButton}>
                  <Icon path={Minus} />
                </Button>
                <Button slot="increment" className={boxButton}>
                  <Icon path={Plus} />
                </Button>
              </>
            )}
          </Group>
        </AriaNumberField>
      )}
    </FieldFrame>
  )
}
