import type { TargetTag } from '~/data/targets/target'
import type { User, UserMembership } from '~/data/users/user'
import { permissionHelper } from '~/platform/permissions/permission-helper'

/** Each of the organisation's own groups once, however many of them are in it. Nobody leaves built-in ones. */
export function listGroups(users: readonly User[]): TargetTag[] {
  const all = users.flatMap(({ memberships = [] }) => memberships)
  const own = all.filter(({ type }) => type.toLowerCase() !== 'system')
  return [...new Map(own.map((group) => [group.id, toTag(group)])).values()]
}

const toTag = ({ id, name, networkId }: UserMembership): TargetTag => ({
  id,
  name,
  tagType: 'user-group',
  readOnly: !permissionHelper.isNetworkAdmin(networkId),
})
