import { ifFilled } from '~/platform/records'
import type { ServerUser, User } from './user'
import type { ServerUserGroup, UserGroup } from './user-group'
import { userMapper } from './user-mapper'

/** Somebody who has been given a right, or a group. */
export interface PermissionTarget {
  id: string
  /** "User" or "UserGroup". */
  type?: string
  /** Missing once they are gone, or where nobody asked for it. */
  sourceObject?: User | UserGroup
}

export interface SentPermissionTarget {
  id: string
  type?: string
  user?: ServerUser | null
  userGroup?: ServerUserGroup | null
}

export const mapPermissionTargets = (targets: readonly SentPermissionTarget[] | null | undefined): PermissionTarget[] =>
  (targets ?? []).map(({ id, type, user, userGroup }) => {
    const sourceObject = userMapper.mapUser(user) ?? ifFilled(userMapper.mapUserGroup)(userGroup)
    return { id, type, ...(sourceObject && { sourceObject }) }
  })
