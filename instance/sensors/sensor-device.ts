import type {
  IotDevice as ShownIotDevice,
  SensorDevice as ShownDevice,
  SensorDriver as ShownDriver,
} from '~/data/sensors/sensor'
import type { SensorEnums } from '~/platform/enums/sensor-enums'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { madeDaysAgo } from '../core/times'
import type { SentFile } from '../core/uploads'

declare module '../core/data' {
  interface Records {
    iotDevices: IotDevice
    sensorDrivers: SensorDriver
    sensorDevices: SensorDevice
  }
}

export interface IotDevice extends Stored, Omit<ShownIotDevice, keyof Stored | 'resource'> {
  resourceId?: string
}

/** What a driver's package says about it. */
export interface DriverManifest {
  name: string
  /** What its sensors measure, such as "temperature". */
  readingTypes: string[]
  requiresKey?: boolean
  /** Something that this server lacks, so it can't be installed. */
  needs?: string
}

export interface SensorDriver
  extends Stored, Pick<ShownDriver, 'isInstalled' | 'isSystem'>, DriverManifest, Partial<PackageOf> {
  /** What the server brought along, while something else is in its place. */
  original?: DriverManifest
}

interface PackageOf {
  package: SentFile
}

export interface SensorDevice extends Stored, Omit<ShownDevice, keyof Stored | 'driver' | 'location' | 'resource'> {
  /** What it measures at noon: degrees Celsius, lux, decibels, parts per million. Made up, until it reports something. */
  usual?: Readings
  reported?: Readings
}

export type Readings = Partial<Record<keyof typeof SensorEnums.Type, number>>

/** A sensor that measures what is given, at a place. */
export const sensorDevice = (details: Pick<SensorDevice, 'parentId'> & Partial<SensorDevice>): SensorDevice => ({
  id: idOf(`sensor at ${details.parentId}`),
  name: 'Room sensor',
  identifier: idOf(`identifier of the sensor at ${details.parentId}`).slice(0, 8).toUpperCase(),
  driverId: '',
  locationId: '',
  parentType: 'Room',
  ...madeDaysAgo(200),
  ...details,
})

export const sensorDriver = ({
  name,
  ...details
}: Pick<SensorDriver, 'name'> & Partial<SensorDriver>): SensorDriver => ({
  id: idOf(`driver ${name}`),
  name,
  readingTypes: [],
  isInstalled: true,
  isSystem: false,
  ...madeDaysAgo(100),
  ...details,
})
