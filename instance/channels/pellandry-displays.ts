/*
 * Makes the sample channels for displays: door signs, boards, cameras and some that come from
 * neighbours. They are built once, when the module loads, and leave as displayChannels. The bundle
 * function then makes groups from the complete list of channels that its caller hands in, which
 * holds more than the ones made here. It finds most members by how their names begin or end, so
 * names here are more than labels.
 */
import { RAZEnums } from '~/platform/enums/raz-enums'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import { harbourHouse, millYard, oldTown, pellandryId, porto, saltAndSail } from '../locations/pellandry'
import { rooms } from '../places/pellandry-rooms'
import { allUsers, channel, channelGroup, type Channel, type ChannelGroup, type Target } from './channel'
import { programmeGuide, type ProgrammeGuide } from './programme-guide'

const { ChannelType, ResourceType, SignsType } = RAZEnums

/**
 * Has a name of its own because the Slipway camera points to its id, and to one of its stations.
 */
const compass = programmeGuide({ name: 'Channel compass', stations: ['harbour-tv', 'tide-radio', 'news-at-noon'] })
/**
 * The second guide names no stations, so it keeps the empty list that programmeGuide starts with.
 */
export const programmeGuides: ProgrammeGuide[] = [compass, programmeGuide({ name: 'Printed on Fridays' })]

const whoIsNext = { id: 'next', name: 'Who is next', mediaZones: [{ id: 'bookings', name: 'Bookings' }] }
const withPicture = {
  id: 'picture',
  name: 'Picture above, bookings below',
  mediaZones: [
    { id: 'picture', name: 'Picture' },
    { id: 'bookings', name: 'Bookings' },
  ],
}

/**
 * The details come last and win over everything before them. They replace whole fields: a caller
 * that passes signs has to give type, schedule and layouts together, as the signs for rooms do.
 */
const doorSign = (name: string, networkId: string, daysAgo: number, details: Partial<Channel> = {}): Channel =>
  channel({
    name,
    caption: 'Who is inside, and until when.',
    type: ChannelType.Sign,
    networkId,
    signs: { type: SignsType.DataOnly, scheduleEnabled: false, layouts: [whoIsNext] },
    publishTo: [],
    ...madeDaysAgo(daysAgo),
    ...details,
  })

/**
 * Floors times doors gives the number of signs: 72, 48, 18 and 16, together 154. The bundle
 * function reads the same names and floors, so a house added here gets its door groups as well.
 */
const houses: [name: string, id: string, floors: number, doors: number][] = [
  ['Harbour House', harbourHouse, 4, 18],
  ['Mill Yard', millYard, 3, 16],
  ['Old Town', oldTown, 1, 18],
  ['Porto', porto, 1, 16],
]

/** Each room that can be booked has one, and so has every other door. */
const doorSigns: Channel[] = [
  ...rooms.slice(0, 16).map(({ name }, index) =>
    doorSign(`${name}, door sign`, harbourHouse, 60 + index, {
      signs: { type: SignsType.Advanced, scheduleEnabled: index % 4 === 0, layouts: [withPicture, whoIsNext] },
    }),
  ),
  ...houses.flatMap(([house, id, floors, doors]) =>
    Array.from({ length: floors * doors }, (_, index) => {
      // With 18 doors to a floor, index 20 is floor 1 and door 3, written "1.03". Floors count
      // from 0 and doors from 1, and the padding keeps names in order when they are sorted as
      // text.
      const number = `${Math.floor(index / doors)}.${String((index % doors) + 1).padStart(2, '0')}`
      // The count starts again in each house, so the first door of every house is 90 days old.
      return doorSign(`${house} ${number}`, id, 90 + index)
    }),
  ),
]

/**
 * Has to use the same text as the target of this name among the main channels, since the id is
 * derived from it.
 */
const entrances: Target = {
  targetId: idOf('device group Entrances'),
  targetType: ResourceType.DeviceGroup,
  name: 'Entrances',
}
const locationTarget = (targetId: string, name: string): Target => ({
  targetId,
  targetType: ResourceType.Network,
  name,
})

/**
 * An empty publishTo says that a channel goes nowhere, while an entry without the field is left to
 * what channel() fills in. A subscribedFrom marks a channel as somebody else's: it keeps Bindery
 * window out of the Cameras group and puts it among the neighbours. The epgSourceId of a camera
 * has to be a station of the guide that its epgProviderId names.
 */
