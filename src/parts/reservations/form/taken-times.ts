import { toCalendarDate, toCalendarDateTime } from '@internationalized/date'
import { availabilityClient } from '~/data/reservations/availability/availability-client'
import type { BusyTime } from '~/parts/reservations/date-range/reservation-range'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { allTasks, type Task } from '~/platform/requests/task'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import type { BookingTime } from './time/booking-time'

const { Unavailable } = ReservationEnums.ResourceStatus

/** When some of the places are taken on the days of a booking, but for the booking itself. The earliest time first. */
export function findTakenTimes(
  resourceIds: readonly string[],
  { startDate, endDate, timeZone, isAllDay }: BookingTime,
  excludeEventId?: string,
): Task<BusyTime[]> {
  const [firstDay, dayAfter] = [toCalendarDate(startDate), toCalendarDate(endDate).add({ days: 1 })]
  const filters = {
    startat: toInstant(toCalendarDateTime(firstDay), timeZone),
    endat: new Date(toInstant(toCalendarDateTime(dayAfter), timeZone).getTime() - 1),
    excludeeventid: excludeEventId,
    IsAllDayEvent: isAllDay || undefined,
  }
  const criteria = criteriaHelper.withFilters({ limit: 100 }, filters)
  return allTasks(resourceIds.map((id) => availabilityClient.getResourceSchedules(id, criteria))).map((days) =>
    days
      .flatMap(({ items }) => items)
      .filter(({ status, eventId }) => status === Unavailable && (!eventId || eventId !== excludeEventId))
      .map(({ startTime, endTime }) => ({
        startTime: toWallClock(startTime, timeZone),
        endTime: toWallClock(endTime, timeZone),
      }))
      .toSorted((one, other) => one.startTime.compare(other.startTime)),
  )
}
