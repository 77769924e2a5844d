import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    locations: Location
  }
}

/** A place in the organisation's tree. Rights are given by location, and everything belongs to one. */
export interface Location extends Stored {
  name: string
  /** Missing for the top location. */
  parentId?: string
  type: 'Default' | 'Geo' | 'Campus' | 'Building'
  /** The colour of its picture, for the sign-in page. */
  tint?: string
}
