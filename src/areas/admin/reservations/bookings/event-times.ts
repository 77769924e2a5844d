import { getLocalTimeZone, today } from '@internationalized/date'
import { findEventDays } from '~/data/reservations/bookings/event-days'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { reservationsUIService } from '~/data/reservations/reservations-ui-service'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { daterange, daterangeGroup, datetime } from '~/platform/time/format'

type TimedEvent = Pick<ReservationEvent, 'startAt' | 'endAt' | 'isAllDay' | 'startTimeZone' | 'recurrence' | 'resource'>

interface DateTimeLabel {
  time: string
  date: string
  /** "DAY 2/3", as long as one over several days is under way. */
  multiDayProgress?: string
}

/** When a reservation is, in two lines. */
export function getDateTimeLabel(event: TimedEvent): DateTimeLabel {
  const { first, last } = findEventDays(event)
  const [start, end] = [first, last].map((day) => day.toDate(getLocalTimeZone())) as [Date, Date]
  const label = writeOneDay(event, start, end)
  if (first.compare(last) === 0) return label

  const range = daterangeGroup(start, end)
  const [day, days] = [today(getLocalTimeZone()), last].map((one) => one.compare(first) + 1) as [number, number]
  return {
    // Of a series, the second line says how it repeats.
    ...(event.recurrence ? { ...label, time: range } : { ...label, date: range }),
    ...(day >= 1 &&
      day <= days && { multiDayProgress: t('RESERVATIONS.LIST.DAY_OF', 'DAY {{day}}/{{days}}', { day, days }) }),
  }
}

function writeOneDay({ startAt, endAt, isAllDay, resource }: TimedEvent, start: Date, end: Date): DateTimeLabel {
  if (resource?.type === ReservationEnums.ResourceType.Building) {
    const { passLabel, dateLabel } = reservationsUIService.getBuildingPassDurationLabel(start, end)
    return { time: passLabel, date: dateLabel }
  }
  return {
    time: isAllDay ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.ALL_DAY', 'All day') : daterange(startAt, endAt, 'LT'),
    date: datetime(start, 'MMMM D, YYYY'),
  }
}
