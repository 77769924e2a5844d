import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import { t } from '~/platform/texts/texts'
import { datetime, daterange, shortDay } from '~/platform/time/format'
import { type DateInput, toInstant } from '~/platform/time/time-zone-helper'
import type { BookingTime } from './booking-time'

/** As short as a button needs it: "10:00 AM - 11:00 AM", and of other days "tomorrow, 10:00 AM - 11:00 AM". */
export function writeBookingTime({ startDate, endDate, timeZone, isAllDay, isOfficeHour }: BookingTime): string {
  const start = toInstant(startDate, timeZone)
  const day = writeNearDay(start, timeZone) ?? shortDay(start, timeZone)
  if (isAllDay) return day
  const hours = isOfficeHour
    ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.OFFICE_HOURS', 'Office hours').toLowerCase()
    : daterange(start, toInstant(endDate, timeZone), 'LT', timeZone)
  const zone = browseReservationUIService.getTimeZoneLabel(timeZone)
  const isToday = day === writeNearDay(Date.now(), timeZone)
  return [isToday ? '' : `${day},`, hours, zone].filter(Boolean).join(' ')
}

/** "today" or "tomorrow", as they stand within a sentence; nothing for other days. */
export function writeNearDay(date: DateInput, timeZone: string): string | undefined {
  const name = datetime(date, 'd', timeZone)
  const isNear = [0, 1].some((days) => datetime(Date.now() + days * 86_400_000, 'd', timeZone) === name)
  return isNear ? name.toLowerCase() : undefined
}
