import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    concierges: Concierge
  }
}

/** Somebody who looks after other people's bookings in a building. */
export interface Concierge extends Stored {
  personId: string
  locationId: string
}
