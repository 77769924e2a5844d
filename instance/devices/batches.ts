import type { BatchResult } from '~/platform/requests/batch-result'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { Call, Operations } from '../core/service'
import { administers, withLocationsAbove } from '../locations/location-tree'
import type { Device } from './device'
import { refusalFor } from './devices'
import { restart } from './restarts'

interface Chosen {
  deviceIds: string[]
}

/** What people do with many devices at once. Those that can't be changed are named, and all others are. */
export const batchOperations: Operations = {
  'POST /status/batchupdate': (call) =>
    forEach(call.body<Chosen>().deviceIds, call, ({ id }) => restart(id, call.data)),
  'POST /sync': (call) => forEach(call.body<Chosen>().deviceIds, call, ({ id }) => call.data.devices.change(id, {})),
  'POST /devicegroups/batchassigndevices': (call) => {
    const { deviceIds, deviceGroupId } = call.body<Chosen & { deviceGroupId: string }>()
    const group = deviceGroupId === RAZEnums.Guid.Empty ? undefined : call.data.deviceGroups.get(deviceGroupId)
    return forEach(deviceIds, call, ({ id, networkId }) => {
      if (group && !withLocationsAbove(networkId, call.data).includes(group.networkId)) return 'The group is elsewhere.'
      call.data.devices.change(id, { groupId: group?.id })
      return undefined
    })
  },
  'POST /tags/batchUpdate': (call) => {
    const {
      deviceIds,
      addedTags = [],
      removedTags = [],
    } = call.body<Chosen & Partial<Record<'addedTags' | 'removedTags', string[]>>>()
    return forEach(deviceIds, call, ({ id, tags }) => {
      const next = [...new Set([...tags, ...addedTags])].filter((tag) => !removedTags.includes(tag))
      call.data.devices.change(id, { tags: next })
    })
  },
  'POST /batchupdate': (call) => {
    const { devices } = call.body<{ devices: { id: string; networkId: string }[] }>()
    return forEach(
      devices.map(({ id }) => id),
      call,
      (device) => {
        const { networkId = '' } = devices.find(({ id }) => id === device.id) ?? {}
        if (!administers(call.me, networkId, call.data)) return 'You don’t look after the new location.'
        moveTo(networkId, device, call)
        return undefined
      },
    )
  },
  'POST /delete': (call) => forEach(call.body<string[]>(), call, ({ id }) => call.data.devices.remove(id)),
}

/** A group goes along to another location only when it is a group of that one, or of one above it. */
export function moveTo(
  networkId: string,
  { id, groupId }: Pick<Device, 'id' | 'groupId'>,
  { data }: Pick<Call, 'data'>,
) {
  const group = data.deviceGroups.find(groupId)
  const isReached = group && withLocationsAbove(networkId, data).includes(group.networkId)
  data.devices.change(id, { networkId, groupId: isReached ? group.id : undefined })
}

/** `change` answers why it can't be done, if so. */
function forEach(ids: string[], call: Call, change: (device: Device) => unknown): { result: BatchResult } {
  const refused = ids.flatMap((id) => {
    const device = call.data.devices.find(id)
    const message = device ? (refusalFor(device, call) ?? change(device)) : 'This display isn’t there any more.'
    return typeof message === 'string' ? [{ id, message }] : []
  })
  return { result: refused.length > 0 ? refused : true }
}
