import type { TargetCriterion } from '~/data/app-links/app-link'
import type { SentCriterion } from '~/data/targets/rule-search'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { everyId } from '../channels/channel'
import { isOfSameAccount } from '../core/accounts'
import type { Data } from '../core/data'
import { groupIdsOf } from '../core/membership'
import type { Person } from '../core/person'
import { mayChangeFor, withLocationsAbove } from '../locations/location-tree'
import { reachedBy, toSent } from '../targets/rules'
import type { Audience } from './audience'

/** Somebody, or how somebody would see things who belongs there. */
export type Viewer = Partial<
  Pick<Person, 'id' | 'accountId' | 'homeNetworkId' | 'groupIds' | 'department' | 'jobTitle' | 'attributes'>
>

/** Whether something is for somebody: without criteria it's for everybody. */
export const isFor = (criteria: TargetCriterion[] = [], viewer: Viewer, data: Data): boolean =>
  criteria.length === 0 || isNamed(criteria, belongingsOf(viewer, data)) || isNamed(criteria, audiencesOf(viewer, data))

/** The same for anybody at a location or below it. */
export const isForSomebodyAt = (criteria: TargetCriterion[] = [], locationId: string, data: Data): boolean =>
  isFor(criteria, { homeNetworkId: locationId }, data) ||
  criteria.some(({ value }) => withLocationsAbove(value, data).includes(locationId))

/**
 * Whether somebody may change what is for these. People, groups and audiences can be anywhere, and what names nobody is for
 * everybody: both are for whoever looks after the whole organisation.
 */
export function mayChangeWhatIsFor(criteria: TargetCriterion[] = [], me: Person, data: Data): boolean {
  const arePlaces = criteria.length > 0 && criteria.every(({ targetType }) => targetType === 'NetworkId')
  const places = arePlaces ? criteria.map(({ value }) => value) : [topLocationOf(me, data)]
  return mayChangeFor(me, places, data)
}

const topLocationOf = (me: Person, data: Data) =>
  data.locations.all().find((location) => isOfSameAccount(location, me) && !location.parentId)?.id ?? ''

/** The ids of the audiences that somebody is part of. */
export const audiencesOf = (viewer: Viewer, data: Data): string[] =>
  data.audiences
    .all()
    .filter((audience) => isOfSameAccount(audience, viewer) && isPartOf(audience, viewer, data))
    .map(({ id }) => id)

/** Those at its location whom its rules reach. Without rules it's everybody there, and without either nobody. */
function isPartOf({ networkId, rules }: Audience, viewer: Viewer, data: Data): boolean {
  if (networkId && !withLocationsAbove(viewer.homeNetworkId, data).includes(networkId)) return false
  if (rules.length === 0) return Boolean(networkId)
  return reachedBy(toSent(rules), [viewer], (one, criterion) => traitsOfPerson(one, criterion, data)).length > 0
}

const groupsOf = ({ id = '', groupIds = [] }: Viewer, data: Data) => groupIdsOf({ id, groupIds }, data)

/** The ids of the person, their groups, and their location with all above it. */
const belongingsOf = (viewer: Viewer, data: Data): string[] => [
  viewer.id ?? '',
  ...groupsOf(viewer, data),
  ...withLocationsAbove(viewer.homeNetworkId, data),
]

const isNamed = (criteria: TargetCriterion[], ids: string[]) => criteria.some(({ value }) => ids.includes(value))

/** What targeting rules can ask for in somebody. */
export function traitsOfPerson(
  person: Viewer,
  { targetType, includeSubnetwork }: SentCriterion,
  data: Data,
): (string | undefined)[] {
  const { UserId, UserGroupId, AudienceId, NetworkId, UserAttribute } = BroadcastEnums.TargetType
  if (targetType === UserId) return [person.id]
  if (targetType === UserGroupId) return [...groupsOf(person, data), everyId]
  if (targetType === AudienceId) return audiencesOf(person, data)
  if (targetType === UserAttribute)
    return [person.department, person.jobTitle, ...Object.values(person.attributes ?? {}).flat()]
  if (targetType !== NetworkId) return []
  return includeSubnetwork ? withLocationsAbove(person.homeNetworkId, data) : [person.homeNetworkId]
}
