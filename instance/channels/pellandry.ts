/*
 * Puts together the sample organisation's channels, channel groups and programme guides, and
 * exports them as one set of records. Channels written out here are joined by those of the
 * departments and the displays. The groups come after the channels, because bundle filters the
 * finished list while the module loads. References to people, devices and other channels are
 * mostly ids made from a text, so both ends have to spell that text alike.
 */
import type { Organisation } from '../core/data'
import { PublishingEnums } from '~/platform/enums/publishing-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { idOf } from '../core/ids'
import { newAccount, ownAccount } from '../accounts/pellandry'
import { harbourHouse, kilnsideShop, millYard, oldTown, pellandryId } from '../locations/pellandry'
import { fromNow, madeDaysAgo } from '../core/times'
import { pictureWithNotices } from '../playlists/pellandry-templates'
import { copyOf } from '../playlists/templates'
import { firstAiders, houseTeam } from '../user-groups/pellandry'
import { departmentChannels, departments, kinds } from './pellandry-departments'
import { bundle, displayChannels, programmeGuides } from './pellandry-displays'
import { allUsers, channel, channelGroup, type Channel, type ChannelGroup, type Target } from './channel'

const { ChannelType, Sorting } = RAZEnums
/**
 * Kinds of target. The same place can be a Network for its displays and a UserLocation for its
 * people, so an id alone doesn't say which is meant.
 */
const { Account, Audience, DeviceGroup, Network, UserGroup, UserLocation } = RAZEnums.ResourceType
/**
 * Serves twice in the lunch mail: as the type of the schedule and as that of the pattern inside
 * it.
 */
const { Weekly } = PublishingEnums.EmailFrequency

/**
 * Several channels share this target. Its id comes from the text and not from a device group
 * record, so a changed word would point elsewhere without an error.
 */
const entrances: Target = {
  targetId: idOf('device group Entrances'),
  targetType: DeviceGroup,
  name: 'Entrances',
}
const workshopShelves: Target = {
  targetId: idOf('device group Workshop shelves'),
  targetType: DeviceGroup,
  name: 'Workshop shelves',
}
/**
 * Named by the House news group alone. Lunch and Getting here don't list the canteens themselves,
 * but have them through that group.
 */
const canteens: Target = { targetId: idOf('device group Canteens'), targetType: DeviceGroup, name: 'Canteens' }
/**
 * Aims at the whole account. This one object goes to all the department channels too, so it
 * shouldn't be changed in place.
 */
const everybody: Target = { targetId: ownAccount.id, targetType: Account, name: 'Pellandry' }

/**
 * Dates are worked out when the module loads, so the pending post of Getting here starts with 240
 * minutes left. That channel also has listedTargets, which the publishing directory shows instead
 * of publishTo: it names Outdoors where the channel itself names the entrances. Mill Yard today
 * lists one id twice, once for displays and once for people. Shop window belongs to another
 * account, so the directory leaves it out for members of this one. Channel names feed the ids and
 * the tests in bundle, so a new name has to be carried through to the groups.
 */
