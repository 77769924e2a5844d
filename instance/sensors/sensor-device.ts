import type {
  IotDevice as ShownIotDevice,
  SensorDevice as ShownDevice,
  SensorDriver as ShownDriver,
} from '~/data/sensors/sensor'
import type { SensorEnums } from '~/platform/enums/sensor-enums'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { madeDaysAgo } from '../core/times'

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

export interface SensorDriver extends Stored, Omit<ShownDriver, keyof Stored> {}

export interface SensorDevice extends Stored, Omit<ShownDevice, keyof Stored | 'driver' | 'location' | 'resource'> {
  /** What it measures at noon: degrees Celsius, lux, decibels, parts per million. */
  usual: Partial<Record<keyof typeof SensorEnums.Type, number>>
}

/** A sensor that measures what is given, at a place. */
export const sensorDevice = (
  details: Pick<SensorDevice, 'parentId' | 'usual'> & Partial<SensorDevice>,
): SensorDevice => ({
  id: idOf(`sensor at ${details.parentId}`),
  name: 'Room sensor',
  identifier: idOf(`identifier of the sensor at ${details.parentId}`).slice(0, 8).toUpperCase(),
  driverId: '',
  locationId: '',
  parentType: 'Room',
  ...madeDaysAgo(200),
  ...details,
})
