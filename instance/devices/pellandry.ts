import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { boathouse, harbourHouse, millYard, northCoast, oldTown, pellandry, saltAndSail } from '../locations/pellandry'
import { fromNow, madeDaysAgo } from '../core/times'
import { device, deviceGroup, type Device, type DeviceGroup, type IntegrationSession } from './device'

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

const entrances = deviceGroup({ name: 'Entrances', networkId: pellandry })
const canteens = deviceGroup({ name: 'Canteens', networkId: harbourHouse })
const workshops = deviceGroup({ name: 'Workshops', networkId: millYard, ...madeDaysAgo(90) })
const jetties = deviceGroup({ name: 'Jetties', networkId: northCoast, ...madeDaysAgo(160) })
const outdoors = deviceGroup({ name: 'Outdoors', networkId: pellandry, parentId: entrances.id, ...madeDaysAgo(130) })

export const deviceGroups: DeviceGroup[] = [entrances, outdoors, canteens, workshops, jetties]

export const devices: Device[] = [
  device({
    name: 'Harbour House entrance',
    type: 'brightsign',
    networkId: harbourHouse,
    groupId: entrances.id,
    tags: ['Entrance', 'Portrait'],
  }),
  device({
    name: 'Harbour House canteen',
    type: 'samsungtv',
    networkId: harbourHouse,
    groupId: canteens.id,
    tags: ['canteen', '4K'],
  }),
  device({
    name: 'Mill Yard gate',
    networkId: millYard,
    groupId: outdoors.id,
    tags: ['Entrance', 'outdoors'],
    status: 'LostCommunication',
    statusTimestamp: fromNow({ minutes: -35 }),
  }),
  device({
    name: 'Mill Yard workshop',
    type: 'windows',
    networkId: millYard,
    groupId: workshops.id,
    tags: ['Loud place'],
    status: 'Failed',
    statusTimestamp: fromNow({ minutes: -190 }),
  }),
  device({
    name: 'Sail loft stairs',
    type: 'tizentv',
    networkId: saltAndSail,
    groupId: jetties.id,
    tags: ['Portrait'],
  }),
  device({
    name: 'Boathouse jetty',
    networkId: boathouse,
    groupId: jetties.id,
    tags: ['outdoors'],
    status: 'LostCommunication',
    statusTimestamp: fromNow({ minutes: -12 }),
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
