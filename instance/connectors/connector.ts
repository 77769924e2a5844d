import type { Connector, ConnectorConfiguration, ServerPostLog } from '~/data/feed-connectors/connector'
import type { OutputRule } from '~/data/feed-connectors/edit-connector-helper'
import type { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    connectors: StoredConnector
    connectorLogs: ConnectorLog
    feedOutputs: FeedOutput
  }
}

/** Brings in what is new elsewhere. */
export interface StoredConnector extends Omit<Connector, keyof Stored>, Stored {
  configuration?: ConnectorConfiguration
}

/** A try to make a post. */
export type ConnectorLog = ServerPostLog & Stored & { connectorId: string }
/** What a connector brings into a channel from outside. */
export interface FeedOutput extends Stored {
  feedId: string
  connectorId: string
  connectorName?: string
  connectorType: ValueOf<typeof FeedConnectorEnums.ConnectorType>
  connectorStatus: ValueOf<typeof FeedConnectorEnums.Status>
  lastStatusUpdate: string
  lastSourceEvent?: string
  postsCreated: number
  /** Which of its posts come in. */
  filters: (Omit<OutputRule, 'values'> & { values: string[] })[]
  sources: { id: string; displayName: string }[]
}
