import { MapEnums } from '~/platform/enums/map-enums'
import type { Criteria } from '~/platform/requests/criteria'
import type { Network } from './network'
import { networkService } from './network-service'

const { AllLocations } = MapEnums.LocationTreeNode

export const mapsLocationListHelper = {
  /** What lies right below a location. Below "alllocations" lie all that there are, each after the one it belongs to. */
  async getLocations(
    parent: { id: string },
    criteria: Criteria = {},
  ): Promise<{ items: Network[]; totalItems: number }> {
    if (parent.id !== AllLocations) {
      const { items, size } = await networkService.getSubnetworks(parent.id, criteria)
      return { items, totalItems: size }
    }
    const { items, size } = await networkService.getNetworks(criteria)
    const { maxResults = Infinity } = criteria
    const all = items.flatMap(withAllBelow)
    return { items: maxResults < 0 ? all : all.slice(0, maxResults), totalItems: size }
  },
}

const withAllBelow = (location: Network): Network[] => [location, ...location.subNetworks.flatMap(withAllBelow)]
