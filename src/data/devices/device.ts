import type { DeviceConfig } from './device-configuration'
import type { DeviceStatus } from './device-status'

/** A display, or a player behind one. */
export interface Device extends ServerDevice {
  _dtoType: 'networkDevice'
  /** Whoever shows one device in full puts its configuration here. */
  config?: DeviceConfig | null
}

/** A device as the server sends it. */
export interface ServerDevice {
  id: string
  name: string
  /** Its platform, such as "android"; `translateDeviceType` says what people call it. */
  deviceType: string
  /** Some lists call it so. */
  type?: string
  status?: DeviceStatus
  /** Since when it has that status. */
  statusTimestamp?: string
  /** The location that it belongs to. */
  networkId: string
  networkName?: string
  /** See `RAZEnums.NetworkType`. */
  networkType?: string
  deviceGroupId?: string | null
  deviceGroupName?: string | null
  tags?: string[]
  /** People may look at it, and change nothing. */
  readOnly?: boolean
  updatedAt?: string
}

/** Devices that are published to together. Groups lie in each other. */
export interface DeviceGroup extends Partial<GroupDetails>, GroupName {
  _dtoType: 'networkDeviceGroup'
  /** As far as they were asked for. */
  deviceGroups: DeviceGroup[]
  devices: Device[]
}

export interface ServerDeviceGroup extends Partial<GroupDetails>, GroupName {
  /** Counts more than `networkId` and `networkName`. */
  network?: { id: string; name: string } | null
  deviceGroups?: (ServerDeviceGroup | Record<string, never>)[] | null
  devices?: (ServerDevice | Record<string, never>)[] | null
}

interface GroupName {
  id: string
  name: string
}

interface GroupDetails {
  accountId: string
  networkId: string
  networkName: string
  /** The empty id for a group at the top. */
  parentId: string
  /** Devices directly in it; of those, the ones with several published channels, and with one assigned channel. */
  deviceCount: number
  multiChannelDeviceCount: number
  singleChannelDeviceCount: number
  /** The same in all groups below. */
  subGroupDeviceCount: number
  subGroupMultiChannelDeviceCount: number
  subGroupSingleChannelDeviceCount: number
  updatedAt: string
}
