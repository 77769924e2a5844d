import { Time, parseTime } from '@internationalized/date'
import { ChevronDown } from 'lucide-react'
import { useRef, useState } from 'react'
import { useLocale } from 'react-aria/I18nProvider'
import { useDateFormatter } from 'react-aria/useDateFormatter'
import { DateInput, DateSegment, TimeField as AriaTimeField } from 'react-aria-components/TimeField'
import { ClearButton } from '~/kit/fields/clear-button'
import { boxButton } from '~/kit/fields/field.css'
import { FieldBox } from '~/kit/fields/field-box'
import { FieldFrame, type FieldTexts } from '~/kit/fields/field-frame'
import { panel } from '~/kit/fields/list-entry.css'
import { OptionList } from '~/kit/fields/option-list'
import { Icon } from '~/kit/icons/icon'
import { FloatingPanel } from '~/kit/overlays/floating-panel'
import { useTranslations } from '~/kit/translations'
import { hasZeros } from '~/platform/time/local-forms'
import * as styles from './date-field.css'
import { useSettledValue } from './use-settled-value'
import { useWrittenTime } from './use-written-time'

export interface TimeFieldProps extends FieldTexts {
  /** What a clock on the wall shows. With a day and a zone it becomes an instant: `toZoned(toCalendarDateTime(day, time), zone)`. */
  value: Time | null
  onChange: (value: Time | null) => void
  min?: Time
  max?: Time
  /** Minutes between the times in the list. Any minute can be typed. */
  step?: number
  /** Times that the list shows but doesn't let anybody choose. Who types one is told. */
  isTimeUnavailable?: (time: Time) => boolean
  /** For a field that others follow: what is typed counts when people leave it or press Enter. */
  reportsOnLeave?: boolean
  clearable?: boolean
  disabled?: boolean
  readOnly?: boolean
  className?: string
  id?: string
  'aria-label'?: string
}

/** A time of day, typed or picked. Like a `DateField`, it reports a typed time outside its limits and says so. */
export function TimeField({
  value: given,
  onChange,
  min,
  max,
  step = 30,
  isTimeUnavailable,
  reportsOnLeave = false,
  clearable = false,
  disabled = false,
  readOnly = false,
  className,
  id,
  'aria-label': ariaLabel,
  ...texts
}: TimeFieldProps) {
  const { translate } = useTranslations()
  const field = useRef<HTMLDivElement>(null)
  const opener = useRef<HTMLButtonElement>(null)
  const [isOpen, setIsOpen] = useState(false)
  const [isTyping, setIsTyping] = useState(false)
  const isPadded = hasZeros(useLocale().locale)
  const formatter = useDateFormatter({ hour: isPadded ? '2-digit' : 'numeric', minute: '2-digit', timeZone: 'UTC' })
  const write = (time: Time) => formatter.format(new Date(Date.UTC(2000, 0, 1, time.hour, time.minute)))
  const { shown: value, type, choose, settle } = useSettledValue(given, onChange, reportsOnLeave)
  const readKey = useWrittenTime(value, type)

  const isEarly = value && min && value.compare(min) < 0
  const isLate = value && max && value.compare(max) > 0
  const limit =
    (isEarly && translate('Pick {{time}} or later.', { time: write(min) })) ||
    (isLate && translate('Pick {{time}} or earlier.', { time: write(max) }))
  const isTaken = value !== null && isTimeUnavailable?.(value)
  const problem = limit || (isTaken && translate('This time can’t be chosen.'))
  const error = texts.error || (isTyping ? undefined : problem)

  return (
    <FieldFrame {...texts} error={error} id={id} isGroup disabled={disabled} className={className}>
      {(names) => (
        <FieldBox
          ref={field}
          disabled={disabled}
          isInvalid={Boolean(error)}
          onKeyDownCapture={(event) => {
            if (event.key === 'Enter') settle()
            else if (isTyping && !readOnly) readKey(event)
          }}
        >
          <AriaTimeField
            aria-label={ariaLabel}
            {...names}
            value={value}
            onChange={type}
            shouldForceLeadingZeros={isPadded}
            minValue={min}
            maxValue={max}
            isDisabled={disabled}
            isReadOnly={readOnly}
            isInvalid={Boolean(error)}
            validationBehavior="aria"
            onFocusChange={(hasFocus) => {
              setIsTyping(hasFocus)
              if (!hasFocus) settle()
            }}
            className={styles.frame}
          >
            <DateInput className={styles.input}>
              {(segment) => <DateSegment segment={segment} className={styles.segment} />}
            </DateInput>
          </AriaTimeField>
          {clearable && value && !disabled && !readOnly && (
            <ClearButton onClear={() => choose(null)} focusAfter={opener} />
          )}
          <button
            ref={opener}
            type="button"
            className={boxButton}
            aria-label={translate('Show times')}
            aria-haspopup="listbox"
            aria-expanded={isOpen}
            disabled={disabled || readOnly}
            onClick={() => setIsOpen(!isOpen)}
          >
            <Icon path={ChevronDown} />
          </button>
          <FloatingPanel
            isOpen={isOpen}
            onClose={() => setIsOpen(false)}
            triggerRef={field}
            title={texts.label ?? ariaLabel}
            matchTriggerWidth
            className={panel}
          >
            <OptionList
              autoFocus
              aria-label={translate('Times')}
              selectionMode="single"
              selectedKeys={value ? [value.toString()] : []}
              options={timesBetween(min, max, step).map((time) => ({
                value: time.toString(),
                label: write(time),
                disabled: isTimeUnavailable?.(time),
              }))}
              onSelectionChange={(keys) => {
                const [key] = keys
                if (typeof key === 'string') choose(parseTime(key))
                setIsOpen(false)
              }}
            />
          </FloatingPanel>
        </FieldBox>
      )}
    </FieldFrame>
  )
}

/** Every so many minutes since midnight. */
function timesBetween(min = new Time(0), max = new Time(23, 59), step: number): Time[] {
  const times = Array.from({ length: Math.ceil(minutesInDay / step) }, (_, index) => timeAt(index * step))
  return times.filter((time) => time.compare(min) >= 0 && time.compare(max) <= 0)
}

const minutesInDay = 24 * 60
const timeAt = (minutes: number) => new Time(Math.floor(minutes / 60), minutes % 60)
