/** A display, or a player behind one. */
export interface Device extends ServerDevice {
  _dtoType: 'networkDevice'
}

/** A device as the server sends it. */
export interface ServerDevice {
  id: string
  name: string
  /** Its platform, such as "android"; `translateDeviceType` says what people call it. */
  deviceType: string
  status?: 'Online' | 'Offline' | 'Failed' | 'LostCommunication'
  statusTimestamp?: string
  /** The location that it belongs to. */
  networkId: string
  networkName?: string
  networkType?: string
  deviceGroupId?: string | null
  deviceGroupName?: string | null
  tags?: string[]
}

export interface DeviceGroup extends ServerDeviceGroup {
  _dtoType: 'networkDeviceGroup'
}

export interface ServerDeviceGroup {
  id: string
  name: string
  networkId?: string
  networkName?: string
  /** The empty id for a group at the top. */
  parentId?: string
  /** Devices directly in it. */
  deviceCount?: number
}

/** The devices for which an outside product has opened the console. */
export interface IntegrationSession {
  id: string
  name: string
  defaultDeviceType?: string
  integrationId?: string
  integrationType?: string
  /** See `RAZEnums.BuiltInIntegrationSessionType`. */
  type?: string
  policyType?: string
  totalDevices: number
  /** The channel that they show. */
  channelId?: string | null
  publishMode?: string
}
