import type { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { address, withQuery, type Address } from '~/platform/requests/address'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import type { OutputRule } from './edit-connector-helper'

/** What can be chosen at an outside service, through the passport that signs in there. */
export interface SourceQuery {
  connectorType: ValueOf<typeof FeedConnectorEnums.ConnectorType>
  passportId?: string
  start?: number
  limit?: number
  /** Where the list goes on: the `nextPage` of the answer before. */
  page?: string
  keyword?: string
}

/** A site of SharePoint, or a group of an intranet. */
export interface SourceGroup {
  id: string
  displayName?: string
}

/** A list of such a site, or a channel or topic of such a group. */
export interface Source extends SourceGroup {
  groupId?: string
  type?: string
}

export interface SourcePage<Item> {
  items: Item[]
  nextPage?: string
  isEndOfPage?: boolean
}

/** What a connector brings into one channel. */
export interface FeedOutput {
  outputId: string
  connectorId: string
  connectorName?: string
  connectorType: ValueOf<typeof FeedConnectorEnums.ConnectorType>
  connectorStatus: ValueOf<typeof FeedConnectorEnums.Status>
  lastStatusUpdate?: string
  /** When something came through it the last time. */
  lastSourceEvent?: string
  postsCreated?: number
  /** Which posts come in; where they are chosen by their source, the values are ids of `sources`. */
  filters?: (Omit<OutputRule, 'values'> & { values?: string[] })[]
  /** Only when the list was asked for them, with the filter "IncludeSources". */
  sources?: Source[]
}

/** Connectors bring posts in from outside sources. */
export const feedConnectorApiService = {
  getConnectorSourceGroups: (query: SourceQuery): Task<SourcePage<SourceGroup>> =>
    getPage<SourceGroup>(address`${base()}/connectors/sourcegroups`, query).map((page) => ({
      ...page,
      items: page.items.map(({ displayName, id }) => ({ displayName, id })),
    })),

  getSources: ({ sourceGroupIds, ...query }: SourceQuery & { sourceGroupIds?: string[] }): Task<SourcePage<Source>> =>
    getPage<Source>(address`${base()}/connectors/sources`, {
      ...query,
      // The server expects these ids encoded once more than the rest.
      sourceGroupIds: sourceGroupIds?.map(encodeURIComponent),
    }).map((page) => ({
      ...page,
      items: page.items.map(({ displayName, groupId, id, type }) => ({ displayName, groupId, id, type })),
    })),

  /** The connectors of one channel, which has the id of its feed. */
  getFeedOutputs: (feedId: string, criteria?: Criteria): Task<ListPage<FeedOutput>> =>
    readPage(address`${base()}/feeds/${feedId}/outputs`, criteria, (output: FeedOutput) => output),
  /** Takes a connector away from a channel, with all posts that came through it. The connector itself stays. */
  deleteFeedConnector: (connectorId: string, outputId: string, feedId: string): Task<unknown> =>
    sendHttpRequest({
      url: address`${base()}/connectors/${connectorId}/feedOutputs/${outputId}/feeds/${feedId}`,
      method: 'DELETE',
    }),
}

const base = configurationService.getFeedConnectorUrl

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
