import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { address, withQuery, type Address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { deleteOnce, isJustMade, unlessDone } from '~/platform/requests/lost-answers'
import { type HttpRequest, sendHttpRequest, sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { isLoggedIn } from '~/platform/session/login-details'
import type { BroadcastFullItem, ServerBroadcastFullItem } from './broadcast'
import { announcingBroadcasts } from './broadcast-events'
import type { BroadcastHistoryItem, BroadcastListItem } from './broadcast-list-item'
import { broadcastMapper } from './broadcast-mapper'
import type { BroadcastRequest } from './broadcast-request'
import { patience } from './settle-running'

const { BroadcastCreate, BroadcastUpdate, BroadcastDelete } = ConsoleEventEnums.Broadcasts
const { mapBroadcastFullItem, mapBroadcastHistoryItem, mapBroadcastListItem, writeBroadcast } = broadcastMapper

type BroadcastAction = 'activate' | 'deactivate' | 'enable' | 'disable'

/**
 * Broadcasts, for those who write, start and stop them. Screens start them with `activateBroadcast` of `running.ts`, and save
 * with `saveBroadcast`: a lost answer then costs nobody anything.
 */
export const broadcastsApiService = {
  getBroadcasts: (criteria?: Criteria): Task<ListPage<BroadcastListItem>> =>
    readPage(address`${base()}`, criteria, mapBroadcastListItem),
  /** All runs, also of broadcasts that are gone. The filter `broadcastid` has those of one. */
  getBroadcastsHistory: (criteria?: Criteria): Task<ListPage<BroadcastHistoryItem>> =>
    readPage(address`${base()}/history`, criteria, mapBroadcastHistoryItem),
  /** With source objects, rules and contents carry the records that they name. */
  getBroadcast: (id: string, includeSourceObject = false): Task<BroadcastFullItem> =>
    sendHttpRequest<ServerBroadcastFullItem>({
      url: withSources(address`${base()}/${id}`, includeSourceObject),
    }).map(mapBroadcastFullItem),

  /** An immediate one starts at once. */
  createBroadcast: (broadcast: BroadcastRequest): Task<BroadcastFullItem> =>
    sendOnce<ServerBroadcastFullItem>({ url: address`${base()}`, method: 'POST', data: writeBroadcast(broadcast) })
      .map(mapBroadcastFullItem)
      .map((made) => announcingBroadcasts(BroadcastCreate, [made.id])(made)),
  /** Replaces the whole record, and starts nothing. */
  updateBroadcast: (broadcast: BroadcastRequest & { id: string }): Task<BroadcastFullItem> =>
    sendOnce<ServerBroadcastFullItem>({
      url: address`${base()}/${broadcast.id}`,
      method: 'PUT',
      data: writeBroadcast(broadcast),
    })
      .map(mapBroadcastFullItem)
      .map(announcingBroadcasts(BroadcastUpdate, [broadcast.id])),
  /** The copy is out of use until somebody wants it. */
  copyBroadcast: (id: string, title: string): Task<unknown> =>
    unlessDone(sendOnce({ url: address`${base()}/${id}/copy`, method: 'POST', data: { title } }), async () => {
      const { items } = await broadcastsApiService.getBroadcasts({ limit: 10, sortBy: '-updatedat', keywords: title })
      return items.find((one) => one.title === title && one.lifeCycleStatus === 'Disabled' && isJustMade(one))
    }).map(announcingBroadcasts(BroadcastCreate, [])),
  deleteBroadcast: (id: string): Task<unknown> =>
    deleteOnce(sendOnce({ url: address`${base()}/${id}`, method: 'DELETE' }), () =>
      broadcastsApiService.getBroadcast(id),
    ).map(announcingBroadcasts(BroadcastDelete, [id])),
  deleteBroadcasts: (ids: readonly string[]): Task<unknown> =>
    sendOnce({ url: address`${base()}/batchdelete`, method: 'POST', data: { broadcastIds: ids } }).map(
      announcingBroadcasts(BroadcastDelete, ids),
    ),

  /** Each call is a request of its own: who tries again mustn't wait for one that hangs. */
  postAction: (id: string, action: BroadcastAction): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/${id}/${action}`, method: 'POST', takeBackAfter: patience }).map(
      announcingBroadcasts(BroadcastUpdate, [id]),
    ),
  /** @deprecated Use `activateBroadcast` of `running.ts`, which looks whether it runs. */
  activateBroadcast: (id: string) => broadcastsApiService.postAction(id, 'activate'),
  /** @deprecated Use `deactivateBroadcast` of `running.ts`, which makes sure that it has ended. */
  deactivateBroadcast: (id: string) => broadcastsApiService.postAction(id, 'deactivate'),
  /** Puts it back into use. */
  enableBroadcast: (id: string) => broadcastsApiService.postAction(id, 'enable'),
  /** Takes it out of use, and ends it if it runs. */
  disableBroadcast: (id: string) => broadcastsApiService.postAction(id, 'disable'),

  /**
   * For whoever has a broadcast's link. They are refused with 403, and a message that begins with "passcode is required",
   * "passcode is invalid" or "token is required".
   */
  publicGetBroadcast: (id: string, includeSourceObject = false, passcode?: string): Task<BroadcastFullItem> =>
    sendPublic<ServerBroadcastFullItem>({
      url: withSources(address`${base()}/public/${id}`, includeSourceObject),
      headers: passcode ? { passcode } : undefined,
    }).map(mapBroadcastFullItem),
  publicActivateBroadcast: (id: string, passcode?: string): Task<unknown> => postPublic(id, 'activate', passcode),
  publicDeactivateBroadcast: (id: string, passcode?: string): Task<unknown> => postPublic(id, 'deactivate', passcode),
}

const base = configurationService.getBroadcastsUrl

const withSources = (url: Address, isAsked: boolean) => withQuery(url, isAsked ? 'includeSourceObject=true' : '')

const postPublic = (id: string, action: BroadcastAction, passcode: string | undefined) =>
  sendPublic({
    url: address`${base()}/public/${id}/${action}`,
    method: 'POST',
    data: passcode ? { passcode } : undefined,
    takeBackAfter: patience,
  })

/** Some links want a login; the others open without one. */
const sendPublic = <Answer>(request: HttpRequest) =>
  sendHttpRequest<Answer>({ ...request, excludeToken: !isLoggedIn() })
