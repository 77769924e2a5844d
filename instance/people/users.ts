/*
 * Turns the records of people into what the client is sent, and sets up two collections on them:
 * `users` for administration and `profiles` for the directory. Both share the search and filters
 * in `choice`, which work on the shown form, so a change to `showUser` can change what they find.
 * What is shown depends on the caller too, since `isShown` decides about e-mail address and job
 * title. `showProfile` builds on `showUser` and differs only in those two fields.
 */
import type { ServerUser } from '~/data/users/user'
import type { ServerRole } from '~/data/users/user-group'
import { collection, type Rules } from '../core/collection'
import type { Data } from '../core/data'
import { groupIdsOf } from '../core/membership'
import type { Person } from '../core/person'
import { pictureOf } from '../core/pictures'
import type { Call } from '../core/service'
import { administers, withLocationsAbove } from '../locations/location-tree'
import { isOwner } from './owners'
import { ownAttributes } from '../user-groups/user-attribute'
import { keyOfRole, rolesOf } from './roles'
import { deskOf } from '../places/place'

interface WithRoles {
  roles?: ServerRole[] | null
}

/** Whoever has a role at a location has it in all below it. */
export const roleFilters = {
  // The names asked for go through `keyOfRole`, since a role's `value` is already in that form.
  roles: ({ roles }: WithRoles, names: string[]) =>
    (roles ?? []).some(({ value = '' }) => names.map(keyOfRole).includes(value)),
  // Role and location have to be met by the same role. Somebody who publishes at A and administers
  // B isn't found when publishers at B are asked for. The search goes upwards from the location
  // asked for, so a role at its parent counts.
  roleScopeNetworkIds: ({ roles }: WithRoles, ids: string[], { query, data }: Call) =>
    (roles ?? [])
      .filter(({ value = '' }) => !query.roles || query.roles.split(',').map(keyOfRole).includes(value))
      .some(({ networkId = '' }) => ids.some((id) => withLocationsAbove(id, data).includes(networkId))),
}

export const choice: Pick<Rules<Person, ServerUser>, 'search' | 'filters'> = {
  search: ['name', 'displayName', 'email', 'jobTitle', 'department'],
  filters: {
    ids: ({ id }, ids) => ids.includes(id),
    userIds: ({ id }, ids) => ids.includes(id),
    // Memberships as shown include groups whose rules choose the person, so those are found too.
    groupIds: ({ memberships = [] }, ids) => memberships.some(({ groupId }) => ids.includes(groupId)),
    userGroupIds: ({ memberships = [] }, ids) => memberships.some(({ groupId }) => ids.includes(groupId)),
    managerIds: ({ manager }, ids) => ids.includes(manager?.id ?? ''),
    ...roleFilters,
    requiresEmail: ({ email }) => Boolean(email),
    homeLocationIds: ({ homeNetworkId = '' }, ids) => ids.includes(homeNetworkId),
    // With the flag, asking for a city also finds people whose home is a building below it.
    // Without it, only those directly at the city.
    networkIds: ({ homeNetworkId = '' }, ids, { query, data }) =>
      query.includesubnetworksusers === 'true'
        ? withLocationsAbove(homeNetworkId, data).some((id) => ids.includes(id))
        : ids.includes(homeNetworkId),
    // Takes "start/end" and compares as text, with the start inside and the end outside. Without a
    // slash the end is empty, and nobody comes before that.
    enrollmentDateRange({ createdAt = '' }, [range = '']) {
      const [start = '', end = ''] = range.split('/')
      return start <= createdAt && createdAt < end
    },
  },
}

export const users = collection('people', {
  ...choice,
  show: showUser,
  // Administering the home location isn't enough for an owner: only somebody with "#" may change
  // one.
  mayChange: (person, { me, data }) =>
    administers(me, person.homeNetworkId, data) && (me.rights.includes('#') || !isOwner(person, data)),
  settable: [
    'firstName',
    'lastName',
    'displayName',
    'biography',
    'email',
    'phoneNumber',
    'department',
    'jobTitle',
    'managerId',
    'homeNetworkId',
  ],
  // A number may belong to one person only. Their own record is passed over, and an empty number
  // clashes with nobody, so many can be without one.
  faultsIn({ id, phoneNumber }, { data }): Record<string, string> {
    // People can sign in with it.
    const owner = data.people.all().find((other) => other.id !== id && phoneNumber && other.phoneNumber === phoneNumber)
    return owner ? { phoneNumber: `${owner.displayName} has this number.` } : {}
  },
})

/** The directory that everybody looks into. */
export const profiles = collection('people', {
  ...choice,
  show: showProfile,
  // Without a visibility set, a person counts as visible.
  maySee: ({ id, profileVisibility, homeNetworkId }, { me, data }) =>
    profileVisibility !== 'Hidden' || id === me.id || administers(me, homeNetworkId, data),
})

