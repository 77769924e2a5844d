import type { Permission, ServerPermission } from './permission'
import { userMapper } from './user-mapper'

export const permissionMapper = {
  mapPermission: ({ user, ...sent }: ServerPermission): Permission => ({
    ...sent,
    name: sent.name ?? '',
    ...(user && { user: userMapper.mapUser(user) }),
  }),
}
