import type { ServerUserDirectoryItem } from '~/data/users/user-directory'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isOfSameAccount } from '../core/accounts'
import { pageOf } from '../core/lists'
import type { Person } from '../core/person'
import type { Call } from '../core/service'
import { administers, withLocationsAbove } from '../locations/location-tree'
import type { UserGroup } from '../user-groups/user-group'
import { showUserGroup } from '../user-groups/user-groups'
import { isShown, roleFilters, showUser } from './users'

const { User, Group } = RAZEnums.UserDirectoryType

/** People and user groups side by side. */
export function peopleDirectoryPage(call: Call) {
  const { data, me } = call
  const entries = [
    ...data.people
      .all()
      .filter((person) => isOfSameAccount(person, me))
      .map((person) => showPerson(person, call)),
    ...data.userGroups
      .all()
      .filter((group) => isOfSameAccount(group, me))
      .map((group) => showGroup(group, call)),
  ]
  return pageOf(entries, call, {
    search: ['name', 'email'],
    filters: {
      // Some clients send the kind's number.
      type: ({ type }, kinds) => kinds.some((kind) => [type, type === User ? '1' : '2'].includes(kind)),
      ids: ({ guid }, ids) => ids.includes(guid),
      excludeUserIds: ({ guid }, ids) => !ids.includes(guid),
      ...roleFilters,
      requiresEmail: ({ email }) => Boolean(email),
      statuses: ({ guid }, statuses) => statuses.includes(data.people.find(guid)?.status ?? 'active'),
      minPermission: ({ permission = '' }, [wanted = '']) => permission.includes(wanted),
      networkIds: ({ homeNetworkId = '' }, ids, { query }) =>
        query.includesubnetworksusers === 'true'
          ? withLocationsAbove(homeNetworkId, data).some((id) => ids.includes(id))
          : ids.includes(homeNetworkId),
    },
  })
}

function showPerson(person: Person, call: Call): ServerUserDirectoryItem {
  const user = showUser(person, call)
  return {
    guid: person.id,
    type: User,
    name: user.name,
    email: isShown(person, 'email', call) ? person.email : '',
    updateDate: person.updatedAt,
    homeNetworkId: user.homeNetworkId,
    homeNetworkName: user.homeNetworkName,
    permission: permissionAt(person.homeNetworkId, call),
    avatar: user.avatar,
    memberOf: user.memberships,
    roles: user.roles,
    ...(call.query.includesourceobject === 'true' && { user }),
  }
}

function showGroup(group: UserGroup, call: Call): ServerUserDirectoryItem {
  const userGroup = showUserGroup(group, call)
  return {
    guid: group.id,
    type: Group,
    name: group.name,
    updateDate: group.updatedAt,
    homeNetworkId: userGroup.networkId,
    homeNetworkName: userGroup.networkName,
    // Nobody changes who is in a built-in one.
    permission: group.type === 'System' ? 'r' : permissionAt(group.networkId, call),
    ...(call.query.includesourceobject === 'true' && { userGroup }),
  }
}

const permissionAt = (locationId: string, { me, data }: Call) => (administers(me, locationId, data) ? 'rwd' : 'r')
