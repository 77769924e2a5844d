import type { Data } from './data'

/** The ids of a location and of all above it, up to the top one. */
export function withLocationsAbove(locationId: string | undefined, data: Data): string[] {
  const location = data.locations.find(locationId)
  return location ? [location.id, ...withLocationsAbove(location.parentId, data)] : []
}
