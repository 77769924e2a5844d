import type { Data } from '../core/data'
import type { Person } from '../core/person'
import { hasRight } from '../core/rights'

/** The ids of a location and of all above it, up to the top one. */
export function withLocationsAbove(locationId: string | undefined, data: Data): string[] {
  const location = data.locations.find(locationId)
  return location ? [location.id, ...withLocationsAbove(location.parentId, data)] : []
}

/** Whether somebody administers this location, or one above it. */
export const administers = (person: Person, locationId: string, data: Data): boolean =>
  [locationId, ...withLocationsAbove(locationId, data)].some((id) => hasRight(person, `networks.${id}.#`))
