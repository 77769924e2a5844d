import { type CalendarDate, type Time, toCalendarDate, toCalendarDateTime, toTime } from '@internationalized/date'
import { Globe } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useState } from 'react'
import { Icon } from '~/kit/icons/icon'
import { DateField } from '~/kit/pickers/date-field'
import { TimeField } from '~/kit/pickers/time-field'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import * as styles from './reservation-date-range-picker.css'
import {
  type ChosenRange,
  type RangeOptions,
  type ReservationRange,
  completeRange,
  firstEndOf,
  firstStartOf,
  isEndTaken,
  isStartTaken,
  moveEnd,
  moveStart,
  stepOf,
} from './reservation-range'
import { getTimezoneLabel } from './timezone-label'

interface Props {
  /** Observable, or replaced after each change: what is chosen is written into it. */
  model: ReservationRange
  options?: RangeOptions
  /** Gets each new model, and one whose times had to change, when it has both ends and begins late enough. */
  onLoad?: (model: ReservationRange) => void
  onChange?: (range: ChosenRange) => void
}

/** When a booking starts and ends. The end follows the start, so that the length stays. */
export const ReservationDateRangePicker = observer(function ReservationDateRangePicker({
  model,
  options = {},
  onLoad,
  onChange,
}: Props) {
  const range = completeRange(model, options)
  const { startDate, endDate } = range
  const [openedWith] = useState(startDate)
  const { dateOnly, minDate, disableStartDate, disableStartTime } = options
  const step = stepOf(options)

  // A new model, or a later `minDate`, may ask for other times than it holds.
  const isComplete = isSameRange(model, range)
  const load = useEffectEvent((loaded: ReservationRange, isComplete: boolean) => {
    if (!isComplete) change(loaded, range)
    onLoad?.(loaded)
  })
  useEffect(() => load(model, isComplete), [model, isComplete])

  const choose = (chosen: ChosenRange) => {
    change(model, chosen)
    onChange?.(chosen)
  }
  const startOn = (day: CalendarDate | null, time: Time | null) => {
    if (day && time) choose(moveStart(range, toCalendarDateTime(day, time), options))
  }
  const endOn = (day: CalendarDate | null, time: Time | null) => {
    if (day && time) choose(moveEnd(range, toCalendarDateTime(day, time)))
  }
  const [startDay, startTime] = [toCalendarDate(startDate), toTime(startDate)]
  const [endDay, endTime] = [toCalendarDate(endDate), toTime(endDate)]

  return (
    <div className={styles.picker}>
      <div className={dateOnly ? styles.days : styles.moments}>
        <DateField
          reportsOnLeave
          label={dateOnly ? t('COMMON.LABELS.FIRST_DAY', 'First day') : t('COMMON.LABELS.STARTS', 'Starts')}
          value={startDay}
          min={minDate ? toCalendarDate(minDate) : undefined}
          readOnly={disableStartDate}
          onChange={(day) => startOn(day, startTime)}
        />
        {!dateOnly && (
          <TimeField
            reportsOnLeave
            label={t('COMMON.LABELS.STARTS_AT', 'From')}
            value={startTime}
            min={firstStartOf(startDate, openedWith, options)}
            step={step}
            isTimeUnavailable={(time) => isStartTaken(toCalendarDateTime(startDay, time), options)}
            readOnly={disableStartTime}
            onChange={(time) => startOn(startDay, time)}
          />
        )}
        <DateField
          reportsOnLeave
          label={dateOnly ? t('COMMON.LABELS.LAST_DAY', 'Last day') : t('COMMON.LABELS.ENDS', 'Ends')}
          value={endDay}
          min={startDay}
          onChange={(day) => endOn(day, endTime)}
        />
        {!dateOnly && (
          <TimeField
            reportsOnLeave
            label={t('COMMON.LABELS.ENDS_AT', 'Until')}
            value={endTime}
            min={firstEndOf(range)}
            step={step}
            isTimeUnavailable={(time) => isEndTaken(toCalendarDateTime(endDay, time), options)}
            onChange={(time) => endOn(endDay, time)}
          />
        )}
      </div>
      <TimezoneLabel timeZone={model.timeZone} at={startDate} />
    </div>
  )
})

/** Whose clocks are meant. */
export function TimezoneLabel({ timeZone, at }: Parameters<typeof getTimezoneLabel>[0]) {
  const label = getTimezoneLabel({ timeZone, at })
  if (!label) return null
  return (
    <p className={styles.zone}>
      <Icon path={Globe} size={16} className={styles.globe} />
      <span>
        {label.fullLabel}
        {label.tooltip && <span className={styles.zoneHint}>{label.tooltip}</span>}
      </span>
    </p>
  )
}

const isSameRange = (model: ReservationRange, { startDate, endDate }: ChosenRange) =>
  model.startDate?.compare(startDate) === 0 && model.endDate?.compare(endDate) === 0
