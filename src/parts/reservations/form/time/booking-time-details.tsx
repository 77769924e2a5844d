import { observer } from 'mobx-react-lite'
import { wideStack } from '~/kit/styles/arranging.css'
import { ReservationRecurrencePattern } from '~/parts/recurrence/reservation-recurrence-pattern'
import { TimeZoneField } from '~/parts/reservations/date-range/time-zone-field'
import type { BookingTimeProps } from './booking-time'
import { LastDay } from './reservation-date-picker'
import { timeChoices } from './time-choices'
import { useBookingTime } from './use-booking-time'

interface Props extends BookingTimeProps {
  /** Not where the last day stands above. */
  hasLastDay?: boolean
}

/** The rest about a booking's time: over how many days it goes, in which time zone, and whether it comes again. */
export const BookingTimeDetails = observer(function BookingTimeDetails({ hasLastDay = true, ...input }: Props) {
  const { model, options } = input
  const { dateOnly, allowRecurrence, recurrenceRule, event } = options
  const { time, choose } = useBookingTime(input)
  return (
    <div className={wideStack}>
      {hasLastDay && !dateOnly && !time.isAllDay && <LastDay {...input} />}
      <TimeZoneField
        value={time.timeZone}
        // What has begun has begun at that moment.
        disabled={options.disableStartDate}
        onChange={(zone) => choose(timeChoices.moveToZone(time, zone, options), 'timezone')}
      />
      {allowRecurrence && (
        <ReservationRecurrencePattern
          model={model.recurrence}
          startDate={time.startDate}
          timeZone={time.timeZone}
          options={{ recurrenceRule }}
          event={event}
          onChange={(recurrence) => choose({ ...time, recurrence }, 'recurrence')}
        />
      )}
    </div>
  )
})
