/*
 * Builds the device records of one organisation when the module loads: groups, displays, players
 * that wait with a code, and an integration session. References rest on names, since idOf turns
 * the same text into the same id wherever it is written; renaming a display or channel in one
 * place breaks the link. Variety comes from numberOf on the id, and times count back from the
 * moment of loading.
 */
import { UpdateScheduleType } from '~/platform/enums/device-enums'
import type { Organisation } from '../core/data'
import { idOf, numberOf } from '../core/ids'
import {
  boathouse,
  harbourHouse,
  millYard,
  northCoast,
  oldTown,
  pellandryId,
  saltAndSail,
} from '../locations/pellandry'
import { fromNow, madeDaysAgo } from '../core/times'
import { codeOfPlayer, player, type Player } from '../player/player'
import { device, deviceGroup, type Device, type DeviceGroup, type IntegrationSession } from './device'
import { shelfDisplays, workshopShelves } from './pellandry-shelves'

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

/**
 * The location of a group needn't be that of its displays: this one lies at pellandryId, its two
 * displays at harbourHouse.
 */
const entrances = deviceGroup({ name: 'Entrances', networkId: pellandryId })
const canteens = deviceGroup({ name: 'Canteens', networkId: harbourHouse })
const workshops = deviceGroup({ name: 'Workshops', networkId: millYard, ...madeDaysAgo(90) })
const jetties = deviceGroup({ name: 'Jetties', networkId: northCoast, ...madeDaysAgo(160) })
/**
 * The only group here with a parent. It has to come after entrances, whose id it reads, and it is
 * what fills the subgroup counts and the nested list.
 */
const outdoors = deviceGroup({ name: 'Outdoors', networkId: pellandryId, parentId: entrances.id, ...madeDaysAgo(130) })

export const deviceGroups: DeviceGroup[] = [entrances, outdoors, canteens, workshops, jetties, workshopShelves]

const { Recurring } = UpdateScheduleType

/** What displays have shown when they were last asked, dealt out among them. */
const slides = ['welcome', 'menu', 'weather', 'event', 'directions', 'numbers', 'birthday', 'safety']
/**
 * Makes a display with a slide and a date of its own. A config in the details replaces allChannels
 * whole, which is why "Harbour House entrance" spreads it in again and "Garden room", with {}, has
 * no channel configuration.
 */
const named = (details: Parameters<typeof device>[0]): Device => {
  // The device is made first because its id is needed to pick the slide and the date. The details
  // are spread once more at the end, so that whatever is written out wins over the derived values.
  const made = device({ config: allChannels, ...details })
  // The pick hangs on the id and not on the place in the list, so adding a display leaves the
  // slides of the others alone. Changing the number of slides deals them out anew.
  const picture = `slides/${slides[numberOf(made.id, slides.length)]}.svg`
  // They came one after the other.
  return { picture, ...made, ...madeDaysAgo(5 + numberOf(made.id, 400)), ...details }
}
/**
 * The function above reads this only when it is called. The first call is in the list of special
 * displays, so this has to stay above that list.
 */
const allChannels: Device['config'] = { channelConfiguration: { publishMode: 'Multiple', playbackMode: 'Autoplay' } }
/**
 * The name has to be written exactly as in the id text of the channel. The result is a whole
 * config, to which "Old Town window" adds its orientation.
 */
const channelOnly = (name: string): Device['config'] => ({
  channelConfiguration: { publishMode: 'Single', channelId: idOf(`channel ${name}`) },
})

/**
 * One entry in the log of fetched content. A message makes it a failure, and without one it counts
 * as a success. The canteen has eleven, an hour apart: 4 and 64 minutes ago, then 124 + 60 * index
 * up to 604.
 */
const fetched = (minutes: number, errorMessage?: string) => ({
  timestamp: fromNow({ minutes: -minutes }),
  updateByDeviceName: 'Harbour House entrance',
  updateByDeviceId: idOf('device Harbour House entrance'),
  isSuccess: !errorMessage,
  errorMessage,
  contentId: idOf('content A day at the harbour'),
})

