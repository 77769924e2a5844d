import type { Device, DeviceGroup, ServerDevice, ServerDeviceGroup } from '~/data/devices/device'
import type { Network, ServerNetwork } from '~/data/locations/network'
import type { ServerUser, User } from '~/data/users/user'
import type { ServerUserGroup, UserGroup } from '~/data/users/user-group'

/** Somebody, or something, that a channel or a channel group reaches. */
export interface PublishingTarget extends TargetDetails {
  /**
   * How it is reached: by the channel itself, only through channel groups, or because an administrator has assigned this
   * one channel to the device, which is then taken back there.
   */
  publishingType: 'direct-assigned' | 'cg-inherited' | 'admin-assigned'
  /** The channel and the channel groups through which it is reached. */
  publishingSources: ReachingSource[]
  /** The record itself, under its kind, when it was asked for with "includetargetobject". */
  device?: Device
  deviceGroup?: DeviceGroup
  user?: User
  userGroup?: UserGroup
  network?: Network
}

export interface ServerPublishingTarget extends TargetDetails {
  publishingSources?: ReachingSource[] | null
  device?: ServerDevice | null
  deviceGroup?: ServerDeviceGroup | null
  user?: ServerUser | null
  userGroup?: ServerUserGroup | null
  network?: ServerNetwork | null
}

interface TargetDetails {
  name: string
  /** Of the person, the device or whatever else it is. */
  targetId: string
  /** "Device", "DeviceGroup", "Network", "User", "UserGroup", "UserLocation" or "Audience". */
  targetType: string
  /** Of this entry, not of the target. */
  publishingId?: string
  /** "Single" for a device that shows one assigned channel. */
  publishMode?: string
  audience?: { userCount?: number } | null
  createDate?: string
  updateDate?: string
}

interface ReachingSource {
  channelId: string
  name: string
  /** "Channel", or else a channel group. */
  sourceType: string
  inherited?: boolean
  publishingRule?: number
  createDate?: string
  updateDate?: string
}
