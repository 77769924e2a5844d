import type { ResourceType } from '~/platform/enums/raz-enums'
import type { UserRole } from './user'
import type { WrittenRole } from './written-user'

/** People who are published to, and permitted, together. */
export interface UserGroup extends GroupDetails {
  _dtoType: 'userUserGroup'
  id: string
  resourceType: ResourceType
  roles: UserRole[]
  /** Null while its library keeps what is in it for good, or when it has none. */
  libraryConfiguration: LibraryConfiguration | null
}

/** Directories send only a `guid`. */
export interface ServerUserGroup extends GroupDetails {
  id?: string
  guid?: string
  roles?: ServerRole[] | null
  libraryConfiguration?: LibraryConfiguration | null
}

/** Some come without a value, which is then made of the name. */
export type ServerRole = Omit<UserRole, 'value'> & { value?: string }

interface GroupDetails {
  name: string
  description?: string
  userCount?: number
  networkId?: string
  networkName?: string
  /** "System" for built-in groups, "Custom" for the organisation's own. */
  userGroupType?: string
  isLibraryEnabled?: boolean
  /** Whoever single sign-on brings in joins it. */
  isDefaultJitUserGroup?: boolean
  createdAt?: string
  updatedAt?: string
}

/** A group as it is saved. */
export interface WrittenUserGroup {
  name: string
  description?: string
  networkId?: string
  /** Only the group's own, by their keys. */
  roles: WrittenRole[]
  isLibraryEnabled: boolean
  libraryConfiguration?: LibraryConfiguration
}

/** How long what lies in a group's library is kept. */
export interface LibraryConfiguration {
  isContentExpiryEnabled: boolean
  /** "Undefined" while it is off. */
  contentExpiryType: string
  /** In days; 0 while it is off. */
  contentExpiryDuration: number
}
