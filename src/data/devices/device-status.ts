export type DeviceStatus = 'Online' | 'Offline' | 'Failed' | 'LostCommunication'

export interface StatusCounts {
  online: number
  offline: number
  lostCommunication: number
  failed: number
}

/** A status that no device has may be missing. */
export type ServerStatusCounts = Partial<Record<keyof StatusCounts, number | null>>

/** How the devices of a location are doing, as the device service says it. */
export interface DeviceLocationStatus extends LocationStatusDetails {
  statuses: StatusCounts
}

export interface ServerDeviceLocationStatus extends LocationStatusDetails {
  statuses?: ServerStatusCounts | null
}

interface LocationStatusDetails {
  locationId: string
  locationName: string
  totalDevices: number
  /** How many locations the numbers add up. */
  totalLocationsAggregated: number
  updatedDate: string
}

export interface DeviceStatusItem extends DeviceStatusDetails {
  /** Since when the device has that status. */
  updatedDate: string
}

export interface ServerDeviceStatusItem extends DeviceStatusDetails {
  statusTimestamp: string
}

interface DeviceStatusDetails {
  deviceId: string
  locationId: string
  locationName: string
  deviceName: string
  status: DeviceStatus
}

/** What a device showed when it was last asked. */
export interface DeviceScreenshot {
  lastUpdated: string
  uri: string
  size?: number
}
