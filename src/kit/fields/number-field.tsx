import { Minus, Plus } from 'lucide-react'
import { use, useEffect, useEffectEvent, useState } from 'react'
import { Button } from 'react-aria-components/Button'
import { Group } from 'react-aria-components/Group'
import { Input } from 'react-aria-components/Input'
import {
  NumberField as AriaNumberField,
  type NumberFieldProps as AriaProps,
  NumberFieldStateContext,
} from 'react-aria-components/NumberField'
import { Icon } from '~/kit/icons/icon'
import { bareInput, box, boxButton } from './field.css'
import { leadsToInput } from './field-box'
import { FieldFrame, type FieldTexts } from './field-frame'

export interface NumberFieldProps extends FieldTexts {
  /** `null` while the field is empty. */
  value: number | null
  /** Called for each step, and while people type, with every number that can stay as it is. */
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

/**
 * A number to type, or to step with buttons and arrow keys. What is out of bounds becomes the nearest allowed number when
 * people leave the field.
 */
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
  /** What it held when people began to type. Until they leave it, nobody else writes into it. */
  const [held, setHeld] = useState<{ value: number | null }>()
  const report = (number: number | null) => {
    if (number !== value) onChange(number)
  }
  return (
    <FieldFrame {...texts} id={id} disabled={disabled}>
      {(names) => (
        <AriaNumberField
          aria-label={ariaLabel}
          {...names}
          value={(held ?? { value }).value ?? NaN}
          onChange={(number) => {
            setHeld(undefined)
            report(Number.isNaN(number) ? null : number)
          }}
          onBlur={() => setHeld(undefined)}
          minValue={min}
          maxValue={max}
          step={step}
          formatOptions={format}
          isDisabled={disabled}
          isReadOnly={readOnly}
          isInvalid={Boolean(texts.error)}
        >
          <Group {...leadsToInput} className={box}>
            <Input
              className={bareInput}
              placeholder={placeholder}
              onInput={() => setHeld((before) => before ?? { value })}
            />
            {held && <TypedNumber step={step} onType={report} />}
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

/** Tells of what stands in the field, unless it is half a number or would be corrected. */
function TypedNumber({ step, onType }: { step?: number; onType: (number: number | null) => void }) {
  const { inputValue, numberValue, minValue = -Infinity, maxValue = Infinity } = use(NumberFieldStateContext)!
  const tell = useEffectEvent((text: string) => {
    const isAllowed = numberValue >= minValue && numberValue <= maxValue && isOnStep(numberValue, minValue, step)
    if (text === '') onType(null)
    else if (isAllowed) onType(numberValue)
  })
  useEffect(() => tell(inputValue), [inputValue])
  return null
}

/** Steps are counted from the lowest number. */
function isOnStep(number: number, lowest: number, step: number | undefined): boolean {
  if (!step) return true
  const steps = (number - (Number.isFinite(lowest) ? lowest : 0)) / step
  return Math.abs(steps - Math.round(steps)) < 1e-6
}
