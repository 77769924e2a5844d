import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import { startOfSearch, type WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import type { FinderOptions } from '~/data/reservations/dialogs/drawer-options'
import { timeLabels } from '~/data/reservations/times/time-labels'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { daterange } from '~/platform/time/format'
import { toInstant } from '~/platform/time/time-zone-helper'
import { minutesBetween } from '~/parts/reservations/form/begin-booking'

const { Duration } = ReservationEnums
const { getDefaultWorkspaceFilters, getFilterCount, getImportantFilters } = reservationFiltersHelper

/** Everything that can be booked at the time of the booking. */
export function beginFilters(options: FinderOptions): WorkspaceFilters {
  const { startDate, endDate, timeZone, isAllDay, isOfficeHour, recurrence, excludeEventId, excludeReservationId } =
    options
  const usual = getDefaultWorkspaceFilters()
  const minutes = startDate && endDate ? minutesBetween(startDate, endDate) : usual.duration
  const duration = isAllDay ? Duration.AllDay : isOfficeHour ? Duration.OfficeHours : minutes
  return {
    ...usual,
    ...(startDate && { startDate, endDate, duration, timeZone }),
    ...(options.minCapacity && { minCapacity: options.minCapacity }),
    recurrence,
    excludeEventId,
    excludeReservationId,
  }
}

/** Those that people set on purpose. The building doesn’t count. */
export const countFilters = (filters: WorkspaceFilters, defaultFilters: WorkspaceFilters): number =>
  getFilterCount(getImportantFilters(filters), getImportantFilters(defaultFilters))

/** "Today at 2:00 PM - 3:00 PM", with the zone where it isn’t the device’s own, and how it repeats. */
export function writeWhen(filters: WorkspaceFilters): string {
  const { startDate, endDate, duration, recurrence } = filters
  const timeZone = filters.timeZone ?? undefined
  const start = startOfSearch(filters)
  const end = toInstant(endDate ?? startDate.add({ minutes: Number(duration) || 0 }), timeZone)
  const isForDays = duration === Duration.AllDay || duration === Duration.OfficeHours
  return [
    daterange(start, end, isForDays ? 'd' : undefined, timeZone),
    timeLabels.getTimeZoneLabel(timeZone),
    recurrence && `· ${browseReservationUIService.getRecurrenceLabel(recurrence)}`,
  ]
    .filter(Boolean)
    .join(' ')
}
