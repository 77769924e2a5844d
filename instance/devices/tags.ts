import { isOfSameAccount } from '../core/accounts'
import type { Call } from '../core/service'
import { withLocationsAbove } from '../locations/location-tree'

/** The tags of the devices at a location, or everywhere. Each comes once, as it is written on the first device. */
export function tagsAt(locationId: string | undefined, { data, me, query }: Call): { items: string[]; size: number } {
  const isDeep = [query.includesublocations, query.includesubnetworks].includes('true')
  const devices = data.devices
    .all()
    .filter((device) => isOfSameAccount(device, me))
    .filter(
      ({ networkId }) =>
        !locationId || (isDeep ? withLocationsAbove(networkId, data) : [networkId]).includes(locationId),
    )
  const items = [...new Set(devices.flatMap(({ tags }) => tags))]
  return { items, size: items.length }
}
