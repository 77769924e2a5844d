import { findShared } from '~/platform/lists'
import type { EditedPoi } from '../store/edited-floor'

/** Places that differ in how they came to their zone, or in the zone itself, have no answer in common. */
export function readSharedZone(places: readonly EditedPoi[]) {
  const assignment = findShared(places, ({ assignment }) => assignment?.zone ?? 'Auto')
  // What comes before the first with a zone says nothing.
  const withZone = places.slice(places.findIndex(({ zoneId }) => zoneId))
  const isSameZone = withZone.every(({ zoneId }) => zoneId === withZone[0]?.zoneId)
  return { assignment: assignment && isSameZone ? assignment : null, zoneId: withZone[0]?.zoneId }
}
