import {
  type CalendarDate,
  type CalendarDateTime,
  fromAbsolute,
  getLocalTimeZone,
  Time,
  toCalendarDate,
  toCalendarDateTime,
  toTime,
} from '@internationalized/date'
import { FieldFrame } from '~/kit/fields/field-frame'
import { DateField } from '~/kit/pickers/date-field'
import { TimeField } from '~/kit/pickers/time-field'
import { isRecord } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import * as styles from './card-inputs.css'
import { asText, type CardInputProps } from './card-input'
import { textsOf } from './card-texts'

/** A day and a time, as clocks here show them. Stored is the instant. */
export const ClmDatePicker = ({ inputValue, onChange, ...field }: CardInputProps) => (
  <FieldFrame {...textsOf(field)} isGroup>
    {(names) => (
      <div role="group" {...names}>
        <Moment value={asText(inputValue)} onChange={onChange} />
      </div>
    )}
  </FieldFrame>
)

/** Either end may be open. */
export function ClmDateRangePicker({ inputValue, onChange, ...field }: CardInputProps) {
  const { startDate, endDate } = isRecord(inputValue) ? inputValue : {}
  const range = { startDate: asText(startDate) || null, endDate: asText(endDate) || null }
  return (
    <FieldFrame {...textsOf(field)} isGroup>
      {(names) => (
        <div role="group" {...names} className={styles.range}>
          <Moment
            label={t('LIBRARY.CARDS.FROM', 'From')}
            value={range.startDate}
            onChange={(start) => onChange({ ...range, startDate: start })}
          />
          <Moment
            label={t('LIBRARY.CARDS.UNTIL', 'Until')}
            value={range.endDate}
            min={range.startDate}
            usualTime={endOfDay}
            onChange={(end) => onChange({ ...range, endDate: end })}
          />
        </div>
      )}
    </FieldFrame>
  )
}

const endOfDay = new Time(23, 59)

interface MomentProps {
  label?: string
  /** ISO 8601. */
  value: string | null
  min?: string | null
  /** What somebody means who only says the day. */
  usualTime?: Time
  onChange(value: string | null): void
}

function Moment({ label, value, min, usualTime = new Time(0), onChange }: MomentProps) {
  const moment = read(value)
  const first = read(min)
  const choose = (day: CalendarDate | null, time: Time) => onChange(day && write(toCalendarDateTime(day, time)))
  return (
    <div className={styles.moment}>
      <DateField
        label={label}
        aria-label={label ? undefined : t('LIBRARY.CARDS.DAY', 'Day')}
        clearable
        min={first && toCalendarDate(first)}
        value={moment ? toCalendarDate(moment) : null}
        onChange={(day) => choose(day, moment ? toTime(moment) : usualTime)}
      />
      <TimeField
        aria-label={label ? `${label}: ${t('LIBRARY.CARDS.TIME', 'Time')}` : t('LIBRARY.CARDS.TIME', 'Time')}
        disabled={!moment}
        value={moment ? toTime(moment) : null}
        onChange={(time) => moment && choose(toCalendarDate(moment), time ?? usualTime)}
      />
    </div>
  )
}

const zone = getLocalTimeZone

function read(value: string | null | undefined): CalendarDateTime | undefined {
  const time = Date.parse(value ?? '')
  return Number.isNaN(time) ? undefined : toCalendarDateTime(fromAbsolute(time, zone()))
}

const write = (moment: CalendarDateTime) => moment.toDate(zone()).toISOString()
