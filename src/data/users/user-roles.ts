import { permissionHelper } from '~/platform/permissions/permission-helper'
import { authorizationService } from '~/platform/session/authorization-service'
import { t } from '~/platform/texts/texts'
import type { UserRole } from './user'
import type { UserGroup } from './user-group'

export interface RoleItem {
  label: string
  name: string
  value: string
}

/** What people and groups can be, highest first. */
export const getUserRoleItems = (): RoleItem[] => [
  roleItem(t('USERS.ROLES.PORTAL_ADMIN', 'Portal Admin'), 'portaladmin'),
  roleItem(t('USERS.ROLES.ACCOUNT_ADMIN', 'Account Admin'), 'accountadmin'),
  roleItem(t('USERS.ROLES.ACCOUNT_OWNER', 'Account Owner'), 'accountowner'),
  roleItem(t('USERS.ROLES.LOCATION_ADMIN', 'Location Admin'), 'networkadmin'),
  roleItem(t('USERS.ROLES.PUBLISHER', 'Publisher'), 'publisher'),
  roleItem(t('USERS.ROLES.AUTHOR', 'Author'), 'author'),
  roleItem(t('USERS.ROLES.VIEWER', 'Viewer'), 'viewer'),
]

/** The same for people who ask to join: decisions about them take other keys, and know no viewers. */
export const getUserRoleItemsForUserRequests = (): RoleItem[] =>
  getUserRoleItems().flatMap((item) => {
    const value = requestKeys[item.value]
    return value ? [{ ...item, value }] : []
  })

const requestKeys: Readonly<Record<string, string>> = {
  portaladmin: 'PortalAdmin',
  accountadmin: 'AccountAdmin',
  accountowner: 'AccountOwner',
  networkadmin: 'NetworkAdmin',
  publisher: 'Publisher',
  author: 'Author',
}

/** Whether the signed-in person may give a role of this key, in either spelling: nobody gives more than they have. */
export function mayGiveRole(value: string): boolean {
  const key = value.toLowerCase()
  if (key === 'portaladmin') return permissionHelper.isPortalAdmin()
  if (key === 'accountadmin') return permissionHelper.isAccountsAdmin()
  return key !== 'accountowner' || permissionHelper.isAccountOwner()
}

/** The highest among somebody's own roles; of several of a kind the last one. Nothing for people who only look. */
export const getHighestRole = (roles: readonly UserRole[]): UserRole | undefined =>
  findHighest(roles.filter(({ inherited }) => !inherited))

/** What it is called, also when it comes with a group. */
export function getHighestUserRole(roles: readonly UserRole[]): string {
  const role = findHighest(roles)
  if (!role) return t('USERS.ROLES.VIEWER', 'Viewer')
  return isRole(role, 'networkadmin') ? t('USERS.ROLES.LOCATION_ADMIN', 'Location Admin') : role.name
}

/** Whether the signed-in person may change somebody, or a group, with these roles. */
export function canEditUser({ roles }: { roles: readonly UserRole[] }): boolean {
  if (permissionHelper.isPortalAdmin()) return true
  const has = (value: string) => roles.some((role) => isRole(role, value))
  if (has('portaladmin')) return false
  if (has('accountadmin')) return permissionHelper.isAccountsAdmin()
  return !has('accountowner') || permissionHelper.isAccountOwner()
}

/** Whether the signed-in person belongs to it. */
export const isMyUserGroup = ({ id }: Pick<UserGroup, 'id'>): boolean =>
  Boolean(authorizationService.getCurrentUser()?.memberships?.some((group) => group.Id === id))

const roleItem = (label: string, value: string): RoleItem => ({ label, name: label, value })

const isRole = ({ value }: UserRole, key: string) => value.toLowerCase() === key

function findHighest(roles: readonly UserRole[]): UserRole | undefined {
  for (const key of ['portaladmin', 'accountadmin', 'accountowner', 'networkadmin', 'publisher', 'author']) {
    const role = roles.findLast((one) => isRole(one, key))
    if (role) return role
  }
  return undefined
}
