import { accountOf } from '../core/accounts'
import type { Data } from '../core/data'
import type { Device } from '../devices/device'
import { withGroupsAbove } from '../devices/devices'
import { withLocationsAbove } from '../locations/location-tree'
import { audiencesOf } from '../people/targets'
import type { Channel, ChannelGroup } from './channel'

export type Source = Channel | ChannelGroup

/** Somebody or something, with the groups, the locations and the account that it belongs to. */
export function withWhatHolds(id: string, data: Data): string[] {
  const person = data.people.find(id)
  const device = data.devices.find(id)
  return [
    id,
    ...(person ? [accountOf(person, data).id, ...person.groupIds, ...audiencesOf(person, data)] : []),
    ...withGroupsAbove(device?.groupId, data),
    ...withLocationsAbove(person?.homeNetworkId ?? device?.networkId, data),
  ]
}

/** A channel with the groups that it is published in, or a group alone. */
export function withGroupsAround(sourceId: string, data: Data): Source[] {
  const groups = data.channelGroups.all()
  const channel = data.channels.find(sourceId)
  return channel
    ? [channel, ...groups.filter(({ channelIds }) => channelIds.includes(sourceId))]
    : [data.channelGroups.get(sourceId)]
}

/** Those of the sources that reach somebody or something. */
export function reachingSources(sources: Source[], targetId: string, data: Data): Source[] {
  const ids = withWhatHolds(targetId, data)
  return sources.filter(({ publishTo }) => publishTo.some((target) => ids.includes(target.targetId)))
}

/** The channel that an administrator has assigned to a device, or else the first that is published to it. */
export function shownChannel({ id, config }: Device, data: Data): Channel | undefined {
  const channels = data.channels.all()
  const assignedId = config.channelConfiguration?.channelId
  return (
    channels.find((channel) => channel.id === assignedId) ??
    channels.find((channel) => reachingSources([channel], id, data).length > 0)
  )
}
