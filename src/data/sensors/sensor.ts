/** Something at a place that another company's service looks after, such as a lamp that people can switch. */
export interface IotDevice {
  id: string
  providerDeviceId: string
  providerType: string
  /** Missing while it belongs to no place. */
  resource?: { id: string; name: string; floorName?: string; networkName?: string }
  selectedFeatures?: DeviceFeature[]
  /** Only places in this location can have it. */
  policyLocationId?: string
}

export interface DeviceFeature {
  label: string
  /** Its key there. */
  providerReference: string
}

/** What the other company's service hands over in the address of our page: all are there, under these very names. */
export interface IotDeviceRegistration {
  providerdeviceid: string
  registrationcode: string
  policyid: string
  /** Only places in this location can have it. */
  locationid: string
  devicetype: string
  providertype: string
}

/** The same for the server, with the place that was chosen for it. */
export interface DeviceRegistration {
  providerDeviceId: string
  resourceId: string
  registrationCode: string
  policyId: string
  deviceType: string
  providerType: string
}

/** Tells the server how to read one kind of sensor. */
export interface SensorDriver {
  id: string
  name: string
  iconUrl?: string
  isInstalled: boolean
  /** Came with the server. */
  isSystem: boolean
  /** Came with the server, and somebody has put another in its place. */
  isReplaced: boolean
  /** Where sensors report to, and whether they need the key. */
  callbackUrl?: string
  requiresKey?: boolean
  key?: string
  downloadUrl?: string
  createdAt?: string
  readingTypes?: { type: string }[]
}

export interface SensorDevice extends Omit<NewSensorDevice, 'locationId'> {
  id: string
  /** Missing where somebody has taken it out of all. */
  locationId?: string
  driver?: SensorDriver
  location?: { id: string; name: string }
  resource?: { id: string; name: string; type?: string; floorName?: string; networkName?: string }
  /** When it last reported. A year 0 stands for never. */
  lastEvent?: string
}

export interface NewSensorDevice {
  name: string
  identifier: string
  description?: string
  driverId: string
  locationId: string
  manufacturer?: string
  model?: string
  serialNumber?: string
  /** The place where it measures, and what kind of place that is. */
  parentId?: string
  parentType?: string
}

/** Only what is to be another. Null empties a field; `parentId` and `parentType` go together. */
export type SensorDeviceChange = {
  [Field in Exclude<keyof NewSensorDevice, 'identifier' | 'driverId'>]?: NewSensorDevice[Field] | null
}
