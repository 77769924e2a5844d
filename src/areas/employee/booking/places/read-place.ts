import { toCalendarDate, toCalendarDateTime } from '@internationalized/date'
import { agreesWith, generateAvailabilityMessage } from '~/data/reservations/availability/place-schedule'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { isPlaceClosed } from '~/data/reservations/places/closed-places'
import { translateResourceStatus } from '~/data/reservations/places/place-labels'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { toInstant } from '~/platform/time/time-zone-helper'
import { asPlace } from '~/parts/reservations/form/begin-booking'
import type { BookingTime } from '~/parts/reservations/form/time/booking-time'

const { ResourceStatus } = ReservationEnums

/** What the opener knows of a place stands there at once. */
export const readOpened = (item: { id: string }): ReservableResource | undefined =>
  'name' in item && typeof item.name === 'string' ? asPlace({ ...item, name: item.name }) : undefined

export const writeGone = () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.PLACE_GONE', 'This place isn’t there anymore.')

/** What heads a drawer. Behind a link there may be a place without a name, or none. */
export function nameDrawer(place: { name: string } | undefined, isGone: boolean, hasFailed: boolean): string {
  if (place) return place.name
  if (isGone) return writeGone()
  return hasFailed ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.PLACE_NOT_LOADED', 'This place didn’t load') : ''
}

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
      isReservable: 'true,false',
      includeHealthInfo: isSurfaceSensorInformationEnabled(),
    }),
    // The place can be booked without knowing its day.
    getResourceSchedules({ resourceId, startDate: morning, timeZone, isAllDay }).catch(() => undefined),
  ])
  // A kitchen has no hours, and neither has a desk that is closed.
  if (resource && (!resource.isReservable || isPlaceClosed(resource))) {
    return { place: asPlace(resource), statusLabel: translateResourceStatus(ResourceStatus.Inactive) }
  }
  const day = schedules && generateAvailabilityMessage(schedules.entries, startAt, timeZone)
  const isAvailable = reservableStatus === ResourceStatus.Available
  return {
    place: resource && asPlace(resource),
    entries: schedules?.entries,
    statusLabel:
      day && agreesWith(day, { isAvailable, isAllDay }) ? day.statusLabel : translateResourceStatus(reservableStatus),
  }
}
