import type { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { address, withQuery, type Address } from '~/platform/requests/address'
import { criteriaHelper } from '~/platform/requests/criteria'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'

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
