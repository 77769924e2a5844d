import { withoutNulls } from '~/platform/records'
import type { Permission, ServerPermission } from './permission'
import { userMapper } from './user-mapper'

export const permissionMapper = {
  mapPermission(sent: ServerPermission): Permission {
    const { user, ...permission } = withoutNulls(sent)
    return { ...permission, name: permission.name ?? '', ...(user && { user: userMapper.mapUser(user) }) }
  },
}
