import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { Task } from '~/platform/requests/task'
import type { ReservationEvent } from './reservation'
import { eventClient } from './event-client'

const { NotConfirmed, Pending, Checkin, Active, Conflict } = ReservationEnums.EventStatus
const aWeek = 7 * 86_400_000

/** The next four bookings of the signed-in person within a week, the soonest first. */
export function getUpcomingReservations(): Task<ReservationEvent[]> {
  const now = Date.now()
  return eventClient
    .getMyEvents({
      limit: 4,
      sortBy: 'startAt',
      status: [NotConfirmed, Pending, Checkin, Active, Conflict].join(', '),
      filters: [
        { key: 'includesourceobject', value: 'true' },
        { key: 'startat', value: new Date(now) },
        { key: 'endat', value: new Date(now + aWeek) },
      ],
    })
    .map(({ items }) => items)
}