const others: Channel[] = [
  channel({
    name: 'Tides and ferries',
    caption: 'When to be on the quay.',
    networkId: saltAndSail,
    picture: 'sail-loft.svg',
    publishTo: [allUsers, locationTarget(saltAndSail, 'Salt & Sail loft')],
    ...madeDaysAgo(12),
  }),
  channel({
    name: 'Boathouse log',
    caption: 'Who is out, and who is back.',
    networkId: saltAndSail,
    picture: 'boathouse.svg',
    iconColor: '#FF2F7F86',
    publishTo: [],
    ...madeDaysAgo(31),
  }),
  channel({
    name: 'Slipway camera',
    caption: 'Is there room for one more?',
    type: ChannelType.Live,
    networkId: saltAndSail,
    publishTo: [],
    live: {
      streams: [{ type: 'hls', label: 'Slipway', uri: 'https://streams.pellandry.example/slipway/live.m3u8' }],
      epgProviderId: compass.id,
      epgSourceId: 'harbour-tv',
      channelNumber: '12',
    },
    ...madeDaysAgo(48),
  }),
  channel({
    name: 'Kiln camera',
    caption: 'Orange is good. White is not.',
    type: ChannelType.Live,
    networkId: millYard,
    live: { streams: [{ type: 'multicast', label: 'Kiln 2', uri: 'udp://239.12.4.9:5004' }] },
    ...madeDaysAgo(52),
  }),
  channel({
    name: 'Reception board',
    caption: 'Today’s visitors by name.',
    type: ChannelType.Sign,
    networkId: harbourHouse,
    signs: { type: SignsType.Basic, scheduleEnabled: true, layouts: [withPicture] },
    publishTo: [entrances],
    ...madeDaysAgo(22),
  }),
  channel({
    name: 'Evacuation plans',
    caption: 'Drawn for the old stairs, so nobody can import it any more.',
    type: ChannelType.Sign,
    networkId: millYard,
    isDamaged: true,
    publishTo: [],
    signs: { type: SignsType.Advanced, scheduleEnabled: false, layouts: [] },
    ...madeDaysAgo(710),
  }),
  channel({
    name: 'Ink and glue',
    caption: 'What our neighbours bind this week.',
    networkId: harbourHouse,
    picture: 'books.svg',
    subscribedFrom: 'Quillamore Books',
    ...madeDaysAgo(17),
  }),
  channel({
    name: 'Bindery window',
    caption: 'Live from next door.',
    type: ChannelType.Live,
    networkId: harbourHouse,
    subscribedFrom: 'Quillamore Books',
    live: { streams: [{ type: 'hls', uri: 'https://streams.quillamore.example/window/live.m3u8' }] },
    ...madeDaysAgo(19),
  }),
]

export const displayChannels: Channel[] = [...others, ...doorSigns]

/**
 * Members are found by ids made from their names, so renaming one of these three above means
 * renaming it here too. Nothing reports a name that no longer fits.
 */
const saltAndSailGroup = channelGroup({
  name: 'Salt & Sail',
  caption: 'Everything by the water.',
  networkId: pellandryId,
  backgroundColor: '#FF2F7F86',
  picture: 'boathouse.svg',
  channelIds: ['Tides and ferries', 'Boathouse log', 'Slipway camera'].map((name) => idOf(`channel ${name}`)),
  publishTo: [locationTarget(saltAndSail, 'Salt & Sail loft')],
  ...madeDaysAgo(9),
})

/**
 * Filters at once and keeps the ids, so channels added to the list later don't join. If nothing
 * matches, the group is simply empty.
 */
const group = (name: string, isMember: (one: Channel) => boolean, all: readonly Channel[], daysAgo: number) =>
  channelGroup({
    name,
    networkId: pellandryId,
    channelIds: all.filter(isMember).map(({ id }) => id),
    ...madeDaysAgo(daysAgo),
  })

/** One for each department and each kind of their channels, and one for the doors of each floor. */
export function bundle(
  all: readonly Channel[],
  departments: readonly string[],
  kinds: readonly string[],
): ChannelGroup[] {
  // Pairs the name of a group with the start of its members' names, such as "Doors, Porto 0" with
  // "Porto 0.". The dot matters: without it, floor 1 would also take in a floor 10. The houses
  // above make nine pairs.
  const doors = houses.flatMap(([house, , floors]) =>
    Array.from({ length: floors }, (_, floor) => [`Doors, ${house} ${floor}`, `${house} ${floor}.`] as const),
  )
  // With eleven departments and five kinds this makes 29 groups. The colon is part of both tests,
  // so a channel that merely begins with the word Design isn't taken for one of that department.
  // The last group has no members on purpose, as its test refuses everything.
  return [
    saltAndSailGroup,
    ...departments.map((name, index) => group(name, (one) => one.name.startsWith(`${name}: `), all, 30 + index)),
    ...kinds.map((kind, index) => group(`All ${kind}`, (one) => one.name.endsWith(`: ${kind}`), all, 70 + index)),
    ...doors.map(([name, start], index) => group(name, (one) => one.name.startsWith(start), all, 110 + index)),
    group('Cameras', ({ type, subscribedFrom }) => type === ChannelType.Live && !subscribedFrom, all, 140),
    group('From the neighbours', ({ subscribedFrom }) => subscribedFrom !== undefined, all, 145),
    group('Nothing yet', () => false, all, 150),
  ]
}
