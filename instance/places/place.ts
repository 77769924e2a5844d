import type { ReservationRule } from '~/data/reservations/reservation-rule'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    places: Place
  }
}

/** A room, or a desk, that people can book. */
export interface Place extends Stored {
  name: string
  type: 'Room' | 'Space'
  /** Such as "Desk": see `FloorplanEditorEnums.POIs`. */
  subType: string
  /** The building that it is in. */
  locationId: string
  floorId?: string
  capacity: number
  /** Markup. */
  description: string
  /** What people have to do before they come. */
  checkpoint?: ReservationRule
}
