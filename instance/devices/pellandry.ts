import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { harbourHouse, millYard, oldTown, pellandry } from '../locations/pellandry'
import { madeDaysAgo } from '../core/times'
import type { Device, DeviceGroup, IntegrationSession } from './device'

export const integrationSessions: IntegrationSession[] = [
  {
    id: idOf('integration session of the screens'),
    name: 'Meeting room screens',
    defaultDeviceType: 'webexroomkit',
    integrationType: 'webexcontrolhub',
    totalDevices: 2,
    channelId: null,
    publishMode: 'Single',
    ...madeDaysAgo(1),
  },
]

const entrances = idOf('device group Entrances')
const canteens = idOf('device group Canteens')
const workshops = idOf('device group Workshops')

export const deviceGroups: DeviceGroup[] = [
  { id: entrances, name: 'Entrances', networkId: pellandry, ...madeDaysAgo(900) },
  { id: canteens, name: 'Canteens', networkId: harbourHouse, ...madeDaysAgo(620) },
  { id: workshops, name: 'Workshops', networkId: millYard, ...madeDaysAgo(90) },
]

export const devices: Device[] = [
  device('Harbour House entrance', 'brightsign', harbourHouse, entrances, ['Entrance', 'Portrait']),
  device('Harbour House canteen', 'samsungtv', harbourHouse, canteens, ['canteen', '4K']),
  device('Mill Yard gate', 'android', millYard, entrances, ['Entrance', 'outdoors']),
  device('Mill Yard workshop', 'windows', millYard, workshops, ['Loud place']),
  device('Old Town window', 'chromeos', oldTown, undefined, ['Portrait', 'outdoors']),
]

export const records: Organisation = { integrationSessions, deviceGroups, devices }

function device(name: string, type: string, networkId: string, groupId: string | undefined, tags: string[]): Device {
  return { id: idOf(`device ${name}`), name, type, networkId, groupId, tags, ...madeDaysAgo(300) }
}
