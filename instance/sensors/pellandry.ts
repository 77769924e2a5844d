import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { fromNow, madeDaysAgo } from '../core/times'
import { harbourHouse, millYard, oldTown, porto, saltAndSail } from '../locations/pellandry'
import { hannah } from '../people/pellandry'
import { alder, birch, cedar, kilnRoom, willow } from '../places/pellandry-rooms'
import './access-link'
import { type IotDevice, type SensorDevice, sensorDevice, sensorDriver } from './sensor-device'

const roomSensor = sensorDriver({
  name: 'Room sensor',
  isSystem: true,
  readingTypes: ['temperature', 'light', 'sound', 'air-quality', 'humidity'],
  ...madeDaysAgo(800),
})

/** Somebody has put a version with fewer readings in the place of ours. */
const airMonitor = sensorDriver({
  name: 'Air monitor (trial)',
  isSystem: true,
  readingTypes: ['air-quality'],
  original: { name: 'Air monitor', readingTypes: ['air-quality', 'air-particles', 'humidity'] },
  ...madeDaysAgo(800),
})

const weatherMast = sensorDriver({
  name: 'Weather mast',
  readingTypes: ['temperature', 'light', 'uv', 'humidity', 'sound', 'air-particles'],
  requiresKey: true,
})

const doorCounter = sensorDriver({ name: 'Door counter', readingTypes: ['occupancy'], isInstalled: false })
/** Nobody can switch it on. */
const kilnWatch = sensorDriver({
  name: 'Kiln watch',
  readingTypes: ['temperature', 'switch'],
  isInstalled: false,
  needs: 'version 9',
})

const device = (
  providerDeviceId: string,
  labels: string[],
  resourceId: string | undefined,
  policyLocationId = harbourHouse,
): IotDevice => ({
  id: idOf(`device ${providerDeviceId}`),
  providerDeviceId,
  providerType: 'fennel',
  resourceId,
  selectedFeatures: labels.map((label) => ({ label, providerReference: label.toLowerCase() })),
  policyLocationId,
  ...madeDaysAgo(120),
})

const devices = [
  device('birch-light', ['Light'], birch),
  device('birch-blinds', ['Blinds'], birch),
  device('alder-heating', ['Heating', 'Light'], alder),
  // Its maker offers no fans any more.
  device('willow-fan', ['Fan', 'Light'], willow),
  device('cedar-light', ['Light'], cedar),
  device('spare-blinds', [], undefined),
  device('kiln-light', ['Light'], kilnRoom, millYard),
  device('mill-spare', [], undefined, millYard),
]

/** With what a company hands over, so that it can be registered. */
export const visionPolicy = idOf('policy for cameras that count')

const shared = { driverId: roomSensor.id, locationId: harbourHouse, manufacturer: 'Fennel', model: 'R2' }

const spots = ['Corridor', 'Stairs', 'Store', 'Cellar', 'Roof', 'Back door', 'Loading bay', 'Boiler room', 'Landing']
const locations = [harbourHouse, millYard, oldTown, porto, saltAndSail, harbourHouse]

/** Where nobody sits. */
const elsewhere = spots.flatMap((spot, row) =>
  locations.map((locationId, column): SensorDevice => {
    const number = row * locations.length + column
    return {
      ...shared,
      id: idOf(`sensor ${number}`),
      name: `${spot} ${column + 1}`,
      identifier: `FN-${String(4100 + number * 7)}`,
      serialNumber: `R2-${2200 + number}`,
      driverId: number % 4 === 0 ? airMonitor.id : roomSensor.id,
      locationId,
      lastEvent: fromNow({ minutes: -(number * number + 2) }),
      ...madeDaysAgo(180 - number),
    }
  }),
)

/** The code at the kiln's sensor. */
export const atTheKiln = idOf('access link at the kiln')

/** Alder lies in the shade, and the kiln warms its room. Nobody measures in Nutshell. */
export const records: Organisation = {
  iotDevices: devices,
  registrationPolicies: [
    {
      id: visionPolicy,
      type: 'Synaptics',
      networkId: millYard,
      channelPublishMode: 'Multiple',
      deviceGroupId: null,
      deviceTags: [],
      madeBy: hannah.id,
      ...madeDaysAgo(1),
    },
  ],
  accessLinks: [{ id: atTheKiln, resourceId: kilnRoom, personIds: [], ...madeDaysAgo(30) }],
  sensorDrivers: [roomSensor, airMonitor, weatherMast, doorCounter, kilnWatch],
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
    ...elsewhere,
    { ...elsewhere[0]!, id: idOf('mast'), name: 'Mast on the roof', identifier: 'MAST-1', driverId: weatherMast.id },
    {
      ...elsewhere[0]!,
      id: idOf('sensor without a driver'),
      name: 'Thermometer from the old house',
      identifier: 'OLD-7',
      driverId: '',
    },
    { ...elsewhere[0]!, id: idOf('new sensor'), name: 'Still in its box', identifier: 'FN-9000', lastEvent: undefined },
  ],
}
