import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'
import { mapActiveBroadcast } from './active-broadcast-mapper'
import type { ActiveBroadcast } from './broadcast'

/** What employees need. All else about broadcasts is in `broadcastsApiService`, which the home page does without. */
export const activeBroadcastClient = {
  /** Those that reach the signed-in person now. */
  getMyActiveBroadcasts: (criteria?: Criteria): Task<ListPage<ActiveBroadcast>> =>
    readPage(
      address`${configurationService.getActiveBroadcastsUrl()}/users/me/broadcasts`,
      criteria,
      mapActiveBroadcast,
    ),
}
