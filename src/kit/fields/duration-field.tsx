import { type KeyboardEvent, useRef, useState } from 'react'
import { useTranslations } from '~/kit/translations'
import { ClearButton } from './clear-button'
import * as styles from './duration-field.css'
import { FieldBox } from './field-box'
import { FieldFrame, type FieldTexts } from './field-frame'

export interface DurationFieldProps extends FieldTexts {
  /** In seconds; `null` for none. */
  value: number | null
  /** Hears each digit. What is shorter or longer than allowed is put right when people leave the field. */
  onChange: (seconds: number | null) => void
  /** What people type, from the largest on. Hours, minutes and seconds unless given. */
  units?: readonly DurationUnit[]
  /** In seconds. */
  min?: number
  max?: number
  /** Says what holds without a value: "Default (30s)". */
  placeholder?: string
  /** Shows a cross that empties the field. */
  clearable?: boolean
  disabled?: boolean
  id?: string
  'aria-label'?: string
}

/** A length of time in its units. 90 seconds can be typed as they are. */
export function DurationField({
  value,
  onChange,
  units = usualUnits,
  min = 0,
  max = Infinity,
  placeholder,
  clearable = false,
  disabled = false,
  id,
  'aria-label': ariaLabel,
  ...texts
}: DurationFieldProps) {
  const { translate } = useTranslations()
  const first = useRef<HTMLInputElement>(null)
  /** What stands in the parts while somebody types. */
  const [typed, setTyped] = useState<Parts>()
  const parts = typed ?? split(value, units)
  const hasPlaceholder = placeholder !== undefined && !value

  const type = (unit: DurationUnit, text: string) => {
    const next = { ...parts, [unit]: text.replaceAll(/\D/g, '').slice(0, longestNumber) }
    setTyped(next)
    onChange(join(next))
  }
  const settle = () => {
    setTyped(undefined)
    if (value && (value < min || value > max)) onChange(Math.min(max, Math.max(min, value)))
  }
  const step = (unit: DurationUnit, event: KeyboardEvent) => {
    const direction = event.key === 'ArrowUp' ? 1 : event.key === 'ArrowDown' ? -1 : 0
    if (direction === 0) return
    event.preventDefault()
    setTyped(undefined)
    const next = Math.min(max, Math.max(min, (value ?? 0) + direction * lengths[unit]))
    onChange(next || null)
  }
  const words: Record<DurationUnit, [label: string, sign: string]> = {
    days: [translate('Days'), translate('d')],
    hours: [translate('Hours'), translate('h')],
    minutes: [translate('Minutes'), translate('min')],
    seconds: [translate('Seconds'), translate('s')],
  }
  return (
    <FieldFrame {...texts} id={id} isGroup disabled={disabled}>
      {(names) => (
        <FieldBox
          aria-label={ariaLabel}
          {...names}
          role="group"
          disabled={disabled}
          isInvalid={Boolean(texts.error)}
          onBlur={({ currentTarget, relatedTarget }) => {
            if (!currentTarget.contains(relatedTarget)) settle()
          }}
        >
          <div className={`${styles.parts} ${hasPlaceholder ? styles.covered : ''}`}>
            {units.map((unit, index) => (
              <span key={unit} className={styles.part}>
                <input
                  ref={index === 0 ? first : undefined}
                  className={styles.number}
                  style={{ width: `${Math.max(1, parts[unit]?.length ?? 0)}ch` }}
                  inputMode="numeric"
                  autoComplete="off"
                  aria-label={words[unit][0]}
                  placeholder="0"
                  disabled={disabled}
                  value={parts[unit] ?? ''}
                  onChange={({ target }) => type(unit, target.value)}
                  onFocus={({ target }) => target.select()}
                  onKeyDown={(event) => step(unit, event)}
                />
                {words[unit][1]}
              </span>
            ))}
          </div>
          {hasPlaceholder && <span className={styles.placeholder}>{placeholder}</span>}
          {clearable && Boolean(value) && !disabled && (
            <ClearButton
              onClear={() => {
                setTyped(undefined)
                onChange(null)
              }}
              focusAfter={first}
            />
          )}
        </FieldBox>
      )}
    </FieldFrame>
  )
}

const lengths = { days: 86_400, hours: 3600, minutes: 60, seconds: 1 }
export type DurationUnit = keyof typeof lengths
type Parts = Partial<Record<DurationUnit, string>>

const usualUnits: readonly DurationUnit[] = ['hours', 'minutes', 'seconds']
const longestNumber = 5

function split(value: number | null, units: readonly DurationUnit[]): Parts {
  let rest = Math.round(value ?? 0)
  const parts = units.map((unit) => {
    const number = Math.floor(rest / lengths[unit])
    rest -= number * lengths[unit]
    return [unit, number > 0 ? String(number) : '']
  })
  return Object.fromEntries(parts)
}

const join = (parts: Parts): number | null =>
  Object.entries(lengths).reduce((sum, [unit, length]) => sum + Number(parts[unit as DurationUnit] ?? 0) * length, 0) ||
  null
