import { serviceSegments } from '~/platform/requests/service-segments'
import { isOfSameAccount } from '../core/accounts'
import { collection } from '../core/collection'
import { withLocationsAbove } from '../core/location-tree'
import { defineService, type Call } from '../core/service'

const groups = collection('deviceGroups', {
  show: ({ id, name, networkId }) => ({ id, name, networkId }),
  search: ['name'],
  filters: { locationId: ({ networkId }, ids) => ids.includes(networkId) },
})

export const service = defineService(serviceSegments.device, {
  collections: { '/devicegroups': groups },
  operations: {
    'GET /tags': (call) => ({ items: tagsAt(call.query.locationid, call) }),
    'GET /devicetypes': () => deviceTypes,
  },
})

/** Each tag once, as it is written on the first device. */
function tagsAt(locationId: string | undefined, { data, me, query }: Call): string[] {
  const devices = data.devices.all().filter((device) => isOfSameAccount(device, me, data))
  const placed = devices.filter(({ networkId }) => {
    if (!locationId) return true
    const locations = query.includesublocations === 'true' ? withLocationsAbove(networkId, data) : [networkId]
    return locations.includes(locationId)
  })
  return [...new Set(placed.flatMap(({ tags }) => tags))]
}

const deviceTypes = ['android', 'brightsign', 'chromeos', 'linux', 'macos', 'samsungtv', 'tizentv', 'windows']