/**
 * The answer is made for this caller and shouldn't be reused for another. A manager who isn't
 * found becomes null, and an attribute that the person has no values for gets an empty list.
 */
export function showUser(person: Person, call: Call): ServerUser {
  const { data } = call
  const manager = data.people.find(person.managerId)
  return {
    id: person.id,
    guid: person.id,
    // Who was invited says so on the first day.
    name: `${person.firstName} ${person.lastName}`.trim() || person.displayName,
    firstName: person.firstName,
    lastName: person.lastName,
    displayName: person.displayName,
    biography: person.biography,
    email: emailOf(person, call),
    jobTitle: isShown(person, 'jobTitle', call) ? person.jobTitle : '',
    phoneNumber: person.phoneNumber,
    department: person.department,
    manager: manager ? { id: manager.id, name: manager.displayName } : null,
    status: person.status,
    userType: 'User',
    avatar: pictureOf(person, call),
    lastLogin: person.lastLogin,
    createdAt: person.createdAt,
    updatedAt: person.updatedAt,
    homeNetworkId: person.homeNetworkId,
    homeNetworkName: data.locations.find(person.homeNetworkId)?.name,
    homeLocation: describeSpot(person, call),
    profileVisibility: person.profileVisibility ?? 'Visible',
    roles: showRoles(person, data),
    memberships: groupsOf(person, data).map(({ id, name, type, networkId }) => ({
      groupId: id,
      groupName: name,
      groupType: type,
      networkId,
    })),
    customAttributes: ownAttributes(data).map(({ id, displayName, propertyName, inputType, icon, isVisible }) => ({
      id,
      displayName,
      propertyName,
      inputType,
      icon,
      values: person.attributes[propertyName] ?? [],
      isEditable: true,
      isVisible,
    })),
  }
}

/**
 * Ids without a group in the table are left out.
 */
const groupsOf = (person: Person, data: Data) =>
  groupIdsOf(person, data).flatMap((id) => data.userGroups.find(id) ?? [])

/** Those of their own, and what comes with their groups. */
function showRoles(person: Person, data: Data): ServerRole[] {
  // Groups without rights are skipped, because `rolesOf` makes a "User" role out of an empty list.
  const inherited = groupsOf(person, data).flatMap(({ rights = [] }) => (rights.length > 0 ? rolesOf({ rights }) : []))
  // Somebody without rights is a "User" only if no group brings a role. With a publishers' group,
  // they are shown as an inherited publisher and nothing else.
  const own = person.rights.length > 0 || inherited.length === 0 ? rolesOf(person) : []
  return [...own, ...inherited.map((role) => ({ ...role, inherited: true }))].map((role) => ({
    ...role,
    ...(role.networkId && { networkName: data.locations.find(role.networkId)?.name }),
  }))
}

/** Where in the building somebody usually sits. */
function describeSpot({ id, homeSpot, homeNetworkId }: Person, { data }: Call): ServerUser['homeLocation'] {
  const desk = data.places.find(deskOf(id))
  // A spot that somebody chose comes before their desk, and a desk counts only while it's in their
  // home location. After a move elsewhere, the old desk gives null.
  const isAtDesk = !homeSpot && desk?.locationId === homeNetworkId
  if (!homeSpot && !isAtDesk) return null
  // For a desk it's the first of its spots that has a zone.
  const zone = data.mapZones.find(
    isAtDesk ? (desk?.spots?.find(({ zoneId }) => zoneId)?.zoneId ?? undefined) : homeSpot?.zoneId,
  )
  const floor = data.floors.find(isAtDesk ? desk?.floorId : homeSpot?.floorId)
  return { floorId: floor?.id, floorName: floor?.name, zoneId: zone?.id, zoneName: zone?.name }
}

export function showProfile(person: Person, call: Call): ServerUser {
  // The flag tells a hidden field from an empty one: a job title that was never filled in is empty
  // but visible.
  const shown = (field: 'email' | 'jobTitle') =>
    isShown(person, field, call) ? { value: person[field], isVisible: true } : { value: '', isVisible: false }
  // The two fields must come after the spread, to replace the plain strings from `showUser`.
  return { ...showUser(person, call), email: shown('email'), jobTitle: shown('jobTitle') }
}

/** Empty when somebody hides it. */
export const emailOf = (person: Person, call: Call): string => (isShown(person, 'email', call) ? person.email : '')

/** What somebody hides is still there for themselves and for their administrators. */
export const isShown = (person: Person, field: Person['hidden'][number], { me, data }: Call): boolean =>
  !person.hidden.includes(field) || me.id === person.id || administers(me, person.homeNetworkId, data)
