import type { PlacePermission, Resource } from './resource'

/**
 * Who may book ("accessControl") or look after ("management") a place, by the one that it is put into. Where that has people
 * of its own only, those above it don't count.
 */
export function inheritPeople(parent: Resource, permission: 'accessControl' | 'management'): PlacePermission[] {
  const isAccess = permission === 'accessControl'
  const own = (isAccess ? parent.accessControlPermissions : parent.managementPermissions) ?? []
  const above = (isAccess ? parent.inheritedAccessControlPermissions : parent.inheritedManagementPermissions) ?? []
  if (parent[`${permission}PermissionSetting`] === 'Explicit') return own
  return [...own, ...above.filter(({ targetId }) => !own.some((entry) => entry.targetId === targetId))]
}
