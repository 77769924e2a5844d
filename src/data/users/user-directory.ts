import type { ResourceType } from '~/platform/enums/raz-enums'
import type { ServerUser, User } from './user'
import type { ServerRole, ServerUserGroup, UserGroup } from './user-group'

/** An entry of the directory in which people and user groups stand side by side. */
export interface UserDirectoryItem extends EntryDetails {
  _dtoType: 'userUser' | 'userUserGroup'
  id: string
  resourceType: ResourceType
  updatedDate?: string
  /** Addresses of the picture. */
  avatar: string | null
  thumbnail: string | null
  /** Those that a person belongs to. */
  userGroups: { id: string; name: string }[]
  /** Their names. */
  roles: string[]
  /** The record itself, when it was asked for with "includesourceobject". */
  user?: User | null
  userGroup?: UserGroup | null
}

export interface ServerUserDirectoryItem extends EntryDetails {
  guid: string
  updateDate?: string
  avatar?: { url: string } | null
  memberOf?: { groupId: string; groupName: string }[] | null
  roles?: ServerRole[] | null
  user?: ServerUser | null
  userGroup?: ServerUserGroup | null
}

interface EntryDetails {
  name: string
  /** See `RAZEnums.UserDirectoryType`. An entry without one is a person. */
  type?: string
  email?: string
  /** The signed-in person's rights on it: "r", "rw" or "rwd". */
  permission?: string
  homeNetworkId?: string
  homeNetworkName?: string
}