/** Those that something is special about. */
const special: Device[] = [
  named({
    name: 'Harbour House entrance',
    type: 'brightsign',
    networkId: harbourHouse,
    groupId: entrances.id,
    tags: ['Entrance', 'Portrait'],
    config: {
      ...allChannels,
      softwareUpdatesConfiguration: {
        isAutomaticUpdatesEnabled: true,
        schedule: { updateType: Recurring, updateTime: 'Weekly' },
      },
      operatingHoursConfiguration: {
        isEnabled: true,
        daypartings: [
          { startTime: '07:00', endTime: '19:00', days: ['monday', 'tuesday', 'wednesday', 'thursday', 'friday'] },
        ],
      },
    },
    properties: [
      { key: 'channels.signs.basic', value: 'False' },
      { key: 'volume', value: '40' },
      { key: 'night mode', value: 'dim', disabled: true },
    ],
  }),
  named({
    name: 'Harbour House canteen',
    type: 'samsungtv',
    networkId: harbourHouse,
    groupId: canteens.id,
    tags: ['canteen', '4K'],
    diagnostics: {
      updateMethod: 'ADM',
      lastSyncContentId: idOf('content A day at the harbour'),
      lastStatusUpdateEntries: [
        fetched(4),
        fetched(64, 'The film stopped at <b>00:41</b>: no space is left on the disk.'),
        ...Array.from({ length: 9 }, (_, index) => fetched(124 + 60 * index)),
      ],
    },
  }),
  named({
    name: 'Mill Yard gate',
    networkId: millYard,
    groupId: outdoors.id,
    tags: ['Entrance', 'outdoors'],
    status: 'LostCommunication',
    statusTimestamp: fromNow({ minutes: -35 }),
  }),
  named({
    name: 'Mill Yard workshop',
    type: 'windows',
    networkId: millYard,
    groupId: workshops.id,
    tags: ['Loud place'],
    status: 'Failed',
    statusTimestamp: fromNow({ minutes: -190 }),
    diagnostics: { lastStatusUpdateEntries: [{ ...fetched(190, 'The player has stopped.'), contentId: null }] },
  }),
  named({
    name: 'Sail loft stairs',
    type: 'tizentv',
    networkId: saltAndSail,
    groupId: jetties.id,
    tags: ['Portrait'],
  }),
  named({
    name: 'Boathouse jetty',
    networkId: boathouse,
    groupId: jetties.id,
    tags: ['outdoors'],
    status: 'LostCommunication',
    statusTimestamp: fromNow({ minutes: -12 }),
  }),
  named({
    name: 'Old Town window',
    type: 'chromeos',
    networkId: oldTown,
    tags: ['Portrait', 'outdoors'],
    status: 'Offline',
    statusTimestamp: fromNow({ days: -1 }),
    config: { ...channelOnly('Showroom'), displayConfiguration: { orientation: 'Portrait' } },
  }),
  named({ name: 'Birch meeting room', type: 'webexroomkit', networkId: harbourHouse }),
  named({ name: 'Canteen menu board', networkId: harbourHouse, groupId: canteens.id, config: channelOnly('Lunch') }),
  named({ name: 'Garden room', type: 'linux', networkId: millYard, config: {} }),
  named({
    name: 'Goods reception',
    networkId: millYard,
    status: 'Offline',
    statusTimestamp: fromNow({ minutes: -340 }),
  }),
  named({ name: 'Lobby, left of the door', type: 'brightsign', networkId: harbourHouse, groupId: entrances.id }),
  named({ name: 'Showroom window', type: 'chromeos', networkId: oldTown, readOnly: true }),
  // Was put up today.
  named({ name: 'Workshop entrance', networkId: millYard, groupId: workshops.id, hasNoCapture: true }),
]

const types = ['android', 'brightsign', 'samsungtv', 'tizentv', 'windows', 'linux']
/**
 * Each floor gets one display per place, so five.
 */
const places = ['by the lifts', 'by the stairs', 'kitchen', 'print room', 'north end']

/** One on each corner of every floor. */
const onFloors = (house: string, networkId: string, floors: number): Device[] =>
  Array.from({ length: floors }, (_, floor) =>
    places.map((place) => {
      // The id includes the house because the shown name doesn't: "Floor 1, kitchen" exists in all
      // three houses, and ids made from that name alone would collide. Floors count from 0 here
      // and from 1 in names.
      const id = idOf(`device ${house}, floor ${floor + 1}, ${place}`)
      return named({
        id,
        name: `Floor ${floor + 1}, ${place}`,
        networkId,
        type: types[numberOf(id, types.length)] ?? 'android',
        statusTimestamp: fromNow({ minutes: -numberOf(id, 9000) }),
      })
    }),
  ).flat()

/**
 * 14 special displays and 5 on each of 4 + 3 + 1 floors make 54. The shelf displays aren't among
 * them; they join in the records below.
 */
export const devices: Device[] = [
  ...special,
  ...onFloors('Harbour House', harbourHouse, 4),
  ...onFloors('Mill Yard', millYard, 3),
  ...onFloors('Old Town', oldTown, 1),
]

/** Of the codes on offer, the first ones belong to one display that waits each. */
const waiting = Array.from({ length: 42 }, (_, index) => player(codeOfPlayer(index)))
/**
 * The first two codes stand for cases of their own: one ran out five minutes ago, and one already
 * belongs to the lobby display. The other 40 just wait.
 */
const [expired, claimed, ...others] = waiting
/**
 * The conditions are there because destructuring may yield undefined as far as the types know. The
 * last three codes use indexes from 100 on, well clear of the 0 to 41 used above.
 */
export const players: Player[] = [
  ...(expired ? [{ ...expired, codeExpiresAt: fromNow({ minutes: -5 }) }] : []),
  ...(claimed ? [{ ...claimed, deviceId: idOf('device Lobby, left of the door') }] : []),
  ...others,
  // A workbook takes this one for a number.
  player('012345'),
  ...['Birch', 'Larch', 'Willow'].map((room, index) =>
    player(codeOfPlayer(100 + index), { serialNumber: `XIO-${room.toUpperCase()}`, type: 'crestron' }),
  ),
]

/**
 * What the organisation gets to start with, here with the shelf displays: 54 + 10 devices.
 */
export const records: Organisation = {
  integrationSessions,
  deviceGroups,
  devices: [...devices, ...shelfDisplays],
  players,
}
