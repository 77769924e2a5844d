import type { Stored } from '../core/table'
import { randomUUID } from 'node:crypto'
import { fromNow, madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    reservations: Reservation
  }
}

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
  /** Missing until somebody is there. */
  checkedInAt?: string
  /** A calendar elsewhere doesn't know about it yet. */
  isSynchronising?: boolean
}

/** Somebody has booked a place: for an hour from now, unless it's said when. */
export const reservation = (
  details: Pick<Reservation, 'resourceId' | 'attendeeIds'> & Partial<Reservation>,
): Reservation => ({
  id: randomUUID(),
  locationId: '',
  startAt: fromNow({}),
  endAt: fromNow({ minutes: 60 }),
  ...madeDaysAgo(3),
  ...details,
})
