import type { TargetCriterion } from '~/data/app-links/app-link'
import type { Data } from '../core/data'
import { withLocationsAbove } from '../locations/location-tree'

/** Somebody, or how somebody would see things who belongs there. */
export interface Viewer {
  id?: string
  homeNetworkId?: string
  groupIds?: string[]
}

/** Whether something is for somebody: without criteria it's for everybody. */
export function isFor(criteria: TargetCriterion[] = [], viewer: Viewer, data: Data): boolean {
  const belongings: Record<TargetCriterion['targetType'], (string | undefined)[]> = {
    UserId: [viewer.id],
    UserGroupId: viewer.groupIds ?? [],
    NetworkId: withLocationsAbove(viewer.homeNetworkId, data),
    AudienceId: [],
  }
  return criteria.length === 0 || criteria.some(({ targetType, value }) => belongings[targetType].includes(value))
}
