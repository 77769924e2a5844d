import type { ServerUser } from '~/data/users/user'
import { collection, type Rules } from '../core/collection'
import { idOf } from '../core/ids'
import type { Person } from '../core/person'
import { pictureOf } from '../core/pictures'
import type { Call } from '../core/service'
import { administers, withLocationsAbove } from '../locations/location-tree'
import { keyOfRole, rolesOf } from './roles'
import { deskOf } from '../places/place'

export const choice: Pick<Rules<Person, ServerUser>, 'search' | 'filters'> = {
  search: ['name', 'displayName', 'email', 'jobTitle', 'department'],
  filters: {
    ids: ({ id }, ids) => ids.includes(id),
    userIds: ({ id }, ids) => ids.includes(id),
    groupIds: ({ memberships = [] }, ids) => memberships.some(({ groupId }) => ids.includes(groupId)),
    userGroupIds: ({ memberships = [] }, ids) => memberships.some(({ groupId }) => ids.includes(groupId)),
    managerIds: ({ manager }, ids) => ids.includes(manager?.id ?? ''),
    roles: ({ roles = [] }, names) => roles.some(({ value = '' }) => names.map(keyOfRole).includes(value)),
    roleScopeNetworkIds: ({ roles = [] }, ids, { query, data }) =>
      roles
        .filter(({ value = '' }) => !query.roles || query.roles.split(',').map(keyOfRole).includes(value))
        .some(({ networkId = '' }) => ids.some((id) => withLocationsAbove(id, data).includes(networkId))),
    requiresEmail: ({ email }) => Boolean(email),
    homeLocationIds: ({ homeNetworkId = '' }, ids) => ids.includes(homeNetworkId),
    networkIds: ({ homeNetworkId = '' }, ids, { query, data }) =>
      query.includesubnetworksusers === 'true'
        ? withLocationsAbove(homeNetworkId, data).some((id) => ids.includes(id))
        : ids.includes(homeNetworkId),
    enrollmentDateRange({ createdAt = '' }, [range = '']) {
      const [start = '', end = ''] = range.split('/')
      return start <= createdAt && createdAt < end
    },
  },
}

export const users = collection('people', {
  ...choice,
  show: showUser,
  mayChange: ({ homeNetworkId }, { me, data }) => administers(me, homeNetworkId, data),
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
  faultsIn({ id, phoneNumber }, { data }): Record<string, string> {
    // People can sign in with it.
    const owner = data.people.all().find((other) => other.id !== id && phoneNumber && other.phoneNumber === phoneNumber)
    return owner ? { phoneNumber: `${owner.displayName} has this number.` } : {}
  },
})

/** The directory that everybody looks into. */
export const profiles = collection('people', { ...choice, show: showProfile })

export function showUser(person: Person, call: Call): ServerUser {
  const { data } = call
  const manager = data.people.find(person.managerId)
  return {
    id: person.id,
    guid: person.id,
    name: `${person.firstName} ${person.lastName}`,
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
    homeLocation: describeDesk(person, call),
    roles: rolesOf(person),
    memberships: data.userGroups
      .all()
      .filter(({ id }) => person.groupIds.includes(id))
      .map(({ id, name, type, networkId }) => ({ groupId: id, groupName: name, groupType: type, networkId })),
    customAttributes: [
      {
        id: idOf('attribute languages'),
        displayName: 'Languages',
        propertyName: 'languages',
        inputType: 'String',
        values: [person.languages.join(', ')],
        isEditable: true,
        isVisible: true,
      },
    ],
  }
}

/** Where in the building somebody usually sits. */
function describeDesk(person: Person, { data }: Call): ServerUser['homeLocation'] {
  const desk = data.places.find(deskOf(person.id))
  if (!desk || desk.locationId !== person.homeNetworkId) return null
  const zone = data.mapZones.find(desk.spots?.find(({ zoneId }) => zoneId)?.zoneId ?? undefined)
  const floor = data.floors.find(desk.floorId)
  return { floorId: floor?.id, floorName: floor?.name, zoneId: zone?.id, zoneName: zone?.name }
}

export function showProfile(person: Person, call: Call): ServerUser {
  const shown = (field: 'email' | 'jobTitle') =>
    isShown(person, field, call) ? { value: person[field], isVisible: true } : { value: '', isVisible: false }
  return { ...showUser(person, call), email: shown('email'), jobTitle: shown('jobTitle') }
}

/** Empty when somebody hides it. */
export const emailOf = (person: Person, call: Call): string => (isShown(person, 'email', call) ? person.email : '')

/** What somebody hides is still there for themselves and for their administrators. */
export const isShown = (person: Person, field: Person['hidden'][number], { me, data }: Call): boolean =>
  !person.hidden.includes(field) || me.id === person.id || administers(me, person.homeNetworkId, data)
