import {
  type CalendarDate,
  type CalendarDateTime,
  type Time,
  isSameDay,
  toCalendarDate,
  toCalendarDateTime,
  toTime,
} from '@internationalized/date'
import { observer } from 'mobx-react-lite'
import { officeHourLabels } from '~/data/reservations/times/office-hours'
import type { BookingDuration } from '~/data/reservations/times/booking-durations'
import type { FieldOption } from '~/kit/fields/field-option'
import { Select } from '~/kit/fields/select'
import { DateField } from '~/kit/pickers/date-field'
import { TimeField } from '~/kit/pickers/time-field'
import { isStartTaken, roundDown } from '~/parts/reservations/date-range/reservation-range'
import { t } from '~/platform/texts/texts'
import { durationInWords, shortDate } from '~/platform/time/format'
import { toInstant } from '~/platform/time/time-zone-helper'
import type { BookingTime, BookingTimeProps } from './booking-time'
import * as styles from './reservation-date-picker.css'
import { timeChoices } from './time-choices'
import { useBookingTime, useFittingTime } from './use-booking-time'
import { useCurrentMinute } from '~/kit/layout/use-current-minute'
import { ZoneNote } from './zone-note'

/** When a booking is: its day, start, end and length, in two rows. `BookingTimeDetails` has what few people need. */
export const ReservationDatePicker = observer(function ReservationDatePicker(input: BookingTimeProps) {
  const { options } = input
  const { time, choose } = useBookingTime(input)
  const { officeHourUnavailable, noteChoice } = useFittingTime(input, time)
  useCurrentMinute()

  const chooseTime = (chosen: BookingTime, wantsOfficeHours = timeChoices.isForOfficeHours(time)) => {
    noteChoice(wantsOfficeHours && !timeChoices.isForOfficeHours(chosen))
    choose(chosen, chosen.isAllDay === time.isAllDay ? undefined : 'allday')
  }
  const fields = {
    ...input,
    time,
    onStart: (start: CalendarDateTime) => chooseTime(timeChoices.startAt(time, start, options)),
  }
  const hasDaysOnly = options.dateOnly || time.isAllDay

  return (
    <div className={hasDaysOnly ? styles.days : styles.fields}>
      <StartDay {...fields} />
      {hasDaysOnly ? <LastDay {...input} /> : <StartTime {...fields} />}
      {!options.dateOnly && (
        <Length
          {...fields}
          onDurationChange={(duration) =>
            chooseTime(
              timeChoices.last(time, duration, options),
              timeChoices.isForOfficeHours({ duration, isOfficeHour: false }),
            )
          }
        />
      )}
      {!hasDaysOnly && (
        <EndTime {...fields} onEndTimeChange={(end) => chooseTime(timeChoices.endAt(time, end, options), false)} />
      )}
      {officeHourUnavailable && (
        <p role="status" className={`${styles.note} ${styles.wholeRow}`}>
          {t(
            'EMPLOYEEAPP.RESERVATIONS.LABELS.OFFICE_HOURS_UNAVAILABLE',
            'There are no office hours left at that time. Choose another day, or how long you stay.',
          )}
        </p>
      )}
      <ZoneNote
        time={time}
        options={options}
        matchTimezone={(zone) => choose(timeChoices.moveToZone(time, zone, options), 'timezone')}
      />
    </div>
  )
})

interface FieldProps extends BookingTimeProps {
  time: BookingTime
  onStart: (start: CalendarDateTime) => void
}

function StartDay({ time, options, onStart }: FieldProps) {
  const { startDate, isAllDay } = time
  const earliest = timeChoices.getEarliestStart(time, options)
  return (
    <DateField
      reportsOnLeave
      label={
        options.dateOnly || isAllDay ? t('COMMON.LABELS.FIRST_DAY', 'First day') : t('COMMON.LABELS.DATE_DAY', 'Day')
      }
      value={toCalendarDate(startDate)}
      min={earliest && toCalendarDate(earliest)}
      readOnly={options.disableStartDate}
      onChange={(day) => day && onStart(toCalendarDateTime(day, toTime(startDate)))}
    />
  )
}

