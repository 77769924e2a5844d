/*
 * Turns stored devices and device groups into what clients receive, and settles who may see or
 * change them. Seeing takes reach over the location, while changing takes administration of it.
 * Groups form a tree through parentId; counts, the groupIds filter and targeting climb it upwards
 * from the group that a device lies in.
 */
import type { ServerDevice, ServerDeviceGroup } from '~/data/devices/device'
import type { SentCriterion } from '~/data/targets/rule-search'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { withAllAbove } from '../core/ancestors'
import { isOfSameAccount } from '../core/accounts'
import { collection } from '../core/collection'
import type { Data } from '../core/data'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { administers, reachesLocation, withLocationsAbove } from '../locations/location-tree'
import { isSingleChannel, type Device, type DeviceGroup } from './device'

/**
 * Search and filters use the field names that showDevice returns, such as deviceGroupName and
 * deviceGroupId, so renaming one there has to be followed here.
 */
export const devices = collection('devices', {
  show: showDevice,
  search: ['name', 'deviceGroupName', 'networkName'],
  filters: {
    networkId: ({ networkId }, ids, { query, data }) =>
      query.includesubnetwork === 'true'
        ? withLocationsAbove(networkId, data).some((id) => ids.includes(id))
        : ids.includes(networkId),
    // Groups above always count, without a flag as for locations: a display in "Outdoors" is also
    // found when its parent "Entrances" is asked for.
    groupIds: ({ deviceGroupId }, ids, { data }) => withGroupsAbove(deviceGroupId, data).some((id) => ids.includes(id)),
    // Only the directory has this.
    publishMode: () => true,
  },
  maySee: ({ networkId }, { me, data }) => reachesLocation(me, networkId, data),
})

/** A device that whoever asks may change. */
export function findOwnDevice(id: string, call: Pick<Call, 'data' | 'me'>): Device {
  const device = call.data.devices.get(id)
  // The text doubles as the check: undefined means that the change is allowed.
  const reason = refusalFor(device, call)
  if (reason) throw new Refusal(403, reason)
  return device
}

/** Why somebody may not change a device. */
export function refusalFor(device: Device, { data, me }: Pick<Call, 'data' | 'me'>): string | undefined {
  // This comes before the look at readOnly, so only those who administer the location hear that a
  // display is read-only.
  if (!isOfSameAccount(device, me) || !administers(me, device.networkId, data))
    return 'You don’t look after this display.'
  return device.readOnly ? 'This display can only be looked at.' : undefined
}

export const deviceGroups = collection('deviceGroups', {
  show: showDeviceGroup,
  filters: { locationId: ({ networkId = '' }, ids) => ids.includes(networkId) },
  maySee: ({ networkId }, { me, data }) => reachesLocation(me, networkId, data),
  mayChange: ({ networkId }, { me, data }) => administers(me, networkId, data),
})

/** "multiple" leaves out the devices to which nobody can publish. */
export const isOfMode = (device: Device, mode = ''): boolean =>
  mode.toLowerCase() === 'single' ? isSingleChannel(device) : !isSingleChannel(device)

export function showDevice(device: Device, { data }: Pick<Call, 'data'>): ServerDevice {
  // Without a group, groupId becomes null, and clients get null for both the id and the name of
  // the group.
  const { id, name, type, networkId, groupId = null, tags, status, statusTimestamp, readOnly, updatedAt } = device
  const location = data.locations.find(networkId)
  return {
    id,
    name,
    deviceType: type,
    status,
    statusTimestamp,
    networkId,
    networkName: location?.name,
    networkType: location?.type,
    deviceGroupId: groupId,
    deviceGroupName: data.deviceGroups.find(groupId ?? undefined)?.name ?? null,
    tags,
    ...(readOnly && { readOnly }),
    updatedAt,
  }
}

export function showDeviceGroup(
  { id, name, networkId, parentId, updatedAt }: DeviceGroup,
  { data }: Pick<Call, 'data'>,
): ServerDeviceGroup {
  const all = data.devices.all()
  const own = all.filter(({ groupId }) => groupId === id)
  // Own devices are left out because withGroupsAbove also returns the group itself; they would be
  // counted twice. "Entrances" in the Pellandry records has 2 displays of its own and 1 below, in
  // "Outdoors".
  const below = all.filter(({ groupId }) => groupId !== id && withGroupsAbove(groupId, data).includes(id))
  // Multi-channel counts are the rest after these, so both kinds add up to the total.
  const countSingle = (some: Device[]) => some.filter(isSingleChannel).length
  return {
    id,
    name,
    networkId,
    networkName: data.locations.find(networkId)?.name,
    parentId: parentId ?? RAZEnums.Guid.Empty,
    deviceCount: own.length,
    singleChannelDeviceCount: countSingle(own),
    multiChannelDeviceCount: own.length - countSingle(own),
    subGroupDeviceCount: below.length,
    subGroupSingleChannelDeviceCount: countSingle(below),
    subGroupMultiChannelDeviceCount: below.length - countSingle(below),
    updatedAt,
  }
}

/** Groups with those that lie in them. */
export function nestGroups(groups: DeviceGroup[], call: Pick<Call, 'data'>): ServerDeviceGroup[] {
  const showNested = (group: DeviceGroup): ServerDeviceGroup => ({
    ...showDeviceGroup(group, call),
    deviceGroups: groups.filter(({ parentId }) => parentId === group.id).map(showNested),
  })
  // The top level holds groups whose parent isn't in this list, not just those without a parent. A
  // group whose parent lies at another location thus still appears.
  return groups.filter(({ parentId }) => !groups.some(({ id }) => id === parentId)).map(showNested)
}

/** The ids of a group and of all groups that it lies in. */
export const withGroupsAbove = (groupId: string | null | undefined, data: Data): string[] =>
  withAllAbove(groupId ?? undefined, data.deviceGroups)

/** What targeting rules can ask for in a device. */
export function traitsOfDevice(device: Device, { targetType, includeSubnetwork }: SentCriterion, data: Data): string[] {
  const { DeviceId, DeviceGroupId, DeviceTag, NetworkId } = BroadcastEnums.TargetType
  if (targetType === DeviceId) return [device.id]
  if (targetType === DeviceGroupId) return withGroupsAbove(device.groupId, data)
  if (targetType === DeviceTag) return device.tags
  // Target types other than these four yield no traits.
  if (targetType !== NetworkId) return []
  // With includeSubnetwork, a device also answers to the locations above its own, so a rule for a
  // house covers its parts.
  return includeSubnetwork ? withLocationsAbove(device.networkId, data) : [device.networkId]
}
