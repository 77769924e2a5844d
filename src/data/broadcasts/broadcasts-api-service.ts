import { address } from '~/platform/requests/address'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import type { ActiveBroadcast } from './broadcast'
import { broadcastMapper } from './broadcast-mapper'

export const broadcastsApiService = {
  /** Those that reach the signed-in person now. */
  getMyActiveBroadcasts: (criteria?: Criteria): Task<ListPage<ActiveBroadcast>> =>
    readPage(
      address`${configurationService.getActiveBroadcastsUrl()}/users/me/broadcasts`,
      criteria,
      broadcastMapper.mapActiveBroadcast,
    ),
}
