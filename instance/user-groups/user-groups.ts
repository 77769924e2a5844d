import type { ServerUserGroup } from '~/data/users/user-group'
import { collection } from '../core/collection'
import type { Call } from '../core/service'
import { rolesOf } from '../people/roles'
import type { UserGroup } from './user-group'

export const userGroups = collection('userGroups', { show: showUserGroup, search: ['name', 'description'] })

export function showUserGroup(group: UserGroup, { data }: Pick<Call, 'data'>): ServerUserGroup & { id: string } {
  const { id, name, description = '', type, networkId, rights = [], updatedAt } = group
  return {
    id,
    guid: id,
    name,
    description,
    userGroupType: type,
    userCount: data.people.all().filter(({ groupIds }) => groupIds.includes(id)).length,
    networkId,
    networkName: data.locations.find(networkId)?.name,
    roles: rights.length > 0 ? rolesOf({ rights }) : [],
    isLibraryEnabled: false,
    updatedAt,
  }
}
