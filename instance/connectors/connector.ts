import type {
  Connector,
  ConnectorError,
  ConnectorOutput,
  ConnectorSourceMapping,
  ServerPostLog,
} from '~/data/feed-connectors/connector'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import type { Data } from '../core/data'
import { Refusal } from '../core/refusal'
import { newRecord, type Stored } from '../core/table'
import { isWorking } from '../passports/passport'

declare module '../core/data' {
  interface Records {
    connectors: StoredConnector
    connectorLogs: ConnectorLog
  }
}

/** Brings in what is new elsewhere. */
export interface StoredConnector
  extends Stored, Omit<Connector, keyof Stored | 'sourceMappings' | 'outputs' | 'permissions'> {
  sourceMappings: (ConnectorSourceMapping & { id: string })[]
  outputs: (ConnectorOutput & { id: string })[]
  permissions?: Connector['permissions']
  postsCreated: number
  /** When it looked at its source the last time. */
  readAt?: string
}

/** A try to make a post. */
export type ConnectorLog = ServerPostLog & Stored & { connectorId: string }

const { ConnectorType, Status } = FeedConnectorEnums

/** One that brings in nothing yet. */
export const connector = (
  details: Pick<StoredConnector, 'connectorType'> & Partial<StoredConnector>,
): StoredConnector => ({
  ...newRecord(),
  status: Status.Active,
  sourceMappings: [],
  outputs: [],
  postsCreated: 0,
  ...details,
})

/** Without its account, it has lost the connection. */
export function statusOfConnector({ status, configuration }: StoredConnector, data: Data): StoredConnector['status'] {
  const isCutOff = Boolean(configuration?.passportId) && !isWorking(data.passports.find(configuration?.passportId))
  return isCutOff && status === Status.Active ? Status.ConnectionLost : status
}

/** Where others send to. */
export const pushAddress = ({ id }: Pick<Stored, 'id'>, { apiUrl }: { apiUrl: string }): string =>
  `${apiUrl}feedconnector/push/${id}`

export const isPush = ({ connectorType }: Pick<Connector, 'connectorType'>): boolean =>
  connectorType === ConnectorType.Push

/** This service says in its own way what is wrong, also when a service elsewhere has refused it. */
export const connectorRefusal = (error: ConnectorError): Refusal => new Refusal(400, { body: [error] })
