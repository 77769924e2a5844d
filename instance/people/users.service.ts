import type { GeneralConfiguration, OwnChanges, ServerUser, UserFilters } from '~/data/users/user'
import { collection, type Rules } from '../core/collection'
import { idOf } from '../core/ids'
import { choose } from '../core/lists'
import { administers, withLocationsAbove } from '../locations/location-tree'
import { drawPicture, pictureOf } from '../core/pictures'
import { Refusal } from '../core/refusal'
import { defineService, type Call } from '../core/service'
import { pick } from '../core/table'
import { findSentFile } from '../workspaces/workspace'
import { rolesOf } from './roles'
import type { Person } from '../core/person'

const choice: Pick<Rules<Person, ServerUser>, 'search' | 'filters'> = {
  search: ['name', 'displayName', 'email', 'jobTitle', 'department'],
  filters: {
    ids: ({ id }, ids) => ids.includes(id),
    userIds: ({ id }, ids) => ids.includes(id),
    groupIds: ({ memberships = [] }, ids) => memberships.some(({ groupId }) => ids.includes(groupId)),
    userGroupIds: ({ memberships = [] }, ids) => memberships.some(({ groupId }) => ids.includes(groupId)),
    managerIds: ({ manager }, ids) => ids.includes(manager?.id ?? ''),
    roles: ({ roles = [] }, names) => roles.some(({ value = '' }) => names.includes(value)),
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
const profiles = collection('people', { ...choice, show: showProfile })

export const service = defineService({
  collections: { '/': users, '/profiles': profiles },
  operations: {
    'GET /me': (call) => showUser(call.me, call),
    'PATCH /me': (call) => showUser(changeMyself(call), call),
    'GET /configuration/general': (): GeneralConfiguration => ({ homeLocationConfig: { canChangeHomeLocation: true } }),
    'GET /cursor': (call) => users.cursorPage(call, 'nextPage'),
    'GET /favorites': (call) =>
      profiles.page(
        call,
        call.data.people.all().filter(({ id }) => call.me.favouriteIds.includes(id)),
      ),
    'GET /profiles/filters': (call) => {
      const everybody = call.data.people.all().map((somebody) => showProfile(somebody, call))
      return filtersFor(choose(everybody, call, choice))
    },
    'GET /profiles/:id/coverphoto': (call) => {
      const { homeNetworkId } = call.data.people.get(call.params.id)
      return pictureOf(call.data.locations.get(homeNetworkId), call, 'image-mid')
    },
  },
  // The page's own pictures come without a login.
  openOperations: { 'GET /:id/avatar': ({ params, data }) => drawPicture(params.id, data) },
})

/** People may change less about themselves than their administrators. */
function changeMyself({ data, me, body }: Call): Person {
  const { avatar, isRemoveAvatar, ...sent } = body<OwnChanges>()
  const changes: Partial<Person> = pick<Person>(sent, ['firstName', 'lastName', 'homeNetworkId'])
  if (changes.homeNetworkId) data.locations.get(changes.homeNetworkId)
  if (isRemoveAvatar) Object.assign(changes, { picture: undefined })
  if (avatar) {
    const file = findSentFile(avatar.url, data)
    if (!file?.type.startsWith('image/')) throw new Refusal(400, { message: 'This isn’t a picture.' })
    changes.picture = file
  }
  return { ...me, ...data.people.change(me.id, changes) }
}

const filtersFor = (people: ServerUser[]): UserFilters => ({
  homeLocations: countValues(people.map(({ homeNetworkId, homeNetworkName }) => [homeNetworkId, homeNetworkName])),
  departments: countValues(people.map(({ department }) => [department])),
})

function countValues(values: [value?: string, name?: string][]): UserFilters['departments'] {
  const found = new Map<string, UserFilters['departments'][number]>()
  for (const [value, name = value] of values) {
    if (value && name) found.set(value, { value, name, count: (found.get(value)?.count ?? 0) + 1 })
  }
  return [...found.values()].toSorted((one, other) => one.name.localeCompare(other.name))
}

function showUser(person: Person, call: Call): ServerUser {
  const { data } = call
  const manager = data.people.find(person.managerId)
  return {
    id: person.id,
    name: `${person.firstName} ${person.lastName}`,
    firstName: person.firstName,
    lastName: person.lastName,
    displayName: person.displayName,
    biography: person.biography,
    email: isShown(person, 'email', call) ? person.email : '',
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

function showProfile(person: Person, call: Call): ServerUser {
  const shown = (field: 'email' | 'jobTitle') =>
    isShown(person, field, call) ? { value: person[field], isVisible: true } : { value: '', isVisible: false }
  return { ...showUser(person, call), email: shown('email'), jobTitle: shown('jobTitle') }
}

/** What somebody hides is still there for themselves and for their administrators. */
const isShown = (person: Person, field: Person['hidden'][number], { me, data }: Call): boolean =>
  !person.hidden.includes(field) || me.id === person.id || administers(me, person.homeNetworkId, data)
