import { type CalendarDate, getLocalTimeZone, toCalendarDate, today } from '@internationalized/date'
import { CalendarDays } from 'lucide-react'
import { useRef, useState } from 'react'
import { useDateFormatter } from 'react-aria/useDateFormatter'
import { Button } from 'react-aria-components/Button'
import { Calendar } from 'react-aria-components/Calendar'
import { DateInput, DatePicker, DateSegment } from 'react-aria-components/DatePicker'
import { Group } from 'react-aria-components/Group'
import { ClearButton } from '~/kit/fields/clear-button'
import { box, boxButton } from '~/kit/fields/field.css'
import { FieldFrame, type FieldTexts } from '~/kit/fields/field-frame'
import { Icon } from '~/kit/icons/icon'
import { FloatingPanel } from '~/kit/overlays/floating-panel'
import { useTranslations } from '~/kit/translations'
import * as styles from './date-field.css'
import { MonthView } from './month-view'
import { useSettledValue } from './use-settled-value'

export interface DateFieldProps extends FieldTexts {
  /**
   * A day as a wall calendar names it, without time and zone. To make an instant of it, say whose midnight is meant:
   * `value.toDate(timeZone)`.
   */
  value: CalendarDate | null
  onChange: (value: CalendarDate | null) => void
  min?: CalendarDate
  max?: CalendarDate
  /** A typed day outside the limits isn't taken: the one before comes back, and the field says why. */
  keepsLimits?: boolean
  /** Days that can't be chosen although they are within the limits. */
  isDateUnavailable?: (day: CalendarDate) => boolean
  /** For a field that others follow: what is typed counts when people leave it or press Enter. */
  reportsOnLeave?: boolean
  /** Shows a cross that empties the field. */
  clearable?: boolean
  disabled?: boolean
  readOnly?: boolean
  className?: string
  id?: string
  'aria-label'?: string
}

/**
 * A day, typed or picked. A typed day may lie outside `min` and `max`: the field says so, and `onChange` gets it like
 * any other, so a form checks the limits before it saves.
 */
export function DateField({
  value: given,
  onChange,
  min,
  max,
  keepsLimits = false,
  isDateUnavailable,
  reportsOnLeave = false,
  clearable = false,
  disabled = false,
  readOnly = false,
  className,
  id,
  'aria-label': ariaLabel,
  ...texts
}: DateFieldProps) {
  const { translate } = useTranslations()
  const opener = useRef<HTMLButtonElement>(null)
  const [isTyping, setIsTyping] = useState(false)
  const [isOpen, setIsOpen] = useState(false)
  const [refused, setRefused] = useState<CalendarDate | null>(null)
  const take = (day: CalendarDate | null) => {
    const isOutside = day !== null && ((min && day.compare(min) < 0) || (max && day.compare(max) > 0))
    const isRefused = keepsLimits && isOutside
    setRefused(isRefused ? day : null)
    if (!isRefused) onChange(day)
  }
  const { shown: value, type, choose, settle } = useSettledValue(given, take, reportsOnLeave)
  const limit = useLimitText(refused ?? value, min, max)
  const isTaken = value !== null && isDateUnavailable?.(value)
  const problem = limit ?? (isTaken ? translate('This day can’t be chosen.') : undefined)
  const error = texts.error || (isTyping ? undefined : problem)
  const canClear = clearable && value !== null && !disabled && !readOnly
  const writeDay = useDayFormat({ weekday: 'short', day: 'numeric', month: 'short', year: 'numeric' })

  return (
    <FieldFrame {...texts} error={error} id={id} isGroup disabled={disabled} className={className}>
      {(names) => (
        <DatePicker
          aria-label={ariaLabel}
          {...names}
          value={value}
          onChange={isOpen ? choose : type}
          onOpenChange={setIsOpen}
          minValue={min}
          maxValue={max}
          isDateUnavailable={isDateUnavailable && ((day) => isDateUnavailable(toCalendarDate(day)))}
          isDisabled={disabled}
          isReadOnly={readOnly}
          isInvalid={Boolean(error)}
          validationBehavior="aria"
          onFocusChange={(hasFocus) => {
            setIsTyping(hasFocus)
            if (!hasFocus) settle()
          }}
        >
          <Group
            className={box}
            isInvalid={Boolean(error)}
            onKeyDownCapture={({ key }) => {
              if (key === 'Enter') settle()
            }}
          >
            <DateInput className={`${styles.input} ${value ? styles.writtenOut : ''}`}>
              {(segment) => <DateSegment segment={segment} className={styles.segment} />}
            </DateInput>
            {value && (
              <span aria-hidden className={`${styles.longDate} ${canClear ? styles.besideCross : ''}`}>
                <LongDate text={shorten(writeDay(value), value)} />
              </span>
            )}
            {canClear && <ClearButton onClear={() => choose(null)} focusAfter={opener} />}
            <Button ref={opener} className={`${boxButton} ${styles.opener}`}>
              <Icon path={CalendarDays} />
            </Button>
          </Group>
          <FloatingPanel title={texts.label ?? ariaLabel} align="end">
            <Calendar className={styles.calendar}>
              <MonthView minDetail="decade" />
            </Calendar>
          </FloatingPanel>
        </DatePicker>
      )}
    </FieldFrame>
  )
}

/** Names the limit that a day misses: "Pick 18 May or later." */
function useLimitText(value: CalendarDate | null, min?: CalendarDate, max?: CalendarDate): string | undefined {
  const { translate } = useTranslations()
  const isEarly = value && min && value.compare(min) < 0
  const isLate = value && max && value.compare(max) > 0
  const limit = isEarly ? min : max
  const isOtherYear = limit?.year !== today(getLocalTimeZone()).year
  const writeDay = useDayFormat({ day: 'numeric', month: 'long', ...(isOtherYear && { year: 'numeric' }) })
  if (isEarly) return translate('Pick {{date}} or later.', { date: writeDay(min) })
  if (isLate) return translate('Pick {{date}} or earlier.', { date: writeDay(max) })
  return undefined
}

/** In little room the year goes, with what leads to it: "Sun, Jan 3, 2027", "3 de jan. de 2027". */
function LongDate({ text }: { text: string }) {
  const [year = ''] = /(,| del?)? \d{4}$/.exec(text) ?? []
  return (
    <>
      {text.slice(0, text.length - year.length)}
      <span className={styles.year}>{year}</span>
    </>
  )
}

/** In East Asia the year stands first, and is there only for days that are far away. */
function shorten(text: string, day: CalendarDate): string {
  const isNear = Math.abs(day.compare(today(getLocalTimeZone()))) < 180
  return isNear && /^\d{4}[年년]/.test(text) ? text.slice(5).trim() : text
}

function useDayFormat(options: Intl.DateTimeFormatOptions) {
  const formatter = useDateFormatter({ ...options, timeZone: 'UTC' })
  return (day: CalendarDate) => formatter.format(day.toDate('UTC'))
}
