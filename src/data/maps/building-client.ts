import { emptyGuid, isEmpty } from '~/platform/guids'
import { ifFilled } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { sessionService } from '~/platform/session/session-service'
import type { Building, ServerBuilding } from './building'
import { mapMapper } from './map-mapper'

export const buildingClient = {
  getBuilding: (buildingId: string): Task<Building | null> =>
    sendHttpRequest<ServerBuilding>({ url: address`${base()}/buildings/${buildingId}` }).map(
      ifFilled(mapMapper.mapBuilding),
    ),

  /**
   * The buildings of the location where somebody works at the moment, unless "parentnetworkid" names another: the empty
   * id stands for all. With "includesubnetworks" come those further below.
   */
  getBuildings(criteria?: Criteria): Task<ListPage<Building>> {
    const { currentNetworkId } = sessionService.getUserSession()
    const parentId = criteriaHelper.getFilterValue(criteria, parentFilter, currentNetworkId)
    const chosen = criteriaHelper.withFilters(criteria, { includesourceobject: true, [parentFilter]: parentId })
    if (isEmpty(parentId)) criteriaHelper.removeFilter(chosen, parentFilter)
    return readPage(address`${base()}/buildings`, chosen, mapMapper.mapBuilding)
  },

  /** The building of a location, wherever it is. Rejects without a reason when it has none. */
  getBuildingByNetworkId(networkId: string): Task<Building> {
    const filters = criteriaHelper.createCriteria({
      filters: { networkid: networkId, [parentFilter]: emptyGuid() },
    })
    return buildingClient.getBuildings(filters).map(({ items: [first] }) => first ?? Promise.reject())
  },

  updateBuilding: (building: Building): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/buildings/${building.id}`, method: 'PUT', data: building }),

  /** @deprecated Use `networkService.deleteNetwork`, which says where its floors go. */
  deleteBuilding: (buildingId: string): Task<true> =>
    sendHttpRequest({ url: address`${base()}/buildings/${buildingId}`, method: 'DELETE' }).map(() => true),
}

const base = configurationService.getMapsUrl

const parentFilter = 'parentnetworkid'
