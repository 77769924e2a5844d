import { isOfSameAccount } from '../core/accounts'
import type { Call } from '../core/service'
import { withLocationsAbove } from '../locations/location-tree'
import type { Feed } from './feed'

/** Belongs to it, or is invited. */
export const isMemberOrInvited = (personId: string, { id, memberIds }: Feed, { data }: Pick<Call, 'data'>): boolean =>
  memberIds.includes(personId) ||
  data.communityInvitations.all().some((one) => one.communityId === id && one.personId === personId)

/** Whom members can ask into a community: who works at its location, and isn't there yet. By name. */
export const peopleToInvite = (community: Feed, call: Pick<Call, 'data'>): string[] =>
  call.data.people
    .all()
    .filter(
      (person) =>
        person.status === 'active' &&
        isOfSameAccount(person, community) &&
        (!community.networkId || withLocationsAbove(person.homeNetworkId, call.data).includes(community.networkId)) &&
        !isMemberOrInvited(person.id, community, call),
    )
    .toSorted((one, two) => one.displayName.localeCompare(two.displayName))
    .map(({ id }) => id)
