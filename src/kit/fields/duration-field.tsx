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

/** A length of time in hours, minutes and seconds. 90 seconds can be typed as they are. */
export function DurationField({
  value,
  onChange,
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
  const parts = typed ?? split(value)
  const hasPlaceholder = placeholder !== undefined && !value

  const type = (unit: Unit, text: string) => {
    const next = { ...parts, [unit]: text.replaceAll(/\D/g, '').slice(0, longestNumber) }
    setTyped(next)
    onChange(join(next))
  }
  const settle = () => {
    setTyped(undefined)
    if (value && (value < min || value > max)) onChange(Math.min(max, Math.max(min, value)))
  }
  const step = (unit: Unit, event: KeyboardEvent) => {
    const direction = event.key === 'ArrowUp' ? 1 : event.key === 'ArrowDown' ? -1 : 0
    if (direction === 0) return
    event.preventDefault()
    setTyped(undefined)
    const next = Math.min(max, Math.max(min, (value ?? 0) + direction * lengths[unit]))
    onChange(next || null)
  }
  const units: [unit: Unit, label: string, sign: string][] = [
    ['hours', translate('Hours'), translate('h')],
    ['minutes', translate('Minutes'), translate('min')],
    ['seconds', translate('Seconds'), translate('s')],
  ]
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
            {units.map(([unit, label, sign], index) => (
              <span key={unit} className={styles.part}>
                <input
                  ref={index === 0 ? first : undefined}
                  className={styles.number}
                  style={{ width: `${Math.max(1, parts[unit].length)}ch` }}
                  inputMode="numeric"
                  autoComplete="off"
                  aria-label={label}
                  placeholder="0"
                  disabled={disabled}
                  value={parts[unit]}
                  onChange={({ target }) => type(unit, target.value)}
                  onFocus={({ target }) => target.select()}
                  onKeyDown={(event) => step(unit, event)}
                />
                {sign}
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

const lengths = { hours: 3600, minutes: 60, seconds: 1 }
type Unit = keyof typeof lengths
type Parts = Record<Unit, string>

const longestNumber = 5

function split(value: number | null): Parts {
  const seconds = Math.round(value ?? 0)
  const write = (number: number) => (number > 0 ? String(number) : '')
  return {
    hours: write(Math.floor(seconds / 3600)),
    minutes: write(Math.floor(seconds / 60) % 60),
    seconds: write(seconds % 60),
  }
}

const join = ({ hours, minutes, seconds }: Parts): number | null =>
  Number(hours) * lengths.hours + Number(minutes) * lengths.minutes + Number(seconds) || null
