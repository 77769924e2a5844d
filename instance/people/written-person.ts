/*
 * Turns what an editor sends about a person into changes to the stored record, and refuses with a
 * 400 or 403 what the caller may not do. writePerson gathers the plain fields, then the rights,
 * then the groups, and calls people.change last, so a Refusal thrown on the way comes before that
 * write. insistOnPerson stands apart: writePerson doesn't call it, so a caller that needs this
 * check makes it itself.
 */
import type { OwnChanges } from '~/data/users/user'
import type { WrittenAttribute, WrittenUser } from '~/data/users/written-user'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { groupIdsOf, isChosen } from '../core/membership'
import type { Person } from '../core/person'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { administers } from '../locations/location-tree'
import { findSentFile } from '../workspaces/workspace'
import { isOwner } from './owners'
import { insistOnRights, rightsFor } from './roles'

/** Refuses whoever doesn't look after somebody. Owners are changed by owners only. */
export function insistOnPerson(person: Person, { me, data }: Pick<Call, 'me' | 'data'>): void {
  if (!administers(me, person.homeNetworkId, data)) throw new Refusal(403, 'You don’t look after this location.')
  // Comes after the location check, so looking after an owner's location isn't enough: the
  // caller's own rights must hold '#'.
  if (isOwner(person, data) && !me.rights.includes('#')) throw new Refusal(403, 'Only an owner can change an owner.')
}

/** Takes over a whole person as an editor sends them: what isn't there is emptied. */
export function writePerson(person: Person, sent: Partial<WrittenUser>, call: Call): Person {
  // The manager is read here and not in ownFields, because people may not choose their own. A
  // missing id and the all-zero one both end as undefined.
  const changes = { ...ownFields(sent, call), managerId: isEmpty(sent.managerId) ? undefined : sent.managerId }
  // Only a move is checked. Sending the present location again asks nothing more of the caller.
  if (changes.homeNetworkId !== person.homeNetworkId) insistOnLocation(changes.homeNetworkId, call)
  // Roles and memberships are the exception to emptying: left out, they add no key to the change.
  // An empty list is truthy, so it does count as an answer.
  const rights = sent.roles && rightsFor(sent.roles, person.rights, call)
  const groupIds = sent.memberships?.map(({ groupId }) => groupId)
  const memberships = groupIds && changeGroups(person, { ...differenceOf(person, groupIds, call), call })
  return call.data.people.change(person.id, {
    ...changes,
    ...(rights && { rights }),
    ...(memberships && { groupIds: memberships }),
  })
}

/** What people may also change about themselves. */
export function ownFields(
  { homeLocation, customAttributes = [], homeNetworkId = '', profileVisibility, ...sent }: Partial<WrittenUser>,
  call: Call,
) {
  // An empty display name falls back to the names, which is why it uses || and not ??: “Ada” with
  // no last name gives “Ada”, as trim takes the space away. Any visibility but 'Hidden' is stored
  // as 'Visible'.
  return {
    firstName: sent.firstName ?? '',
    lastName: sent.lastName ?? '',
    displayName: sent.displayName || `${sent.firstName ?? ''} ${sent.lastName ?? ''}`.trim(),
    biography: sent.biography ?? '',
    phoneNumber: sent.phoneNumber ?? '',
    department: sent.department ?? '',
    jobTitle: sent.jobTitle ?? '',
    profileVisibility: profileVisibility === 'Hidden' ? ('Hidden' as const) : ('Visible' as const),
    homeNetworkId: call.data.locations.get(homeNetworkId).id,
    homeSpot: readSpot(homeLocation),
    attributes: readAttributes(customAttributes, call),
    ...readPicture(sent, call),
  }
}

/** Floor and zone, when there are any. */
export const readSpot = (spot: WrittenUser['homeLocation'] | null): Person['homeSpot'] =>
  isEmpty(spot?.floorId)
    ? undefined
    : { floorId: spot?.floorId, ...(!isEmpty(spot?.zoneId) && { zoneId: spot?.zoneId }) }

