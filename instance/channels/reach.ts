import { RAZEnums } from '~/platform/enums/raz-enums'
import { accountOf } from '../core/accounts'
import type { Data } from '../core/data'
import { derive, groupBy } from '../core/derive'
import { groupIdsOf } from '../core/membership'
import type { Person } from '../core/person'
import { isSingleChannel, type Device as Display } from '../devices/device'
import { withGroupsAbove } from '../devices/devices'
import { withLocationsAbove } from '../locations/location-tree'
import { audiencesOf } from '../people/targets'
import { everyId, type Channel, type ChannelGroup, type Target } from './channel'

const { Account, Audience, Device, DeviceGroup, Network, Portal, User, UserGroup, UserLocation } = RAZEnums.ResourceType

export type Source = Channel | ChannelGroup
/** Whoever and whatever channels reach in the end. */
export type Reached = Person | Display

/** A channel with the groups that it is published in, or a group alone. */
export function withGroupsAround(source: Source, data: Data): Source[] {
  return [source, ...(groupsByChannel(data).get(source.id) ?? [])]
}

const groupsByChannel = derive(['channelGroups'], ({ channelGroups }) =>
  groupBy(channelGroups.all(), ({ channelIds }) => channelIds),
)

/** Those of the sources that are published to somebody or something, or to a group or a place that stands for it. */
export const reachingSources = (sources: Source[], reached: Reached, data: Data): Source[] =>
  sources.filter(({ publishTo }) => isAmongTargets(publishTo, reached, data))

export function isAmongTargets(targets: Target[], reached: Reached, data: Data): boolean {
  const keys = keysOf(reached, data)
  return targets.some((target) => keys.has(keyOfTarget(target)))
}

/** Whether a channel, by itself or with a group, is for somebody. */
export const isSourceFor = (source: Source, reached: Reached, data: Data): boolean =>
  reachingSources(withGroupsAround(source, data), reached, data).length > 0

/** Whether people find it. A group shows to everybody whom one of its channels reaches. */
export const isFoundBy = (source: Source, person: Person, data: Data): boolean =>
  isSourceFor(source, person, data) ||
  ('channelIds' in source &&
    source.channelIds.some((id) => {
      const channel = data.channels.find(id)
      return channel !== undefined && isSourceFor(channel, person, data)
    }))

/** The people of a place and its displays share one id, so the kind counts too. */
export const keyOfTarget = ({ targetType, targetId }: Pick<Target, 'targetId' | 'targetType'>): string =>
  targetType === Portal ? everywhere : `${targetType} ${targetId}`

/** Stands for everybody at all. */
export const everywhere = String(Portal)

/** All targets that stand for somebody or something. */
function keysOf(reached: Reached, data: Data): Set<string> {
  const known = knownKeys(data)
  const keys =
    known.get(reached) ?? new Set('config' in reached ? keysOfDisplay(reached, data) : keysOfPerson(reached, data))
  known.set(reached, keys)
  return keys
}

const knownKeys = derive(
  ['accounts', 'audiences', 'deviceGroups', 'devices', 'locations', 'people', 'userAttributes', 'userGroups'],
  () => new WeakMap<Reached, Set<string>>(),
)

const keysOfDisplay = ({ id, groupId, networkId }: Display, data: Data): string[] => [
  ...keysFor(Device, [everyId, id]),
  ...keysFor(DeviceGroup, withGroupsAbove(groupId, data)),
  ...keysFor(Network, withLocationsAbove(networkId, data)),
]

const keysOfPerson = (person: Person, data: Data): string[] => [
  everywhere,
  ...keysFor(Account, [accountOf(person, data).id]),
  ...keysFor(User, [everyId, person.id]),
  ...keysFor(UserGroup, groupIdsOf(person, data)),
  ...keysFor(UserLocation, withLocationsAbove(person.homeNetworkId, data)),
  ...keysFor(Audience, audiencesOf(person, data)),
]

export const keysFor = (targetType: Target['targetType'], ids: string[]): string[] =>
  ids.map((targetId) => keyOfTarget({ targetType, targetId }))

/** The channel that an administrator has assigned to a display, or else the first that is published to it. */
export function shownChannel(display: Display, data: Data): Channel | undefined {
  const channels = data.channels.all()
  const assignedId = display.config.channelConfiguration?.channelId
  return (
    channels.find((channel) => channel.id === assignedId) ??
    (isSingleChannel(display) ? undefined : channels.find((channel) => isSourceFor(channel, display, data)))
  )
}
