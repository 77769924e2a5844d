import type { Organisation } from '../core/data'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { idOf } from '../core/ids'
import { newAccount, ownAccount } from '../accounts/pellandry'
import { harbourHouse, kilnsideShop, millYard, oldTown, pellandry } from '../locations/pellandry'
import { madeDaysAgo } from '../core/times'
import { firstAiders, houseTeam } from '../user-groups/pellandry'
import { departmentChannels } from './pellandry-departments'
import { channel, channelGroup, type Channel, type ChannelGroup, type Target } from './channel'

const { ChannelType, ZoneType } = RAZEnums
const { Account, DeviceGroup, Network, UserGroup } = RAZEnums.ResourceType

const entrances: Target = {
  targetId: idOf('device group Entrances'),
  targetType: DeviceGroup,
  name: 'Entrances',
}
const everybody: Target = { targetId: ownAccount.id, targetType: Account, name: 'Pellandry' }

export const channels: Channel[] = [
  channel({
    name: 'Welcome',
    caption: 'Good to see you here.',
    networkId: pellandry,
    picture: 'lounge.svg',
    publishTo: [entrances],
    deviceTemplate: {
      id: idOf('screen layout of Welcome'),
      name: 'Picture with notices',
      zones: [
        { zoneId: 'main', name: 'Picture', type: ZoneType.Playlist, isDefault: true, totalItems: 6, totalDuration: 48 },
        { zoneId: 'side', name: 'Notices', type: ZoneType.Playlist, totalItems: 4, totalDuration: 60 },
        { zoneId: 'foot', name: 'Trams', type: ZoneType.Ticker, totalItems: 1, totalDuration: 0 },
      ],
    },
  }),
  channel({
    name: 'Harbour camera',
    caption: 'Who is coming in, and whether it rains.',
    type: ChannelType.Live,
    networkId: harbourHouse,
    picture: 'harbour.svg',
    publishTo: [entrances],
    live: {
      streams: [
        { type: 'hls', label: 'Quay', uri: 'https://streams.pellandry.example/quay/live.m3u8' },
        { type: 'hls', label: 'Ferry', uri: 'https://streams.pellandry.example/ferry/live.m3u8' },
        { type: 'multicast', label: 'In the house', uri: 'udp://239.12.4.7:5004' },
      ],
    },
  }),
  channel({
    name: 'Lunch',
    caption: 'What Aylin cooks today.',
    networkId: harbourHouse,
    picture: 'canteen.svg',
    publishTo: [everybody, { targetId: harbourHouse, targetType: Network, name: 'Harbour House' }],
  }),
  channel({
    name: 'First aid',
    caption: 'Who can help, and where the boxes hang.',
    networkId: pellandry,
    picture: 'first-aid.svg',
    publishTo: [{ targetId: firstAiders, targetType: UserGroup, name: 'First aiders' }],
    configuration: { subscriptionMode: 'Mandatory' },
  }),
  channel({
    name: 'Getting here',
    caption: 'Trams, bicycles and the gate code.',
    networkId: millYard,
    picture: 'tram.svg',
  }),
  channel({
    name: 'Showroom',
    caption: 'What is in the window this month.',
    networkId: oldTown,
    picture: 'plants.svg',
  }),
  ...departmentChannels(everybody),
  channel({
    name: 'Shop window',
    caption: 'Mugs, bowls and opening hours.',
    networkId: kilnsideShop,
    picture: 'workbench.svg',
    accountId: newAccount.id,
    subscriberIds: [idOf('person Ottilie Brandt'), idOf('person Léa Fontaine')],
    ...madeDaysAgo(1),
  }),
]

export const channelGroups: ChannelGroup[] = [
  channelGroup({
    name: 'House news',
    networkId: pellandry,
    channelIds: [idOf('channel Lunch'), idOf('channel Getting here')],
    publishTo: [{ targetId: houseTeam, targetType: UserGroup, name: 'House team' }],
  }),
]

export const records: Organisation = { channels, channelGroups }
