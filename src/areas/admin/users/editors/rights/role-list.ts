import type { User, UserRole } from '~/data/users/user'
import { getHighestRole, getUserRoleItems, mayGiveRole, type RoleItem } from '~/data/users/user-roles'
import type { UserGroup } from '~/data/users/user-group'
import { isEmpty } from '~/platform/guids'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'

/** A role as the editors keep it until it is saved. */
export type EditedRole = UserRole & { _isNew?: true }

/** A role as the editors show it. */
export interface ListedRole {
  key: number
  role: EditedRole
  readOnly: boolean
}

/** Those of somebody, or of a group. Nobody takes their own highest role away, or one of a place that they don't look after. */
export function listRoles({ id, roles }: User | UserGroup): ListedRole[] {
  const highest = id === permissionHelper.getCurrentUserId() ? getHighestRole(roles) : undefined
  const isElsewhere = ({ networkId }: UserRole) => !isEmpty(networkId) && !permissionHelper.isNetworkAdmin(networkId)
  return roles.map((role, key) => ({ key, role, readOnly: role === highest || isElsewhere(role) }))
}

/** Each of the direct ones once for each place. */
export function reportRoles(list: readonly ListedRole[]): EditedRole[] {
  const roles = list.map(({ role }) => role)
  const isSame = (one: UserRole, other: UserRole) =>
    !one.inherited && isRole(one, other.value.toLowerCase()) && (one.networkId ?? '') === (other.networkId ?? '')
  return roles.filter((role, index) => role.inherited || roles.findIndex((one) => isSame(one, role)) === index)
}

export const nameOfRole = (role: UserRole): string =>
  isRole(role, 'networkadmin') ? t('USERS.ROLES.LOCATION_ADMIN', 'Location Admin') : role.name

/** What can be added: nobody gives more than they have, and some roles nobody has twice. */
export const getRolesToAdd = (roles: readonly UserRole[]): RoleItem[] =>
  getUserRoleItems().filter(({ value }) => {
    if (value === 'viewer' || !mayGiveRole(value)) return false
    return !['accountowner', 'author'].includes(value) || !roles.some((role) => isRole(role, value))
  })

/** Whether it counts in one location. */
export const hasPlace = ({ value }: Pick<UserRole, 'value'>): boolean =>
  ['networkadmin', 'publisher'].includes(value.toLowerCase())

/** Whether each new role that counts somewhere says where. */
export const areRolesPlaced = (roles: readonly EditedRole[]): boolean =>
  roles.every((role) => !role._isNew || !hasPlace(role) || !isEmpty(role.networkId))

/** Where a new role counts at first: at home, or where one works, if one looks after it. */
export function findPlaceForRole(user?: User | UserGroup): Pick<UserRole, 'networkId' | 'networkName'> {
  const { currentNetworkId, currentNetworkName } = sessionService.getUserSession()
  const places = [
    user && 'homeNetworkId' in user ? { networkId: user.homeNetworkId, networkName: user.homeNetworkName } : {},
    user && 'networkId' in user ? { networkId: user.networkId, networkName: user.networkName } : {},
    {
      networkId: currentNetworkId === undefined ? undefined : String(currentNetworkId),
      networkName: currentNetworkName,
    },
  ]
  return places.find(({ networkId }) => !isEmpty(networkId) && permissionHelper.isNetworkAdmin(networkId)) ?? {}
}

/** What everybody is who has no other role. */
export const isPlain = (role: UserRole): boolean => isRole(role, 'viewer') || isRole(role, 'user')

const isRole = ({ value }: Pick<UserRole, 'value'>, key: string) => value.toLowerCase() === key
