import { findChangedFields } from '~/platform/changes'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { address, withQuery, type Address } from '~/platform/requests/address'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { mapItems, readPage, type ListPage } from '~/platform/requests/list-page'
import { createOnce, deleteOnce, saveOnce, unlessDone } from '~/platform/requests/lost-answers'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import type {
  Connector,
  ConnectorLogsSummary,
  ConnectorPostLog,
  ConnectorType,
  NewConnector,
  ServerOutputRule,
  ServerPostLog,
} from './connector'
import { announcingConnector } from './connector-events'
import { connectorMapper, type ServerConnector } from './connector-mapper'
import type { FeedOutput, FieldQuery, Source, SourceFields, SourceGroup, SourcePage, SourceQuery } from './sources'

const { ConnectorCreate, ConnectorDelete, ConnectorUpdate } = ConsoleEventEnums.Connectors
const { mapConnector, mapConnectorLog } = connectorMapper

/**
 * Connectors bring posts in from outside sources. Refusals carry a list of `ConnectorError`. Whoever shows connectors
 * listens to `connectorEvents`.
 */
export const feedConnectorApiService = {
  /** Takes the filters "status", "connectorType" and "keyword"; "IncludeSources" and "IncludeOutputs" bring more of each. */
  getConnectors: (criteria?: Criteria): Task<ListPage<Connector>> =>
    readPage(address`${base()}/connectors`, criteria, mapConnector),
  getConnector: (id: string): Task<Connector> =>
    sendHttpRequest<ServerConnector>({ url: address`${base()}/connectors/${id}` }).map(mapConnector),
  /** Made once, even when its answer is lost and people try again. */
  createConnector: (connector: NewConnector): Task<Connector> =>
    createOneConnector(connector).map((made) => announcingConnector(ConnectorCreate, made.id)(made)),
  /** Only what is to be another. Lists go as a whole: read them again first, and repeat the change on them. */
  patchConnector: (id: string, changes: Partial<Connector>): Task<Connector> =>
    sendHttpRequest<ServerConnector>({ url: address`${base()}/connectors/${id}`, method: 'PATCH', data: changes })
      .map(mapConnector)
      .map(announcingConnector(ConnectorUpdate, id)),
  /** Takes along all posts that came through it. */
  deleteConnector: (id: string): Task<true> =>
    deleteOnce(sendHttpRequest({ url: address`${base()}/connectors/${id}`, method: 'DELETE' }), () =>
      feedConnectorApiService.getConnector(id),
    ).map(announcingConnector(ConnectorDelete, id)),

  getLogsSummaryByConnectorId: (connectorId: string): Task<ConnectorLogsSummary> =>
    sendHttpRequest<ConnectorLogsSummary | ''>({
      url: address`${base()}/connectors/${connectorId}/postlogs/summary`,
    }).map((summary) => summary || {}),
  /** Takes the filters "status" and "keyword". */
  getLogsByConnectorId: (connectorId: string, criteria?: Criteria): Task<ListPage<ConnectorPostLog>> =>
    readPage<ServerPostLog, ConnectorPostLog>(
      address`${base()}/connectors/${connectorId}/postlogs`,
      criteria,
      mapConnectorLog,
    ),

  /** Rejects with what is wrong with the passport for this kind of connector. */
  verifyConnectorPassport: (connectorType: ConnectorType, passportId: string): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/verify/passport`, method: 'POST', data: { connectorType, passportId } }),
  /**
   * Reads the address once, and answers a sample of what will come. Rejects when nothing there can be read. Some servers
   * accept an address without a sample.
   */
  verifyConnectorEndpoint: (endpoint: string): Task<EndpointSample> =>
    sendHttpRequest<EndpointSample | ''>({
      url: address`${base()}/verify/endpoint`,
      method: 'POST',
      data: { endpoint },
    }).map((sample) => sample || {}),

  getConnectorSourceGroups: (query: SourceQuery): Task<SourcePage<SourceGroup>> =>
    getPage<SourceGroup>(address`${base()}/connectors/sourcegroups`, query).map((page) => ({
      ...page,
      items: page.items.map(({ displayName, id }) => ({ displayName, id })),
    })),
  /** All of a site's lists come with `serviceUtils.getAllItemsCursor`, a hundred at once. */
  getSources: ({ sourceGroupIds, ...query }: SourceQuery & { sourceGroupIds?: string[] }): Task<SourcePage<Source>> =>
    getPage<Source>(address`${base()}/connectors/sources`, {
      ...query,
      // The server expects these ids encoded once more than the rest.
      sourceGroupIds: sourceGroupIds?.map(encodeURIComponent),
    }).map((page) => ({
      ...page,
      items: page.items.map(({ displayName, groupId, id, type }) => ({ displayName, groupId, id, type })),
    })),
  /** What a connector reads. */
  getConnectorSources: (connectorId: string): Task<Source[]> =>
    sendHttpRequest<Source[] | { items?: Source[] } | ''>({
      url: address`${base()}/connectors/${connectorId}/sources`,
    }).map((answer) => mapItems(Array.isArray(answer) ? answer : (answer || {}).items, (source) => source)),
  /** The fields of sources, or of a sample. A connector that isn't made yet has no id. */
  getConnectorFields: (connectorId: string | undefined, query: FieldQuery): Task<{ items: SourceFields[] }> =>
    sendHttpRequest<{ items?: (Partial<SourceFields> | null)[] } | ''>({
      url: connectorId ? address`${base()}/connectors/${connectorId}/fields` : address`${base()}/connectors/fields`,
      method: 'POST',
      data: query,
    }).map((answer) => ({
      items: mapItems((answer || {}).items, ({ fields, ...source }) => ({ ...source, fields: fields ?? [] })),
    })),

  /** The connectors that somebody may use in a channel, which has the id of its feed. */
  getFeedConnectors: (feedId: string, criteria?: Criteria): Task<ListPage<Connector>> =>
    readPage(address`${base()}/feeds/${feedId}/connectors`, criteria, mapConnector),
  /** The connectors of one channel. */
  getFeedOutputs: (feedId: string, criteria?: Criteria): Task<ListPage<FeedOutput>> =>
    readPage<FeedOutput>(address`${base()}/feeds/${feedId}/outputs`, criteria),
  /** Lets a connector bring posts into a channel, once. A channel that has it already is refused: "… exists …". */
  createFeedConnector: (connectorId: string, data: NewFeedOutput): Task<unknown> =>
    addOutputOnce({ connectorId, ...data }).map(announcingConnector(ConnectorUpdate, connectorId)),
  patchFeedConnector: (connectorId: string, outputId: string, data: Partial<NewFeedOutput>): Task<unknown> =>
    sendHttpRequest({
      url: address`${base()}/connectors/${connectorId}/feedOutputs/${outputId}`,
      method: 'PATCH',
      data,
    }).map(announcingConnector(ConnectorUpdate, connectorId)),
  /** Takes a connector away from a channel, with all posts that came through it. The connector itself stays. */
  deleteFeedConnector: (connectorId: string, outputId: string, feedId: string): Task<unknown> =>
    unlessDone<unknown>(
      sendHttpRequest({
        url: address`${base()}/connectors/${connectorId}/feedOutputs/${outputId}/feeds/${feedId}`,
        method: 'DELETE',
      }),
      async () => ((await findOutput(connectorId, feedId)) ? undefined : true),
    ).map(announcingConnector(ConnectorUpdate, connectorId)),
}

interface NewFeedOutput {
  feedId: string
  filters: ServerOutputRule[]
}

interface EndpointSample {
  payload?: string
  payloadType?: FieldQuery['payloadType']
}

const base = configurationService.getFeedConnectorUrl

const sendNewConnector = (data: NewConnector): Task<Connector> =>
  sendHttpRequest<ServerConnector>({ url: address`${base()}/connectors`, method: 'POST', data }).map(mapConnector)

const createOneConnector = createOnce(
  sendNewConnector,
  async ({ connectorType, name = '' }, isNew) => {
    const { items } = await feedConnectorApiService.getConnectors({ start: 0, limit: 20, sortBy: '-createdAt' })
    const found = items.find((one) => one.connectorType === connectorType && (one.name ?? '') === name && isNew(one))
    // The list hasn't got all of it.
    return found && feedConnectorApiService.getConnector(found.id)
  },
  // People may have written another name meanwhile, and the key that they are shown is always that of the last try.
  async ({ id }, { before, after }) => {
    const { connectorType, ...changes } = findChangedFields(before, after)
    if (!connectorType) return feedConnectorApiService.patchConnector(id, changes)
    await feedConnectorApiService.deleteConnector(id)
    return sendNewConnector(after)
  },
)

const addOutputOnce = saveOnce(
  ({ connectorId, ...data }: NewFeedOutput & { connectorId: string }) =>
    sendHttpRequest<unknown>({ url: address`${base()}/connectors/${connectorId}/feedOutputs`, method: 'POST', data }),
  ({ connectorId, feedId }) => findOutput(connectorId, feedId),
)

async function findOutput(connectorId: string, feedId: string): Promise<FeedOutput | undefined> {
  const { items } = await feedConnectorApiService.getFeedOutputs(feedId, { start: 0, limit: 500 })
  return items.find((output) => output.connectorId === connectorId)
}

/** A list in the query repeats its name for each value. */
function getPage<Item>(list: Address, query: object): Task<SourcePage<Item>> {
  const url = Object.entries(query)
    .flatMap(([key, value]: [string, string | number | string[] | undefined]) =>
      [value].flat().map((one) => [key, one] as const),
    )
    .filter(([, value]) => value !== undefined)
    .reduce((target, [key, value]) => withQuery(target, criteriaHelper.createQueryParamsURL({ [key]: value })), list)
  return sendHttpRequest<Partial<SourcePage<Item>>>({ url }).map(({ items = [], nextPage, isEndOfPage }) => ({
    items,
    nextPage,
    isEndOfPage,
  }))
}
