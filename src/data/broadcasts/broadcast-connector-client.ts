import { ifFilled } from '~/platform/records'
import { address, withQuery } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { type HttpRequest, sendHttpRequest, sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { BroadcastConnector, BroadcastConnectorRequest, ServerBroadcastConnector } from './broadcast-connector'
import { broadcastMapper } from './broadcast-mapper'

const { mapBroadcastConnector, writeConnector } = broadcastMapper

/** Services whose alerts become broadcasts. Save them with `saveConnector`. */
export const broadcastConnectorClient = {
  getConnectors: (criteria?: Criteria): Task<ListPage<BroadcastConnector>> =>
    readPage(address`${base()}`, criteria, mapBroadcastConnector),
  getConnector: (id: string, includeSourceObject = false) =>
    send({ url: withQuery(address`${base()}/${id}`, includeSourceObject ? 'includeSourceObject=true' : '') }),
  createConnector: (connector: BroadcastConnectorRequest) =>
    send({ url: address`${base()}`, method: 'POST', multiplex: true, data: writeConnector(connector) }),
  /** Replaces the whole record. */
  updateConnector: (connector: BroadcastConnectorRequest & { id: string }) =>
    send({
      url: address`${base()}/${connector.id}`,
      method: 'PUT',
      multiplex: true,
      data: writeConnector(connector),
    }),
  deleteConnector: (id: string): Task<unknown> => sendOnce({ url: address`${base()}/${id}`, method: 'DELETE' }),
  /** @deprecated Use `saveConnector` of `broadcast-saving.ts`, which keeps what others have changed. */
  enableConnector: (id: string) => send({ url: address`${base()}/${id}/enable`, method: 'POST' }),
  /** @deprecated Use `saveConnector` of `broadcast-saving.ts`, which keeps what others have changed. */
  disableConnector: (id: string) => send({ url: address`${base()}/${id}/disable`, method: 'POST' }),

  /** Where whoever has alerts pushes them. */
  getPushAddress: (id: string): string =>
    address`${configurationService.getBroadcastImportsUrl()}/connectors/${id}/alerts`,
}

const base = configurationService.getBroadcastConnectorsUrl

const send = (request: HttpRequest): Task<BroadcastConnector | null> =>
  sendHttpRequest<ServerBroadcastConnector>(request).map(ifFilled(mapBroadcastConnector))
