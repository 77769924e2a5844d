import type { ServerDevice } from '~/data/devices/device'
import type { ServerNetwork } from '~/data/locations/network'
import { collection } from '../core/collection'
import { withLocationsAbove } from './location-tree'
import { defineService, type Call } from '../core/service'
import type { Device } from '../devices/device'
import type { Location } from './location'

const locations = collection('locations', { show: showLocation, search: ['name'] })

const devices = collection('devices', {
  show: showDevice,
  filters: {
    networkId: ({ networkId }, ids, { query, data }) =>
      query.includesubnetwork === 'true'
        ? withLocationsAbove(networkId, data).some((id) => ids.includes(id))
        : ids.includes(networkId),
  },
})

export const service = defineService({
  collections: { '/': locations, '/devices': devices },
  operations: {
    /** Everybody may work anywhere in their account. */
    'GET /me': (call) => locations.page(call),
  },
})

function showLocation({ id, name, type, parentId, createdAt, updatedAt }: Location, call: Call): ServerNetwork {
  const { data, query } = call
  const parent = data.locations.find(parentId)
  const below = data.locations.all().filter((one) => one.parentId === id)
  const isBelow = (locationId: string) => withLocationsAbove(locationId, data).slice(1).includes(id)
  const hosts = data.devices.all().map(({ networkId }) => networkId)
  return {
    id,
    name,
    type,
    parentId,
    parent: parent ? { id: parent.id, name: parent.name } : null,
    createdAt,
    updatedAt,
    deviceCount: hosts.filter((locationId) => locationId === id).length,
    subNetworkDeviceCount: hosts.filter(isBelow).length,
    deviceGroupCount: data.deviceGroups.all().filter(({ networkId }) => networkId === id).length,
    subNetworkCount: below.length,
    ...(query.includesubnetworks === 'true' && { networks: below.map((one) => showLocation(one, call)) }),
  }
}

function showDevice({ id, name, type, networkId, groupId, tags }: Device, { data }: Call): ServerDevice {
  const networkName = data.locations.find(networkId)?.name
  const deviceGroupName = data.deviceGroups.find(groupId)?.name
  return { id, name, deviceType: type, networkId, networkName, deviceGroupId: groupId, deviceGroupName, tags }
}
