import { address, withQuery } from '~/platform/requests/address'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { configurationService } from '~/platform/requests/configuration-service'
import { type HttpRequest, sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { isLoggedIn } from '~/platform/session/login-details'
import type { ActiveBroadcast, BroadcastFullItem, ServerBroadcastFullItem } from './broadcast'
import { broadcastMapper } from './broadcast-mapper'

export const broadcastsApiService = {
  /** Those that reach the signed-in person now. */
  getMyActiveBroadcasts: (criteria?: Criteria): Task<ListPage<ActiveBroadcast>> =>
    readPage(
      address`${configurationService.getActiveBroadcastsUrl()}/users/me/broadcasts`,
      criteria,
      broadcastMapper.mapActiveBroadcast,
    ),

  /**
   * For whoever has a broadcast's link. They are refused with 403, and a message that begins with "passcode is required",
   * "passcode is invalid" or "token is required".
   */
  publicGetBroadcast: (id: string, includeSourceObject = false, passcode?: string): Task<BroadcastFullItem> =>
    sendPublic<ServerBroadcastFullItem>({
      url: withQuery(
        address`${configurationService.getBroadcastsUrl()}/public/${id}`,
        includeSourceObject ? 'includeSourceObject=true' : '',
      ),
      headers: passcode ? { passcode } : undefined,
    }).map(broadcastMapper.mapBroadcastFullItem),
  publicActivateBroadcast: (id: string, passcode?: string): Task<unknown> => postPublic(id, 'activate', passcode),
  publicDeactivateBroadcast: (id: string, passcode?: string): Task<unknown> => postPublic(id, 'deactivate', passcode),
}

const postPublic = (id: string, action: 'activate' | 'deactivate', passcode: string | undefined) =>
  sendPublic({
    url: address`${configurationService.getBroadcastsUrl()}/public/${id}/${action}`,
    method: 'POST',
    data: passcode ? { passcode } : undefined,
  })

/** Some links want a login; the others open without one. */
const sendPublic = <Answer>(request: HttpRequest) => sendOnce<Answer>({ ...request, excludeToken: !isLoggedIn() })
