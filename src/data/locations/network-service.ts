import { address, withQuery } from '~/platform/requests/address'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/service-addresses'
import type { Task } from '~/platform/requests/task'
import type { Network } from './network'

/** The locations that people can reach. */
export const networkService = {
  getNetworks: (criteria?: Criteria): Task<ListPage<Network>> =>
    sendHttpRequest({
      url: withQuery(
        address`${configurationService.getNetworkBaseUrl()}`,
        criteriaHelper.constructCriteriaUrl(criteria),
      ),
    }),
}
