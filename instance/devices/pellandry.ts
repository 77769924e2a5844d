import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { harbourHouse, millYard, oldTown, pellandry } from '../locations/pellandry'
import { fromNow, madeDaysAgo } from '../core/times'
import { device, type Device, type DeviceGroup, type IntegrationSession } from './device'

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
const entrancesOutdoors = idOf('device group Entrances outdoors')
const canteens = idOf('device group Canteens')
const workshops = idOf('device group Workshops')

export const deviceGroups: DeviceGroup[] = [
  { id: entrances, name: 'Entrances', networkId: pellandry, ...madeDaysAgo(900) },
  { id: entrancesOutdoors, name: 'Outdoors', networkId: pellandry, parentId: entrances, ...madeDaysAgo(130) },
  { id: canteens, name: 'Canteens', networkId: harbourHouse, ...madeDaysAgo(620) },
  { id: workshops, name: 'Workshops', networkId: millYard, ...madeDaysAgo(90) },
]

export const devices: Device[] = [
  device({
    name: 'Harbour House entrance',
    type: 'brightsign',
    networkId: harbourHouse,
    groupId: entrances,
    tags: ['Entrance', 'Portrait'],
  }),
  device({
    name: 'Harbour House canteen',
    type: 'samsungtv',
    networkId: harbourHouse,
    groupId: canteens,
    tags: ['canteen', '4K'],
  }),
  device({
    name: 'Mill Yard gate',
    networkId: millYard,
    groupId: entrancesOutdoors,
    tags: ['Entrance', 'outdoors'],
    status: 'LostCommunication',
    statusTimestamp: fromNow({ minutes: -35 }),
  }),
  device({
    name: 'Mill Yard workshop',
    type: 'windows',
    networkId: millYard,
    groupId: workshops,
    tags: ['Loud place'],
    status: 'Failed',
    statusTimestamp: fromNow({ minutes: -190 }),
  }),
  device({
    name: 'Old Town window',
    type: 'chromeos',
    networkId: oldTown,
    tags: ['Portrait', 'outdoors'],
    status: 'Offline',
    statusTimestamp: fromNow({ days: -1 }),
    config: {
      channelConfiguration: { publishMode: 'Single', channelId: idOf('channel Showroom') },
      displayConfiguration: { orientation: 'Portrait' },
    },
  }),
]

export const records: Organisation = { integrationSessions, deviceGroups, devices }
