import type { Device, DeviceGroup, ServerDevice, ServerDeviceGroup } from '~/data/devices/device'
import type { ResourceType } from '~/platform/enums/raz-enums'
import type { Network, ServerNetwork } from './network'

/** An entry of the directory in which devices, their groups and locations stand side by side. */
export interface DeviceDirectoryItem extends EntryDetails {
  /** Missing for a kind that is newer than this client. */
  resourceType?: ResourceType
  /** The record itself, under its kind, when it was asked for with "includesourceobject". */
  device?: Device | null
  deviceGroup?: DeviceGroup | null
  network?: Network | null
}

export interface ServerDeviceDirectoryItem extends EntryDetails {
  device?: ServerDevice | null
  deviceGroup?: ServerDeviceGroup | null
  network?: ServerNetwork | null
}

interface EntryDetails {
  id: string
  name: string
  /** "Device", "DeviceGroup" or "Network", in any case. */
  type: string
  /** The platform of a device. */
  deviceType?: string
  /** Of a group or a location. */
  deviceCount?: number
  deviceGroupCount?: number
  updatedAt?: string
}
