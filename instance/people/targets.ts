import type { TargetCriterion } from '~/data/app-links/app-link'
import type { SentCriterion } from '~/data/targets/rule-search'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { everyId } from '../channels/channel'
import type { Data } from '../core/data'
import { groupIdsOf } from '../core/membership'
import type { Person } from '../core/person'
import { withLocationsAbove } from '../locations/location-tree'

/** Somebody, or how somebody would see things who belongs there. */
export interface Viewer {
  id?: string
  homeNetworkId?: string
  groupIds?: string[]
}

/** Whether something is for somebody: without criteria it's for everybody. */
export const isFor = (criteria: TargetCriterion[] = [], viewer: Viewer, data: Data): boolean =>
  criteria.length === 0 || isNamed(criteria, belongingsOf(viewer, data)) || isNamed(criteria, audiencesOf(viewer, data))

/** The ids of the audiences that somebody is part of. */
export function audiencesOf(viewer: Viewer, data: Data): string[] {
  const belongings = belongingsOf(viewer, data)
  return data.audiences
    .all()
    .filter(({ criteria }) => isNamed(criteria, belongings))
    .map(({ id }) => id)
}

/** The ids of the person, their groups, and their location with all above it. */
const belongingsOf = ({ id = '', groupIds = [], homeNetworkId }: Viewer, data: Data): string[] => [
  id,
  ...groupIdsOf({ id, groupIds }, data),
  ...withLocationsAbove(homeNetworkId, data),
]

const isNamed = (criteria: TargetCriterion[], ids: string[]) => criteria.some(({ value }) => ids.includes(value))

/** What targeting rules can ask for in somebody. */
export function traitsOfPerson(person: Person, { targetType, includeSubnetwork }: SentCriterion, data: Data): string[] {
  const { UserId, UserGroupId, AudienceId, NetworkId, UserAttribute } = BroadcastEnums.TargetType
  if (targetType === UserId) return [person.id]
  if (targetType === UserGroupId) return [...groupIdsOf(person, data), everyId]
  if (targetType === AudienceId) return audiencesOf(person, data)
  if (targetType === UserAttribute)
    return [person.department, person.jobTitle, ...Object.values(person.attributes).flat()]
  if (targetType !== NetworkId) return []
  return includeSubnetwork ? withLocationsAbove(person.homeNetworkId, data) : [person.homeNetworkId]
}