export const channels: Channel[] = [
  channel({
    name: 'Welcome',
    caption: 'Good to see you here.',
    networkId: pellandryId,
    picture: 'lounge.svg',
    // Every new display has something to play.
    publishTo: [allUsers, entrances, { targetId: pellandryId, targetType: Network, name: 'Pellandry' }],
    deviceTemplate: copyOf(pictureWithNotices),
    webPage: { key: idOf('web page of Welcome'), madeAt: fromNow({ days: -2 }) },
  }),
  channel({
    name: 'Harbour camera',
    caption: 'Who is coming in, and whether it rains.',
    type: ChannelType.Live,
    networkId: harbourHouse,
    picture: 'harbour.svg',
    publishTo: [allUsers, entrances],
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
    playlist: { sorting: Sorting.Custom },
    mailSettings: {
      title: 'Lunch this week',
      schedule: {
        type: Weekly,
        publishTime: '07:30',
        timeZone: 'Europe/Lisbon',
        recurrence: { pattern: { type: Weekly, daysOfWeek: ['Friday'], firstDayOfWeek: 'Monday' } },
      },
    },
  }),
  channel({
    name: 'First aid',
    caption: 'Who can help, and where the boxes hang.',
    networkId: pellandryId,
    picture: 'first-aid.svg',
    publishTo: [{ targetId: firstAiders, targetType: UserGroup, name: 'First aiders' }],
    configuration: { subscriptionMode: 'Mandatory' },
    playlist: {
      sorting: Sorting.Custom,
      approval: { approvalRequired: true, actions: Object.values(RAZEnums.ApprovalAction) },
    },
  }),
  channel({
    name: 'Getting here',
    caption: 'Trams, bicycles and the gate code.',
    // Nobody votes on when the tram comes.
    postTypes: ['Text', 'Image', 'Video', 'MediaCollection', 'Content', 'Question', 'Event', 'Praise', 'Page', 'Story'],
    networkId: millYard,
    picture: 'tram.svg',
    publishTo: [allUsers, entrances],
    // Nobody has told the directory that it has moved from the yard to the entrances.
    listedTargets: [allUsers, { targetId: idOf('device group Outdoors'), targetType: DeviceGroup, name: 'Outdoors' }],
    playlist: {
      defaultPlayout: { duration: 10, transition: 'fade', aspectRatio: 'uniform' },
      pendingPosts: [
        {
          postId: idOf('post The new bicycle shed'),
          postType: 'Story',
          processingAction: 'Create',
          createdBy: 'Rosa Quispe',
          createdByUserId: idOf('person Rosa Quispe'),
          createdAt: fromNow({ minutes: -1 }),
          until: fromNow({ minutes: 240 }),
        },
      ],
    },
  }),
  channel({
    name: 'Showroom',
    caption: 'What is in the window this month.',
    networkId: oldTown,
    picture: 'plants.svg',
  }),
  channel({
    name: 'Archive',
    caption: 'Every day of three years, one picture each.',
    networkId: pellandryId,
    picture: 'old-town.svg',
    playlist: { sorting: Sorting.Newest },
  }),
  channel({
    name: 'Mill Yard today',
    caption: 'What is on at the mill, for its displays and for those who work there.',
    networkId: pellandryId,
    picture: 'mill.svg',
    publishTo: [
      { targetId: millYard, targetType: Network, name: 'Mill Yard' },
      { targetId: millYard, targetType: UserLocation, name: 'Mill Yard' },
      workshopShelves,
    ],
  }),
  channel({
    name: 'Clay deliveries',
    caption: 'What comes up the river, and when.',
    networkId: pellandryId,
    picture: 'workshop.svg',
    publishTo: [everybody],
  }),
  channel({
    name: 'The move',
    caption: 'Boxes, keys and who sits where.',
    networkId: millYard,
    picture: 'keys.svg',
    publishTo: [
      { targetId: idOf('audience Everybody at the mill'), targetType: Audience, name: 'Everybody at the mill' },
      { targetId: idOf('audience Moving in spring'), targetType: Audience, name: 'Moving in spring' },
    ],
  }),
  ...departmentChannels(everybody),
  ...displayChannels,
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

/**
 * The first two groups list their members by name, and the rest come from bundle, which gets the
 * whole list including department and display channels. It wants plain names of kinds, so the
 * captions are dropped from the pairs.
 */
export const channelGroups: ChannelGroup[] = [
  channelGroup({
    name: 'House news',
    networkId: pellandryId,
    channelIds: [idOf('channel Lunch'), idOf('channel Getting here')],
    publishTo: [{ targetId: houseTeam, targetType: UserGroup, name: 'House team' }, canteens],
  }),
  channelGroup({
    name: 'Clay and kiln',
    networkId: pellandryId,
    channelIds: [idOf('channel Clay deliveries')],
    publishTo: [everybody],
  }),
  ...bundle(
    channels,
    departments,
    kinds.map(([kind]) => kind),
  ),
]

/**
 * The keys are the names under which services reach these tables, such as data.channelGroups.
 */
export const records: Organisation = { channels, channelGroups, programmeGuides }
