import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { writeNearDay } from '~/data/reservations/times/time-labels'
import { t } from '~/platform/texts/texts'
import { daterange, daysFromToday, shortDay } from '~/platform/time/format'
import { toInstant } from '~/platform/time/time-zone-helper'
import type { BookingTime } from './booking-time'

/** As short as a button needs it: "10:00 AM - 11:00 AM", and of other days "tomorrow, 10:00 AM - 11:00 AM". */
export function writeBookingTime({ startDate, endDate, timeZone, isAllDay, isOfficeHour }: BookingTime): string {
  const start = toInstant(startDate, timeZone)
  const day = writeNearDay(start, timeZone) ?? shortDay(start, timeZone)
  if (isAllDay) return day
  const hours = isOfficeHour
    ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.WITHIN_OFFICE_HOURS', 'office hours')
    : daterange(start, toInstant(endDate, timeZone), 'LT', timeZone)
  const zone = browseReservationUIService.getTimeZoneLabel(timeZone)
  const isToday = daysFromToday(start, timeZone) === 0
  return [isToday ? '' : `${day},`, hours, zone].filter(Boolean).join(' ')
}
