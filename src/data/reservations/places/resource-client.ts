import { ifFilled } from '~/platform/records'
import { address, withQuery } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, searchPage, type ListPage } from '~/platform/requests/list-page'
import { readNextPageList, type NextPageList } from '~/platform/requests/next-page-list'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { resourceMapper } from './resource-mapper'
import type { Facility, ReservableType, Resource, ServerResource } from './resource'

export interface ResourceCriteria extends Criteria {
  /** Also reads how warm, light and loud it is there. */
  includeHealthInfo?: boolean
}

const { mapReservableType, mapResource, mapResourceFacility } = resourceMapper

/** The organisation's places, whenever they are free. */
export const resourceClient = {
  /** Comes with where it is on the maps. */
  getResource(id: string, criteria?: ResourceCriteria): Task<Resource | null> {
    const filtered = criteriaHelper.withFilters(criteria, {
      includeHealthInfo: criteria?.includeHealthInfo || undefined,
      includesourceobject: true,
    })
    return sendHttpRequest<ServerResource>({
      url: withQuery(
        address`${base()}/resources/${id}`,
        criteriaHelper.constructCriteriaUrl(filtered, { noMaxResult: true }),
      ),
    }).map(ifFilled(mapResource))
  },

  /** Rooms and desks, but also buildings and floors: filter by "types". */
  getResources: (criteria?: Criteria, manageableOnly = false): Task<ListPage<Resource>> =>
    readPage(
      manageableOnly ? address`${base()}/resources/manageable` : address`${base()}/resources`,
      criteria,
      mapResource,
    ),

  /** The same for lists of ids that are too long for an address. */
  searchResources: (criteria: object): Task<ListPage<Resource>> =>
    searchPage(address`${base()}/resources/search`, criteria, mapResource),

  /** The place that stands for a location. */
  getNetworkResource: (networkId: string): Task<Resource | null> =>
    sendHttpRequest<ServerResource>({
      url: address`${base()}/networks/${networkId}?includesourceobject=true`,
    }).map(ifFilled(mapResource)),

  /** Those that are open to the signed-in person. */
  getMyBuildings: (criteria?: Criteria): Task<ListPage<Resource>> =>
    readPage(address`${base()}/users/me/buildings`, criteria, mapResource),

  /** What places offer: all of them, or those that can be booked. */
  getResourceFacilities: (criteria?: Criteria): Task<NextPageList<Facility>> =>
    readNextPageList(address`${base()}/resources/facilities`, criteria, mapResourceFacility),
  getReservableResourceFacilities: (criteria?: Criteria): Task<NextPageList<Facility>> =>
    readNextPageList(address`${base()}/resources/reservable/facilities`, criteria, mapResourceFacility),
  /** The kinds of places that can be booked, anywhere or, by the filter "locationid", in a building. */
  getReservableTypes: (criteria?: Criteria): Task<ListPage<ReservableType>> =>
    readPage(address`${base()}/resources/reservable/types`, criteria, mapReservableType),
}

const base = configurationService.getReservationUrl
