import type { Device, ServerDevice } from '~/data/devices/device'
import { deviceMapper } from '~/data/devices/device-mapper'
import { address, withQuery } from '~/platform/requests/address'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import { mapPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/service-addresses'
import type { Task } from '~/platform/requests/task'
import type { Network, ServerNetwork } from './network'
import { networkMapper } from './network-mapper'

/** The locations that people can reach, and what belongs to them. */
export const networkService = {
  /** With all below it when the flag says so. */
  getNetwork: (id: string, includeSubnetworks = false): Task<Network> =>
    sendHttpRequest<ServerNetwork>({
      url: withQuery(
        address`${base()}/${id}`,
        criteriaHelper.createQueryParamsURL({
          sort: 'name',
          ...(includeSubnetworks && { includesubnetworks: true }),
        }),
      ),
    }).map((sent) => networkMapper.mapNetwork(sent)),

  getNetworks: (criteria?: Criteria): Task<ListPage<Network>> =>
    sendHttpRequest<ListPage<ServerNetwork>>({
      url: withQuery(address`${base()}`, criteriaHelper.constructCriteriaUrl(criteria)),
    }).map(mapNetworks),

  /** Those that the signed-in person may choose as the place where they work. */
  getHomeLocationsMe: (criteria?: Criteria): Task<ListPage<Network>> =>
    sendHttpRequest<ListPage<ServerNetwork>>({
      url: withQuery(address`${base()}/me`, criteriaHelper.constructCriteriaUrl(criteria)),
    }).map(mapNetworks),

  /** Filter by "networkid", and by "includesubnetwork" for what lies below it too. */
  getDevices: (criteria?: Criteria): Task<ListPage<Device>> =>
    sendHttpRequest<ListPage<ServerDevice>>({
      url: withQuery(address`${base()}/devices`, criteriaHelper.constructCriteriaUrl(criteria)),
    }).map((page) => mapPage(page, deviceMapper.mapDevice)),
}

const base = configurationService.getNetworkBaseUrl

const mapNetworks = (page: ListPage<ServerNetwork>) => mapPage(page, (sent) => networkMapper.mapNetwork(sent))