export function insistOnLocation(locationId: string, { me, data }: Pick<Call, 'me' | 'data'>): void {
  data.locations.get(locationId)
  if (!administers(me, locationId, data)) throw new Refusal(403, 'You don’t look after the new location.')
}

/** By key, as far as the organisation keeps them. */
export function readAttributes(sent: readonly WrittenAttribute[], { data }: Pick<Call, 'data'>): Person['attributes'] {
  // Built-in attributes are taken out first, so sending one by name is refused just like an
  // unknown one.
  const known = data.userAttributes.all().filter(({ isBuiltIn }) => !isBuiltIn)
  return Object.fromEntries(
    sent.map(({ propertyName, values }) => {
      const attribute = known.find((one) => one.propertyName.toLowerCase() === propertyName.toLowerCase())
      if (!attribute) throw new Refusal(400, `Nobody has an attribute “${propertyName}”.`)
      // The key is the organisation's spelling, not the sender's: “shoe size” lands under “Shoe
      // Size” if that is what is kept. Two entries that differ only in case meet in one key, and
      // the later one wins.
      return [attribute.propertyName, values]
    }),
  )
}

/**
 * Has three results: removing wins over a new picture and gives an explicit undefined, no avatar
 * gives no key at all so that the present picture isn't mentioned, and anything else must be a
 * file that was sent before.
 */
export function readPicture({ avatar, isRemoveAvatar }: Partial<OwnChanges>, { data }: Pick<Call, 'data'>) {
  if (isRemoveAvatar) return { picture: undefined }
  if (!avatar) return {}
  const file = findSentFile(avatar.url, data)
  // A file that isn't found gives undefined here, so it is refused with the same message as one of
  // another type.
  if (!file?.type.startsWith('image/')) throw new Refusal(400, { message: 'This isn’t a picture.' })
  return { picture: file }
}

/**
 * Both lists may name groups that change nothing. changeGroups sorts those out itself.
 */
interface GroupChange {
  add: readonly string[]
  remove: readonly string[]
  call: Pick<Call, 'me' | 'data'>
}

/** The groups that somebody is in from now on. Whoever changes that looks after the groups, and may do what they may. */
export function changeGroups(person: Person, { add, remove, call }: GroupChange): string[] {
  const { me, data } = call
  const present = groupIdsOf(person, data)
  // Only real changes are checked. Somebody can therefore be saved with a group that the caller
  // doesn't look after, as long as they were in it already.
  const changed = [...add.filter((id) => !present.includes(id)), ...remove.filter((id) => present.includes(id))]
  for (const id of changed) {
    const { name, type, networkId, rights = [] } = data.userGroups.get(id)
    if (type === 'System') throw new Refusal(400, `Nobody joins or leaves “${name}”.`)
    if (!administers(me, networkId, data)) throw new Refusal(403, `You don’t look after the group “${name}”.`)
    // Taking the id off the person's own list wouldn't undo what the group's rules choose, so this
    // is refused.
    if (remove.includes(id) && isChosen(person.id, id, data))
      throw new Refusal(400, `The rules of “${name}” choose ${person.displayName}.`)
    // Holds for leaving as well as for joining. A group without rights is checked against an empty
    // list.
    insistOnRights(rights, call)
  }
  // Starts from the person's own list and not from present, so a group known only through
  // groupIdsOf isn't written down as if somebody had been added by hand.
  return [...person.groupIds.filter((id) => !remove.includes(id)), ...add.filter((id) => !present.includes(id))]
}

/** Which of the organisation's own groups are new in a list, and which are missing. */
function differenceOf(person: Person, groupIds: readonly string[], { data }: Pick<Call, 'data'>) {
  // With Custom groups a and b present and b and c sent, c is added and a removed. Groups of other
  // types never count as missing here. If one is sent although the person is in it, it shows up
  // under add, and changeGroups drops it again.
  const present = groupIdsOf(person, data).filter((id) => data.userGroups.find(id)?.type === 'Custom')
  return {
    add: groupIds.filter((id) => !present.includes(id)),
    remove: present.filter((id) => !groupIds.includes(id)),
  }
}

/** Clients send an id of its own for nothing. */
const isEmpty = (id: string | undefined) => !id || id === RAZEnums.Guid.Empty
