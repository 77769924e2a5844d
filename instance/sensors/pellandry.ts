import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import { harbourHouse } from '../locations/pellandry'
import { alder, birch, kilnRoom } from '../places/pellandry-rooms'
import './access-link'
import { sensorDevice, type SensorDriver } from './sensor-device'

const roomSensor: SensorDriver = {
  id: idOf('driver of the room sensors'),
  name: 'Room sensor',
  isInstalled: true,
  isSystem: true,
  isReplaced: false,
  readingTypes: ['temperature', 'light', 'sound', 'air-quality', 'humidity'].map((type) => ({ type })),
  ...madeDaysAgo(800),
}

const doorCounter: SensorDriver = {
  id: idOf('driver of the door counters'),
  name: 'Door counter',
  isInstalled: false,
  isSystem: false,
  isReplaced: false,
  readingTypes: [{ type: 'occupancy' }],
  ...madeDaysAgo(40),
}

/** Whoever has booked the room can switch them. */
const switches = ['Light', 'Blinds'].map((label) => ({
  id: idOf(`${label} in Birch`),
  providerDeviceId: `birch-${label.toLowerCase()}`,
  providerType: 'fennel',
  resourceId: birch,
  selectedFeatures: [{ label, providerReference: label.toLowerCase() }],
  policyLocationId: harbourHouse,
  ...madeDaysAgo(120),
}))

const shared = { driverId: roomSensor.id, locationId: harbourHouse, manufacturer: 'Fennel', model: 'R2' }

/** The code at the kiln's sensor. */
export const atTheKiln = idOf('access link at the kiln')

/** Alder lies in the shade, and the kiln warms its room. Nobody measures in Nutshell. */
export const records: Organisation = {
  iotDevices: switches,
  accessLinks: [{ id: atTheKiln, resourceId: kilnRoom, personIds: [], ...madeDaysAgo(30) }],
  sensorDrivers: [roomSensor, doorCounter],
  sensorDevices: [
    sensorDevice({
      name: 'Birch, by the door',
      parentId: birch,
      usual: { Temperature: 21, Light: 420, Noise: 38, AirQuality: 620 },
      ...shared,
    }),
    sensorDevice({
      name: 'Alder, under the table',
      parentId: alder,
      usual: { Temperature: 20, Light: 30, Noise: 32, AirQuality: 540 },
      ...shared,
    }),
    sensorDevice({
      name: 'Kiln room, on the shelf',
      parentId: kilnRoom,
      usual: { Temperature: 27, Light: 900, Noise: 51, AirQuality: 880 },
      ...shared,
    }),
  ],
}
