import { isGuid } from '~/platform/guids'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'
import { sessionService } from '~/platform/session/session-service'
import type { User } from './user'
import { userAdminService } from './user-admin-service'
import { canEditUser, getHighestUserRole } from './user-roles'
import { userService } from './user-service'

/** Which people a list is about. */
export interface UserPlace {
  /** A group, or "all", "pending", "suspended" or "requests". */
  groupId: string
  /** "all" for the current location and all below it. Any other has only those who are at home right there. */
  networkId: string
}

/** Somebody in a list, without the built-in groups. Somebody who asks to join has the id of the request. */
export interface ListedPerson extends Omit<User, 'status'> {
  status?: User['status'] | 'requested'
  /** What their highest role is called. */
  role: string
  readOnly?: boolean
  /** Was here in the last twenty minutes. */
  activeNow?: boolean
}

export const userListHelper = {
  getUsers: (criteria: Criteria, place: UserPlace): Task<ListPage<ListedPerson>> =>
    userService
      .getUsers(userListHelper.buildUserCriteria({ ...criteria, sortBy: sortOf(criteria, place) }, place))
      .map((page) => ({ ...page, items: page.items.map(listUser) })),

  /** Those whom nobody has answered yet. */
  getUserRequests: (criteria: Criteria, place: UserPlace): Task<ListPage<ListedPerson>> =>
    userAdminService
      .getUserRequests({
        ...userListHelper.buildUserCriteria({ ...criteria, sortBy: criteria.sortBy || '-createdAt' }, place),
        status: 'Pending',
      })
      .map((page) => ({ ...page, items: page.items.map(listRequest) })),

  /** Of all who want to join, in whatever group people are looking. */
  getTotalUserRequestCount: (networkId: string): Task<number> =>
    userListHelper.getUserRequests({ limit: 0 }, { groupId: 'requests', networkId }).map(({ size }) => size),

  getTotalUserCount: (place: UserPlace): Task<number> =>
    userService.getUsers(userListHelper.buildUserCriteria({ limit: 0 }, place)).map(({ size }) => size),

  /** Says in filters where the list is, beside those that it has. */
  buildUserCriteria(criteria: Criteria, { groupId, networkId }: UserPlace): Criteria {
    const group = groupId.toLowerCase()
    return criteriaHelper.withFilters(criteria, {
      ...(networkId === 'all'
        ? { networkids: sessionService.getUserSession().currentNetworkId, IncludeSubnetworksUsers: true }
        : { networkids: networkId }),
      ...(isGuid(group) && { usergroupids: group }),
      ...((group === 'pending' || group === 'suspended') && { statuses: group }),
    })
  },
}

/** Whoever hasn't been here yet has no last time. */
function sortOf({ sortBy }: Criteria, { groupId }: UserPlace): string {
  const order = sortBy || '-lastLogin'
  return groupId === 'pending' && order.includes('lastLogin') ? '-createdAt' : order
}

const listUser = (user: User): ListedPerson => ({
  ...user,
  role: getHighestUserRole(user.roles),
  memberships: withoutBuiltIn(user),
  readOnly: !canEditUser(user),
  activeNow: isActiveNow(user),
  ...(user.status === 'pending' && { thumbnail: null }),
})

const listRequest = (request: User): ListedPerson => ({
  ...request,
  name: request.firstName || request.lastName ? request.name : (request.email ?? request.name),
  status: 'requested',
  role: getHighestUserRole(request.roles),
  memberships: withoutBuiltIn(request),
})

const withoutBuiltIn = ({ memberships }: User) => memberships.filter(({ type }) => type.toLowerCase() !== 'system')

const isActiveNow = ({ status, lastLogin }: User) =>
  status === 'active' && Boolean(lastLogin) && Date.now() - Date.parse(lastLogin ?? '') < 20 * 60 * 1000
