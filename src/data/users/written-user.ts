import type { User } from './user'

/** A role that somebody is given. The name is its key, such as "networkadmin". */
export interface WrittenRole {
  name: string
  /** Where it counts, for roles of a location. */
  networkId?: string
}

export interface WrittenAttribute {
  propertyName: string
  values: string[]
}

/** Somebody as they are saved. It stands for the whole person: what is left out is emptied. */
export interface WrittenUser extends Pick<
  User,
  | 'id'
  | 'firstName'
  | 'lastName'
  | 'displayName'
  | 'biography'
  | 'phoneNumber'
  | 'department'
  | 'jobTitle'
  | 'profileVisibility'
  | 'homeNetworkId'
> {
  /** The empty id where nothing is chosen. */
  homeLocation?: { floorId: string; zoneId: string }
  /** The empty id for nobody. */
  managerId: string
  /** Only those that are the person's own: what comes with a group stays there. */
  roles?: WrittenRole[]
  customAttributes: WrittenAttribute[]
  /** Only the organisation's own groups. Without the list, people stay where they are. */
  memberships?: { groupId: string; groupName: string; groupType: 'Custom' }[]
  /** A new picture, which lies in a workspace. The server refuses the address of the present one. */
  avatar?: { url: string }
  isRemoveAvatar?: true
}
