import { isOfSameAccount } from '../core/accounts'
import { collection } from '../core/collection'
import { withLocationsAbove } from '../locations/location-tree'
import { defineService, type Call } from '../core/service'
import type { DeviceGroup, IntegrationSession } from './device'
import { finishSetup } from '../launches/authorization.service'

const groups = collection('deviceGroups', {
  show: ({ id, name, networkId }: DeviceGroup) => ({ id, name, networkId }),
  search: ['name'],
  filters: { locationId: ({ networkId }, ids) => ids.includes(networkId) },
})

export const service = defineService({
  collections: { '/devicegroups': groups },
  operations: {
    'GET /tags': (call) => ({ items: tagsAt(call.query.locationid, call) }),
    'GET /devicetypes': () => deviceTypes,
    'POST /integrations/sessions': async (call) => {
      await finishSetup(call)
      return call.data.integrationSessions.all()[0]
    },
    'PATCH /integrations/sessions/:id': ({ data, params, body }) => {
      const { channelId } = body<Partial<IntegrationSession>>()
      if (channelId) data.channels.get(channelId)
      return data.integrationSessions.change(params.id, { channelId })
    },
  },
})

/** Each tag once, as it is written on the first device. */
function tagsAt(locationId: string | undefined, { data, me, query }: Call): string[] {
  const devices = data.devices.all().filter((device) => isOfSameAccount(device, me))
  const placed = devices.filter(({ networkId }) => {
    if (!locationId) return true
    const locations = query.includesublocations === 'true' ? withLocationsAbove(networkId, data) : [networkId]
    return locations.includes(locationId)
  })
  return [...new Set(placed.flatMap(({ tags }) => tags))]
}

const deviceTypes = ['android', 'brightsign', 'chromeos', 'linux', 'macos', 'samsungtv', 'tizentv', 'windows']