function StartTime({ time, options, onStart }: FieldProps) {
  const { startDate } = time
  const at = (chosen: Time) => toCalendarDateTime(toCalendarDate(startDate), chosen)
  const earliest = timeChoices.getEarliestStart(time, options)
  return (
    <TimeField
      reportsOnLeave
      label={t('COMMON.LABELS.STARTS_AT', 'From')}
      value={toTime(startDate)}
      min={earliest && timeOn(startDate, roundDown(earliest, 30))}
      isTimeUnavailable={(chosen) => isStartTaken(at(chosen), options)}
      readOnly={options.disableStartDate}
      onChange={(chosen) => chosen && onStart(at(chosen))}
    />
  )
}

function EndTime({
  time,
  options,
  onEndTimeChange,
}: FieldProps & { onEndTimeChange: (end: CalendarDateTime) => void }) {
  const { startDate, endDate } = time
  const at = (chosen: Time) => toCalendarDateTime(toCalendarDate(endDate), chosen)
  const { earliest, latest } = timeChoices.getEndLimits(time, options)
  return (
    <TimeField
      reportsOnLeave
      label={t('COMMON.LABELS.ENDS_AT', 'Until')}
      helper={isSameDay(startDate, endDate) ? undefined : shortDate(toInstant(endDate))}
      value={toTime(endDate)}
      min={timeOn(endDate, earliest)}
      max={latest && timeOn(endDate, latest)}
      isTimeUnavailable={(chosen) => !timeChoices.canEnd(time, at(chosen), options)}
      onChange={(chosen) => chosen && onEndTimeChange(at(chosen))}
    />
  )
}

function Length({
  time,
  options,
  onDurationChange,
}: FieldProps & { onDurationChange: (duration: number | string) => void }) {
  const { duration } = time
  const durationItems = timeChoices.getDurations(time, options)
  return (
    <Select
      label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.HOW_LONG', 'For how long')}
      className={time.isAllDay ? styles.wholeRow : undefined}
      // A length that isn't on offer.
      placeholder={typeof duration === 'number' ? durationInWords(duration) : undefined}
      options={durationItems.map(writeOption)}
      value={durationItems.some(({ value }) => value === duration) ? String(duration) : null}
      onChange={(chosen) => {
        const item = durationItems.find(({ value }) => String(value) === chosen)
        if (item) onDurationChange(item.value)
      }}
    />
  )
}

/** Office hours are called so, with the times below: only the name has room in the field. */
function writeOption({ value, label, disabled, startTime, endTime, officeHour }: BookingDuration): FieldOption {
  const option = { value: String(value), label, disabled }
  if (!startTime || !endTime) return option
  const span = officeHourLabels.generateOfficeHourTimeSpan(startTime, endTime)
  return {
    ...option,
    label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.OFFICE_HOURS', 'Office hours'),
    hint: [officeHour?.building, span].filter(Boolean).join(' · '),
  }
}

/** The last day of a booking, which may be the first. */
export const LastDay = observer(function LastDay(input: BookingTimeProps) {
  const { options } = input
  const { time, choose } = useBookingTime(input)
  const { endDate } = time
  const { latest } = timeChoices.getEndLimits(time, options)
  const onEndDateChange = (day: CalendarDate) =>
    choose(timeChoices.endAt(time, toCalendarDateTime(day, toTime(endDate)), options))
  return (
    <DateField
      reportsOnLeave
      label={t('COMMON.LABELS.LAST_DAY', 'Last day')}
      value={toCalendarDate(endDate)}
      min={toCalendarDate(time.startDate)}
      max={latest && toCalendarDate(latest.subtract({ milliseconds: 1 }))}
      onChange={(day) => day && onEndDateChange(day)}
    />
  )
})

/** A limit counts only on its own day. */
const timeOn = (day: CalendarDateTime, limit: CalendarDateTime) => (isSameDay(day, limit) ? toTime(limit) : undefined)
