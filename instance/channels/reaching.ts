import { RAZEnums } from '~/platform/enums/raz-enums'
import { accountOf } from '../core/accounts'
import type { Call } from '../core/service'
import { isSingleChannel } from '../devices/device'
import { withGroupsAbove } from '../devices/devices'
import { withLocationsAbove } from '../locations/location-tree'
import { everyId } from './channel'
import { everywhere, keyOfTarget, isFoundBy, keysFor, isSourceFor, withGroupsAround, type Source } from './reach'

const { Account, Device, DeviceGroup, Network, User, UserGroup, UserLocation } = RAZEnums.ResourceType

/**
 * What reaches a display, somebody, a group of them or a place: the directory from the other side. Unless memberships
 * are asked for, only what was published to just this one.
 */
export function findReaching(targetId: string, sources: Source[], call: Call): Source[] {
  const { data, query } = call
  const isResolved = query.resolvemembership === 'true'
  const display = data.devices.find(targetId)
  if (display && isSingleChannel(display))
    return sources.filter(({ id }) => id === display.config.channelConfiguration?.channelId)
  if (display && isResolved) return sources.filter((source) => isSourceFor(source, display, data))
  const person = data.people.find(targetId)
  if (person && isResolved) return sources.filter((source) => isFoundBy(source, person, data))

  const keys = new Set(
    isResolved
      ? keysOfMany(targetId, call)
      : Object.values(RAZEnums.ResourceType).flatMap((kind) => keysFor(kind, [targetId])),
  )
  const isPublishedThere = ({ publishTo }: Source) => publishTo.some((target) => keys.has(keyOfTarget(target)))
  return sources.filter((source) => (isResolved ? withGroupsAround(source, data) : [source]).some(isPublishedThere))
}

/** All targets that stand for each member of a group, or for a place. */
function keysOfMany(id: string, { data }: Call): string[] {
  const displays = data.deviceGroups.find(id)
  if (displays) {
    return [
      ...keysFor(Device, [everyId]),
      ...keysFor(DeviceGroup, withGroupsAbove(id, data)),
      ...keysFor(Network, withLocationsAbove(displays.networkId, data)),
    ]
  }
  const people = data.userGroups.find(id)
  if (people) {
    const account = accountOf(people, data).id
    return [everywhere, ...keysFor(Account, [account]), ...keysFor(User, [everyId]), ...keysFor(UserGroup, [id])]
  }
  return [Network, UserLocation].flatMap((kind) => keysFor(kind, withLocationsAbove(id, data)))
}
