import type { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { ConnectorType, ServerOutputRule } from './connector'

/** What can be chosen at an outside service, through the passport that signs in there. */
export interface SourceQuery {
  connectorType: ConnectorType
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
  connectorType: ConnectorType
  connectorStatus: ValueOf<typeof FeedConnectorEnums.Status>
  lastStatusUpdate?: string
  /** When something came through it the last time. */
  lastSourceEvent?: string
  postsCreated?: number
  /** Which posts come in; where they are chosen by their source, the values are ids of `sources`. */
  filters?: ServerOutputRule[]
  /** Only when the list was asked for them, with the filter "IncludeSources". */
  sources?: Source[]
}

/** Whose fields somebody wants to know: of lists at SharePoint, of an intranet, or of a sample. */
export interface FieldQuery {
  connectorType: ConnectorType
  passportId?: string
  sources?: { groupId?: string; sourceId: string }[]
  payload?: string
  payloadType?: ValueOf<typeof FeedConnectorEnums.PayloadType>
}

export interface SourceFields {
  sourceGroupId?: string
  /** Missing for a sample. */
  sourceId?: string
  /** Those of the type "group" only hold others: nobody can choose them. */
  fields: { id: string; displayName: string; type?: string }[]
}
