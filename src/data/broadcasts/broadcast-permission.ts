import type { PermissionTarget, SentPermissionTarget } from '~/data/users/permission-target'
import type { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { Stamps } from '~/platform/requests/stamps'

/** What some people, or groups of them, may do with broadcasts at a location and all below it. */
export interface BroadcastUserPermission extends Omit<ServerBroadcastUserPermission, 'permissions' | 'targets'> {
  /** Values of `BroadcastEnums.UserPermissionType`. */
  permissions: string[]
  targets: PermissionTarget[]
}

export interface ServerBroadcastUserPermission extends Stamps {
  id: string
  locationId: string
  locationName?: string
  permissions?: string[] | null
  targets?: SentPermissionTarget[] | null
}

export interface BroadcastPermissionChange {
  locationId?: string
  permissions?: string[]
  targets?: Pick<PermissionTarget, 'id' | 'type'>[]
}

export interface BroadcastSettings {
  /** What whoever publishes to channels may do with broadcasts. */
  publisherPermission: ValueOf<typeof BroadcastEnums.PublisherPermissions>
}
