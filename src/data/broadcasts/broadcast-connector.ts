import type { DeviceTargetConfiguration, UserTargetConfiguration } from './broadcast'

/** A service whose alerts become broadcasts. */
export interface BroadcastConnector extends Omit<ServerBroadcastConnector, 'outputs'> {
  outputs: BroadcastConnectorOutput[]
}

export interface ServerBroadcastConnector {
  id: string
  name: string
  description?: string | null
  /** Where alerts are fetched. None for those that are pushed. */
  url?: string | null
  /** Whether alerts are pushed to the platform, or fetched by it. */
  connectionType: 'Push' | 'Api'
  /** "Cap" for all that are made here. */
  connectorType?: string
  /** How much of an alert people read: "Headline", "Summary" or "Full". */
  template?: string
  /** Seconds between two fetches. */
  interval?: number
  outputs?: BroadcastConnectorOutput[] | null
  authentication?: ConnectorAuthentication | null
  status?: string
}

/** Proves who pushes, or who fetches. */
export interface ConnectorAuthentication {
  type: 'Basic'
  /** Missing in logins of another kind. */
  userName?: string
  /** Never comes back. Left out, it stays as it is. */
  password?: string
}

/** Whom the alerts for one address reach. */
export interface BroadcastConnectorOutput {
  /** Empty for the one that gets all others. */
  address?: string | null
  status: 'Enabled' | 'Disabled'
  deviceTargetConfiguration?: DeviceTargetConfiguration | null
  userTargetConfiguration?: UserTargetConfiguration | null
}

/** What is sent of one. */
export type BroadcastConnectorRequest = Omit<ServerBroadcastConnector, 'id' | 'status'> & { id?: string }
