import type { Device, ServerDevice } from '~/data/devices/device'
import { deviceMapper } from '~/data/devices/device-mapper'
import { address, withQuery } from '~/platform/requests/address'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import { mapPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/service-addresses'
import type { Task } from '~/platform/requests/task'
import type { Network } from './network'

/** The locations that people can reach, and what belongs to them. */
export const networkService = {
  getNetworks: (criteria?: Criteria): Task<ListPage<Network>> =>
    sendHttpRequest({
      url: withQuery(
        address`${configurationService.getNetworkBaseUrl()}`,
        criteriaHelper.constructCriteriaUrl(criteria),
      ),
    }),

  /** Filter by "networkid", and by "includesubnetwork" for what lies below it too. */
  getDevices: (criteria?: Criteria): Task<ListPage<Device>> =>
    sendHttpRequest<ListPage<ServerDevice>>({
      url: withQuery(
        address`${configurationService.getNetworkBaseUrl()}/devices`,
        criteriaHelper.constructCriteriaUrl(criteria),
      ),
    }).map((page) => mapPage(page, deviceMapper.mapDevice)),
}
