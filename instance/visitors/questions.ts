import { fold } from '../core/fold'
import type { Data } from '../core/data'
import { withLocationsAbove } from '../locations/location-tree'
import { findResource } from '../places/resource'
import type { VisitorQuestion } from '~/data/visitors/visitor-settings'

/** As what somebody comes, and to which place. */
interface Occasion {
  visitorType?: string
  placeId?: string
}

/** Whether a question is for these visitors. One for some places is only asked by those who know where they go. */
export function isAskedOf(
  { visitorTypes = [], locations = [] }: Pick<VisitorQuestion, 'visitorTypes' | 'locations'>,
  { visitorType, placeId }: Occasion,
  data: Data,
): boolean {
  const isForType = !visitorType || visitorTypes.length === 0 || visitorTypes.map(fold).includes(fold(visitorType))
  if (!isForType || locations.length === 0) return isForType
  const here = placeId ? withLocationsAbove(findResource(placeId, data)?.locationId ?? placeId, data) : []
  return locations.some((location) => [placeId, ...here].includes(idOfLocation(location)))
}

/** Clients send records, or ids alone. */
export const idOfLocation = (location: unknown): string =>
  typeof location === 'string' ? location : String((location as { id?: string } | null)?.id ?? '')
