import type { ServerDevice } from '~/data/devices/device'
import type { Network } from '~/data/locations/network'
import { serviceSegments } from '~/platform/requests/service-segments'
import { collection } from '../core/collection'
import { withLocationsAbove } from '../core/location-tree'
import { defineService, type Call } from '../core/service'
import type { Device } from '../organisation/devices'
import type { Location } from '../organisation/locations'

const locations = collection('locations', {
  show: ({ id, name, type, parentId }: Location): Network => ({ id, name, type, parentId }),
  search: ['name'],
})

const devices = collection('devices', {
  show: showDevice,
  filters: {
    networkId: ({ networkId }, ids, { query, data }) =>
      query.includesubnetwork === 'true'
        ? withLocationsAbove(networkId, data).some((id) => ids.includes(id))
        : ids.includes(networkId),
  },
})

export const service = defineService(serviceSegments.network, { collections: { '/': locations, '/devices': devices } })

function showDevice({ id, name, type, networkId, groupId, tags }: Device, { data }: Call): ServerDevice {
  const networkName = data.locations.find(networkId)?.name
  const deviceGroupName = data.deviceGroups.find(groupId)?.name
  return { id, name, deviceType: type, networkId, networkName, deviceGroupId: groupId, deviceGroupName, tags }
}
