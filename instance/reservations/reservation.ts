import type { Stored } from '../core/table'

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
