import type { FloorPlan } from '../maps/layer'
import type { Stored } from '../core/table'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    floors: Floor
  }
}

/** A floor of a building. */
export interface Floor extends Stored {
  name: string
  number: number
  /** The building that it is in. */
  locationId: string
  description?: string
  /** Nobody may have drawn it yet. */
  plans?: FloorPlan[]
}

/** A floor of this name in a building. What isn't given is as with most. */
export const floor = (details: Pick<Floor, 'name' | 'locationId'> & Partial<Floor>): Floor => ({
  id: idOf(`floor ${details.name} of ${details.locationId}`),
  number: 1,
  ...madeDaysAgo(900),
  ...details,
})
