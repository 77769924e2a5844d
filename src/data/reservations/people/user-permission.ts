import type { PermissionTarget, SentPermissionTarget } from '~/data/users/permission-target'
import type { Stamps } from '~/platform/requests/stamps'

/** The right to care for other people's bookings in a location. */
export interface UserPermission extends UserPermissionDetails {
  _dtoType: 'reservationUserPermissions'
  permissions: string[]
  /** Who has it. Lists show the first one. */
  targets: PermissionTarget[]
}

export interface ServerUserPermission extends UserPermissionDetails {
  permissions?: string[]
  targets?: SentPermissionTarget[]
}

interface UserPermissionDetails extends Stamps {
  id: string
  locationId: string
  locationName?: string
  /** "Concierge" */
  role: string
}

/** What an administrator sends to give or change it. */
export type UserPermissionChange = Partial<Pick<ServerUserPermission, 'locationId' | 'role' | 'permissions'>> & {
  targets?: Pick<PermissionTarget, 'id' | 'type'>[]
}

/** A location for whose bookings the signed-in person cares. */
export interface ConciergeLocation {
  id: string
  parentId?: string
  name: string
  type?: string
  sourceObject?: unknown
}
