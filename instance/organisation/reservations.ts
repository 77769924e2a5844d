import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { people } from './people'
import { madeDaysAgo, onDay } from './times'

/** A place that somebody has booked for a stretch of time. */
export interface Reservation extends Stored {
  resourceId: string
  /** The building in which the place is. */
  locationId: string
  attendeeIds: string[]
  startAt: string
  endAt: string
}

const guests = people.filter(({ status }) => status === 'active')
const days = Array.from({ length: 21 }, (_, index) => index - 7)

/**
 * Desks from last week to the week after next. Three of five people come in each day, also at weekends, so that
 * nobody who looks on a Sunday finds an empty house.
 */
export const reservations: Reservation[] = days.flatMap((day) =>
  guests
    .filter((_, index) => (index + day + 7) % 5 < 3)
    .map(({ id, homeNetworkId }) => ({
      id: idOf(`reservation ${day} ${id}`),
      resourceId: idOf(`desk of ${id}`),
      locationId: homeNetworkId,
      attendeeIds: [id],
      startAt: onDay(day, '08:30'),
      endAt: onDay(day, '17:00'),
      ...madeDaysAgo(14 - day),
    })),
)
