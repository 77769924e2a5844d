import type { BookingOptions, PlaceDrawerOptions } from '~/data/reservations/dialogs/drawer-options'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { toInstant } from '~/platform/time/time-zone-helper'
import { chooseTime } from '~/parts/reservations/form/begin-booking'
import type { BookingTime } from '~/parts/reservations/form/time/booking-time'

/** The time for which a drawer shows a place: the opener's, or half an hour from the next one on. */
export const findTime = ({ filters, ...options }: PlaceDrawerOptions): BookingTime =>
  chooseTime({
    duration: 30,
    ...options,
    timeZone: options.timeZone ?? filters?.timeZone,
    isOfficeHour: options.isOfficeHour ?? options.duration === ReservationEnums.Duration.OfficeHours,
  })

/** The same time, for the drawer in which it is booked. Office hours end when the place closes. */
export const askForTime = (time: BookingTime): BookingOptions => {
  const { startDate, endDate, timeZone, duration, isAllDay, isOfficeHour } = time
  return { startDate, timeZone, duration, isAllDay, isOfficeHour, ...(!isOfficeHour && { endDate }) }
}

/** As searches name it. */
export const writeWindow = ({ startDate, endDate, timeZone, isAllDay, isOfficeHour }: BookingTime) => ({
  startAt: toInstant(startDate, timeZone).toISOString(),
  ...(!isOfficeHour && { endAt: toInstant(endDate, timeZone).toISOString() }),
  timezone: timeZone,
  ...(isAllDay && { isAllDayEvent: true }),
  ...(isOfficeHour && { isOfficeHourEvent: true }),
})
