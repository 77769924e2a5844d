import { type CalendarDate, Time } from '@internationalized/date'
import type { ReactNode } from 'react'
import { useTranslations } from '~/kit/translations'
import { DateField, type DateFieldProps } from './date-field'
import * as styles from './range-fields.css'
import { TimeField, type TimeFieldProps } from './time-field'

interface Range<T> {
  start: T | null
  end: T | null
}

interface RangeProps<T> {
  value: Range<T>
  onChange: (value: Range<T>) => void
  startLabel?: ReactNode
  endLabel?: ReactNode
}

type Shared<Props> = Omit<Props, 'value' | 'onChange' | 'label' | 'id' | 'aria-label' | 'className'>

/**
 * A first and a last day. When the first passes the last, the last moves along.
 */
export function DateRangeField({
  value,
  onChange,
  startLabel,
  endLabel,
  ...field
}: RangeProps<CalendarDate> & Shared<DateFieldProps>) {
  const { translate } = useTranslations()
  const { start, end } = value
  const moveStart = (newStart: CalendarDate | null) => {
    const isPassed = newStart && end && newStart.compare(end) > 0
    onChange({ start: newStart, end: isPassed ? newStart : end })
  }
  return (
    <div className={styles.pair}>
      <DateField
        {...field}
        error={undefined}
        label={startLabel ?? translate('First day')}
        value={start}
        onChange={moveStart}
      />
      <DateField
        {...field}
        label={endLabel ?? translate('Last day')}
        min={start ?? field.min}
        value={end}
        onChange={(end) => onChange({ start, end })}
      />
    </div>
  )
}

/** Two times of the same day. When the first reaches the last, the last moves on by a `step`. */
export function TimeRangeField({
  value,
  onChange,
  startLabel,
  endLabel,
  step = 30,
  ...field
}: RangeProps<Time> & Shared<TimeFieldProps>) {
  const { translate } = useTranslations()
  const { start, end } = value
  const moveStart = (newStart: Time | null) => {
    const isReached = newStart && end && newStart.compare(end) >= 0
    onChange({ start: newStart, end: isReached ? laterOnTheDay(newStart, step) : end })
  }
  return (
    <div className={styles.pair}>
      <TimeField
        {...field}
        step={step}
        error={undefined}
        label={startLabel ?? translate('From')}
        value={start}
        onChange={moveStart}
      />
      <TimeField
        {...field}
        step={step}
        label={endLabel ?? translate('Until')}
        min={start ? laterOnTheDay(start, 1) : field.min}
        value={end}
        onChange={(end) => onChange({ start, end })}
      />
    </div>
  )
}

const lastMinute = new Time(23, 59)

/** `Time.add` would go on after midnight. */
function laterOnTheDay(time: Time, minutes: number): Time {
  const later = time.add({ minutes })
  return later.compare(time) > 0 ? later : lastMinute
}
