import type { ServerRole } from './user-group'

/** Somebody who belongs to the organisation. */
export interface User extends UserDetails {
  _dtoType: 'userUser'
  /** Empty when the person doesn't show it to others. */
  email?: string
  jobTitle?: string
  /** Address of the person's picture. */
  avatar: string | null
  thumbnail: string | null
  roles: UserRole[]
  memberships: UserMembership[]
  customAttributes: UserAttribute[]
}

/** A user as the server sends it. */
export interface ServerUser extends UserDetails {
  /** The id again, as directories have it. */
  guid?: string
  /** Profiles also say whether the person shows it to others. */
  email?: string | ShownOrHidden | null
  jobTitle?: string | ShownOrHidden | null
  avatar?: { url: string } | null
  roles?: ServerRole[]
  memberships?: { groupId: string; groupName: string; groupType?: string | null; networkId?: string }[]
  customAttributes?: ServerUserAttribute[]
}

interface UserDetails {
  id: string
  /** The full name, as it was typed. */
  name: string
  firstName?: string
  lastName?: string
  /** What they sign in with. */
  userName?: string
  /** The name that the person chose for the profile. */
  displayName?: string
  biography?: string
  phoneNumber?: string
  department?: string
  manager?: { id: string; name?: string } | null
  status?: 'active' | 'pending' | 'suspended'
  /** Details of a "Passthrough" user come from elsewhere and can't be changed here. */
  userType?: 'User' | 'Passthrough'
  lastLogin?: string
  createdAt?: string
  updatedAt?: string
  homeNetworkId?: string
  homeNetworkName?: string
  /** Floor and zone inside the home location. */
  homeLocation?: { floorId?: string; floorName?: string; zoneId?: string; zoneName?: string } | null
  profileVisibility?: unknown
}

export interface ShownOrHidden {
  value: string
  isVisible: boolean
}

export interface UserRole {
  name: string
  /** The role's key; compare it without regard to case. */
  value: string
  /** Comes with a group or a higher location, so it can't be taken away here. */
  inherited?: boolean
  networkId?: string
  networkName?: string
}

export interface UserMembership {
  id: string
  name: string
  /** "System" for built-in groups, "Custom" for the organisation's own. */
  type: string
  networkId?: string
}

/** Something that this organisation keeps about its people, such as the languages they speak. */
export interface UserAttribute {
  id: string
  displayName: string
  /** The attribute's key. */
  propertyName: string
  inputType: string
  /** Forms have a field for the first one. */
  values: string[]
  icon?: string
  isEditable?: boolean
  isVisible?: boolean
}

/** As the server sends it: nobody may have said anything yet. */
export type ServerUserAttribute = Omit<UserAttribute, 'values'> & { values?: string[] | null }

/** What the people of a list can be filtered by: the values that occur among them. */
export interface UserFilters {
  homeLocations: UserFilterValue[]
  departments: UserFilterValue[]
}

interface UserFilterValue {
  value: string
  name: string
  /** How many people have it. */
  count: number
}

/** What people change about themselves. The server wants the first four every time. */
export interface OwnChanges {
  id: string
  firstName: string | undefined
  lastName: string | undefined
  homeNetworkId: string | undefined
  /** A picture that lies in a workspace. */
  avatar?: { url: string }
  isRemoveAvatar?: true
}

/** What the account lets its people do. */
export interface GeneralConfiguration {
  homeLocationConfig?: { canChangeHomeLocation?: boolean }
}
