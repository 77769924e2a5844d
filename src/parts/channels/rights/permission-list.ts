import { resourceTagType } from '~/data/publishing/labels'
import type { TargetTag } from '~/data/targets/target'
import type { Permission } from '~/data/users/permission'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { sort } from '~/platform/lists'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'

const { User, UserGroup } = RAZEnums.ResourceType
const { canDelete, canWrite } = permissionHelper

/** One list of people in a form: some of the permissions of a channel or a group. */
export interface Role {
  /** What somebody gets who is added to it. */
  action: string
  includes: (action: string) => boolean
  /** Several that are inherited stand together, so that they don't hide who was chosen here. */
  gathersInherited: boolean
}

export const roles = {
  publisher: { action: 'rwd', includes: canDelete, gathersInherited: true },
  editor: { action: 'rw', includes: (action) => canWrite(action) && !canDelete(action), gathersInherited: false },
  groupPublisher: { action: 'rwd', includes: () => true, gathersInherited: true },
} satisfies Record<string, Role>

/** What stands in a form as one tag. */
export interface Holder {
  id: string
  name: string
  permission: Permission
  /** More who inherit the same, behind the first of them. */
  others: Permission[]
}

/** At most so many that are inherited stand by themselves. */
const mostInherited = 5

/** Who has a role, by name. Somebody who has it twice stands there once: what is inherited can't be taken away here. */
export function findHolders(permissions: readonly Permission[], role: Role): Holder[] {
  const ofRole = permissions.filter(({ action }) => role.includes(action))
  const own = onePerHolder(ofRole.filter(({ readOnly }) => !readOnly))
  const inherited = onePerHolder(ofRole.filter(({ readOnly }) => readOnly))
  const [first, ...others] = inherited
  const holders =
    first && role.gathersInherited && inherited.length > mostInherited
      ? [...own, { ...first, id: 'inherited', others: others.map(({ permission }) => permission) }]
      : [...own.filter((holder) => !inherited.some((one) => isSame(one.permission, holder.permission))), ...inherited]
  sort(holders, 'name')
  return holders
}

function onePerHolder(permissions: readonly Permission[]): Holder[] {
  const holders = permissions
    .filter((permission, index) => permissions.findIndex((one) => isSame(one, permission)) === index)
    .map((permission) => ({
      id: `${permission.entitledToId}${permission.readOnly ? '_inherited' : ''}`,
      name: nameHolder(permission),
      permission,
      others: [],
    }))
  sort(holders, 'name')
  return holders
}

/** The list with what somebody has made of the tags of one role. Everything else in it stays as it is. */
export function changeHolders(
  permissions: readonly Permission[],
  role: Role,
  tags: readonly Pick<TargetTag, 'id' | 'name' | 'tagType'>[],
): Permission[] {
  const shown = findHolders(permissions, role)
  const removed = shown.filter(({ id }) => !tags.some((tag) => tag.id === id))
  const isRemoved = (one: Permission) =>
    !one.readOnly && role.includes(one.action) && removed.some(({ permission }) => isSame(permission, one))
  const added = tags
    .filter(({ id }) => !shown.some((holder) => holder.id === id))
    .map(({ id, name, tagType }) => ({
      entitledTo: tagType === 'user-group' ? UserGroup : User,
      entitledToId: id,
      name,
      action: role.action,
    }))
    .filter((one) => !shown.some(({ permission, others }) => others.length === 0 && isSame(permission, one)))
  return [...permissions.filter((one) => !isRemoved(one)), ...added]
}

/** Whom people add most. */
export function getCommonTags(): Pick<TargetTag, 'id' | 'name' | 'tagType'>[] {
  const { id = '', name = '' } = permissionHelper.getCurrentUser()
  return [
    { id: everybody, name: t('USERS.LABELS.ALL_USERS', 'All users'), tagType: 'user-group' },
    { id, name, tagType: 'user' },
  ]
}

const everybody = '-1'

/** Servers may know somebody by an older name than the session does. */
export const nameHolder = ({ entitledToId, name }: Permission): string =>
  getCommonTags().find(({ id }) => id === String(entitledToId))?.name ?? name

const isSame = (one: Permission, other: Permission) =>
  String(one.entitledToId) === String(other.entitledToId) &&
  resourceTagType(one.entitledTo) === resourceTagType(other.entitledTo)
