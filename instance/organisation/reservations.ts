import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { harbourHouse } from './locations'
import { hannah, jonas, maya, people } from './people'
import { alder, birch } from './places'
import { fromNow, madeDaysAgo, onDay } from './times'

/** A place that somebody has booked for a stretch of time. */
export interface Reservation extends Stored {
  resourceId: string
  /** The building in which the place is. */
  locationId: string
  /** Whoever comes first has booked it. */
  attendeeIds: string[]
  startAt: string
  endAt: string
  /** Without one, it is called like the place. */
  title?: string
}

const guests = people.filter(({ status }) => status === 'active')
const days = Array.from({ length: 21 }, (_, index) => index - 7)

/**
 * Desks from last week to the week after next. Three of five people come in each day, also at weekends, so that
 * nobody who looks on a Sunday finds an empty house.
 */
const desks: Reservation[] = days.flatMap((day) =>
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

const meetings: Reservation[] = [
  meeting('Kitchen range review', birch, [jonas.id, maya.id], 45),
  meeting('Handles, round two', alder, [jonas.id], 24 * 60),
  meeting('Keys and gates', alder, [hannah.id, maya.id], 3 * 60),
]

export const reservations: Reservation[] = [...desks, ...meetings]

function meeting(title: string, resourceId: string, attendeeIds: string[], minutesFromNow: number): Reservation {
  return {
    id: idOf(`reservation ${title}`),
    title,
    resourceId,
    locationId: harbourHouse,
    attendeeIds,
    startAt: fromNow({ minutes: minutesFromNow }),
    endAt: fromNow({ minutes: minutesFromNow + 60 }),
    ...madeDaysAgo(3),
  }
}
