import { address, withQuery } from '~/platform/requests/address'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { mapPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/service-addresses'
import type { Task } from '~/platform/requests/task'
import type { ActiveBroadcast, ServerActiveBroadcast } from './broadcast'
import { broadcastMapper } from './broadcast-mapper'

export const broadcastsApiService = {
  /** Those that reach the signed-in person now. */
  getMyActiveBroadcasts: (criteria?: Criteria): Task<ListPage<ActiveBroadcast>> =>
    sendHttpRequest<ListPage<ServerActiveBroadcast> | undefined>({
      url: withQuery(
        address`${configurationService.getActiveBroadcastsUrl()}/users/me/broadcasts`,
        criteriaHelper.constructCriteriaUrl(criteria),
      ),
    }).map((page) => mapPage(page ?? { size: 0 }, broadcastMapper.mapActiveBroadcast)),
}
