import type { UserGroupRule } from '~/data/users/user-attribute'
import type { LibraryConfiguration } from '~/data/users/user-group'
import type { Stored } from '../core/table'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    userGroups: UserGroup
  }
}

export interface UserGroup extends Stored {
  name: string
  /** Built-in groups are of the type "System". */
  type: 'System' | 'Custom'
  networkId: string
  description?: string
  /** What its members may do. */
  rights?: string[]
  /** People at its location or below it, whose attributes fit all of these, belong to the group. */
  rules?: UserGroupRule[]
  /** It has a library of its own, in which its members write. The library's id is the group's. */
  isLibraryEnabled?: boolean
  libraryConfiguration?: LibraryConfiguration | null
  /** Whoever single sign-on brings in joins it. */
  isDefaultJitUserGroup?: boolean
}

/** A group of this name. */
export const userGroup = (details: Pick<UserGroup, 'name'> & Partial<UserGroup>): UserGroup => ({
  id: idOf(`group ${details.name}`),
  type: 'Custom',
  networkId: '',
  ...madeDaysAgo(900),
  ...details,
})
