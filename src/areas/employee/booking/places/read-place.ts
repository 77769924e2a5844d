import { toCalendarDate, toCalendarDateTime } from '@internationalized/date'
import { translateResourceStatus } from '~/data/reservations/labels'
import { generateAvailabilityMessage } from '~/data/reservations/place-schedule'
import type { ReservableResource } from '~/data/reservations/reservable-resource'
import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { toInstant } from '~/platform/time/time-zone-helper'
import { asPlace } from '../form/begin-booking'
import type { BookingTime } from '../time/booking-time'

/** What the opener knows of a place stands there at once. */
export const readOpened = (item: { id: string }): ReservableResource | undefined =>
  'name' in item && typeof item.name === 'string' ? asPlace({ ...item, name: item.name }) : undefined

/** A place at that time, and its whole day. */
export async function readWorkspace(resourceId: string, { startDate, endDate, ...time }: BookingTime) {
  const { getResourceSchedules, checkEventDateTimeAvailability, isSurfaceSensorInformationEnabled } =
    browseReservationUIService
  const { timeZone, isAllDay } = time
  const startAt = toInstant(startDate, timeZone)
  const morning = toInstant(toCalendarDateTime(toCalendarDate(startDate)), timeZone)
  const [{ resource, reservableStatus }, schedules] = await Promise.all([
    checkEventDateTimeAvailability({
      ...time,
      resourceId,
      startDate: startAt,
      endDate: toInstant(endDate, timeZone),
      includeHealthInfo: isSurfaceSensorInformationEnabled(),
    }),
    // The place can be booked without knowing its day.
    getResourceSchedules({ resourceId, startDate: morning, timeZone, isAllDay }).catch(() => undefined),
  ])
  const day = schedules && generateAvailabilityMessage(schedules.entries, startAt, timeZone)
  const isFree = reservableStatus === ReservationEnums.ResourceStatus.Available
  return {
    place: resource && asPlace(resource),
    entries: schedules?.entries,
    /** A rule may forbid what the day has room for. */
    statusLabel: day?.isAvailable === isFree ? day.statusLabel : translateResourceStatus(reservableStatus),
  }
}
