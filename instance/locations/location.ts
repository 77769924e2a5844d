import type { ServerNetworkProperty } from '~/data/locations/network-properties'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { madeDaysAgo } from '../core/times'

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
  /** The language that people there speak, unless it's English. */
  defaultLanguageKey?: string
  configuration?: Record<string, unknown>
  /** What its administrators have settled. Its devices, and those of all locations below it, inherit it. */
  properties?: ServerNetworkProperty[]
  /** The channel that people operate by touch there. */
  interactiveChannelId?: string
}

/** A location of this name: a building, unless it's said to be something else. */
export const location = (details: Pick<Location, 'name'> & Partial<Location>): Location => ({
  id: idOf(`location ${details.name}`),
  type: 'Building',
  ...madeDaysAgo(900),
  ...details,
})
