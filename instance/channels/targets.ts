import type { ServerPublishingTarget } from '~/data/publishing/publishing-target'
import { isOfSameAccount } from '../core/accounts'
import type { Person } from '../core/person'
import type { Call } from '../core/service'
import { isSingleChannel, type Device } from '../devices/device'
import { showDevice, showDeviceGroup } from '../devices/devices'
import { describeLocation } from '../locations/locations'
import { audiencesOf } from '../people/targets'
import { showUser } from '../people/users'
import { showUserGroup } from '../user-groups/user-groups'
import { reachingSources, withGroupsAround, type Source } from './reach'

/** Whoever and whatever channels can be published to. */
export function allTargets(call: Call): ServerPublishingTarget[] {
  const { data, me } = call
  const isHere = (record: { accountId?: string }) => isOfSameAccount(record, me)
  const people = data.people.all().filter(isHere)
  return [
    ...data.devices
      .all()
      .filter(isHere)
      .map((device) => deviceTarget(device, call)),
    ...data.deviceGroups
      .all()
      .filter(isHere)
      .map((group) => ({
        ...targetOf('DeviceGroup', group),
        ...(isAsked(call) && { deviceGroup: showDeviceGroup(group, call) }),
      })),
    ...data.locations
      .all()
      .filter(isHere)
      .map((location) => ({
        ...targetOf('Network', location),
        ...(isAsked(call) && { network: describeLocation(location, call) }),
      })),
    ...people.map((person) => personTarget(person, call)),
    ...data.userGroups
      .all()
      .filter(isHere)
      .map((group) => ({
        ...targetOf('UserGroup', group),
        ...(isAsked(call) && { userGroup: showUserGroup(group, call) }),
      })),
    ...data.audiences
      .all()
      .filter(isHere)
      .map((audience) => ({
        ...targetOf('Audience', audience),
        ...(isAsked(call) && {
          audience: { userCount: people.filter((person) => audiencesOf(person, data).includes(audience.id)).length },
        }),
      })),
  ]
}

/** The devices that show a channel. One with a single channel shows what an administrator has assigned, and no other. */
export function reachedDevices(sourceId: string, call: Call): ServerPublishingTarget[] {
  const sources = withGroupsAround(sourceId, call.data)
  return call.data.devices
    .all()
    .filter((device) => isOfSameAccount(device, call.me))
    .flatMap((device) => {
      const isAssigned = device.config.channelConfiguration?.channelId === sourceId
      if (isSingleChannel(device)) return isAssigned ? [deviceTarget(device, call)] : []
      return through(reachingSources(sources, device.id, call.data), deviceTarget(device, call))
    })
}

export function reachedPeople(sourceId: string, call: Call): ServerPublishingTarget[] {
  const sources = withGroupsAround(sourceId, call.data)
  return call.data.people
    .all()
    .filter((person) => isOfSameAccount(person, call.me))
    .flatMap((person) => through(reachingSources(sources, person.id, call.data), personTarget(person, call)))
}

const through = (sources: Source[], target: ServerPublishingTarget): ServerPublishingTarget[] =>
  sources.length === 0
    ? []
    : [
        {
          ...target,
          publishingSources: sources.map((source) => ({
            channelId: source.id,
            name: source.name,
            sourceType: 'channelIds' in source ? 'ChannelGroup' : 'Channel',
          })),
        },
      ]

const deviceTarget = (device: Device, call: Call): ServerPublishingTarget => ({
  ...targetOf('Device', device),
  publishMode: device.config.channelConfiguration?.publishMode,
  ...(isAsked(call) && { device: showDevice(device, call) }),
})

const personTarget = (person: Person, call: Call): ServerPublishingTarget => ({
  ...targetOf('User', { ...person, name: `${person.firstName} ${person.lastName}` }),
  ...(isAsked(call) && { user: showUser(person, call) }),
})

const targetOf = (
  targetType: string,
  { id, name, createdAt, updatedAt }: { id: string; name: string; createdAt: string; updatedAt: string },
): ServerPublishingTarget => ({ targetId: id, targetType, name, createDate: createdAt, updateDate: updatedAt })

const isAsked = ({ query }: Call) => query.includetargetobject === 'true'
