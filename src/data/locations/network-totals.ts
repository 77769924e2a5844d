import type { ServerStatusCounts, StatusCounts } from '~/data/devices/device-status'

/** How the devices of a location are doing, or of a location with all below it. */
export interface NetworkStatus extends StatusDetails {
  statuses: StatusCounts
}

export interface ServerNetworkStatus extends StatusDetails {
  statuses?: ServerStatusCounts | null
}

interface StatusDetails {
  networkId: string
  networkName: string
  totalDevices: number
  /** How many locations the numbers add up. */
  totalNetworksAggregated: number
  updatedDate: string
}

/** How one device is doing, as the location service says it. The device service has `DeviceStatusItem` for that. */
export interface NetworkDeviceStatus {
  deviceId: string
  networkId: string
  networkName: string
  deviceName: string
  status: string
  updatedDate: string
}

/** How much belongs to a location. */
export interface NetworkSummary {
  invitationCount: number
  userCount: number
  userGroupCount: number
  totalContentSizeInByte: number
  deviceCount: number
  deviceGroupCount: number
  channelCount: number
  channelGroupCount: number
  /** A `Network` spells it `subNetworkCount`. */
  subnetworkCount: number
}
