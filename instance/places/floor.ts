import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    floors: Floor
  }
}

/** A floor of a building. Its picture is its plan. */
export interface Floor extends Stored {
  name: string
  number: number
  /** The building that it is in. */
  locationId: string
}
