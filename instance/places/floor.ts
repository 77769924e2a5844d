import type { FloorPlan } from '../maps/layer'
import type { Stored } from '../core/table'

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
