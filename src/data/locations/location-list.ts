import type { Building } from '~/data/maps/building'
import { buildingClient } from '~/data/maps/building-client'
import type { Floor } from '~/data/maps/floor'
import { floorClient } from '~/data/maps/floor-client'
import { MapEnums } from '~/platform/enums/map-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { emptyGuid } from '~/platform/guids'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'
import type { Network } from './network'
import { networkMapper } from './network-mapper'
import { networkService } from './network-service'

const { AllLocations, AllBuildings } = MapEnums.LocationTreeNode

/** A location, or one of the entries above them. */
export interface ListedParent {
  id: string
  type?: string
  /** Of "alllocations", only what lies below this one. */
  rootId?: string
}

/** What lies right below a location; below a building, that are its floors. "alllocations" and "buildings" hold all. */
export const mapsLocationListHelper = {
  getLocations: (parent: ListedParent, criteria: Criteria = {}): Task<{ items: Place[]; totalItems: number }> =>
    readPlaces(parent, criteria).map(({ items, size }) => ({ items, totalItems: size })),

  getTotalLocationCount: (parent: ListedParent): Task<number> =>
    readPlaces(parent, { limit: 0 }).map(({ size }) => size),
}

type Place = Network | Floor

function readPlaces({ id, type, rootId }: ListedParent, criteria: Criteria): Task<ListPage<Place>> {
  if (type === RAZEnums.NetworkType.Building) {
    const byNumber = { ...criteria, sortBy: criteria.sortBy ?? 'floorNumber' }
    return floorClient.getFloors(criteriaHelper.withFilters(byNumber, { buildingid: id }))
  }
  const byName = { ...criteria, sortBy: criteria.sortBy ?? 'name' }
  if (id === AllLocations) {
    const everywhere = { traversesubnetworks: true, flatten: true }
    return rootId
      ? networkService.getSubnetworks(rootId, criteriaHelper.withFilters(byName, everywhere))
      : // The top locations lie below the empty id.
        networkService.getNetworks(criteriaHelper.withFilters(byName, { parentids: emptyGuid(), ...everywhere }))
  }
  if (id !== AllBuildings) return networkService.getSubnetworks(id, byName)
  return buildingClient
    .getBuildings(criteriaHelper.withFilters(byName, { includesubnetworks: true }))
    .map(({ items, ...page }) => ({ ...page, items: items.map((building) => building.network ?? asNetwork(building)) }))
}

/** Some servers leave out the location of a building, which has the same id. */
const asNetwork = ({ id, name, parentNetworkId: parentId }: Building) =>
  networkMapper.mapNetwork({ id, name, parentId, type: RAZEnums.NetworkType.Building })
