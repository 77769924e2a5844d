/*
 * Adds connectors to the records that the instance keeps, and makes one from its name, its way of
 * connecting and its outputs.
 */
import type { BroadcastConnectorOutput, ServerBroadcastConnector } from '~/data/broadcasts/broadcast-connector'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    broadcastConnectors: BroadcastConnector
  }
}

/** A service whose alerts become broadcasts. */
export interface BroadcastConnector extends Stored, Omit<ServerBroadcastConnector, 'id' | 'outputs'> {
  outputs: BroadcastConnectorOutput[]
  /** When its alerts were last fetched. */
  fetchedAt?: string
}

/**
 * The id is worked out from the name, so two connectors need different names. The details come
 * last and may replace any default, such as the status or the interval.
 */
export const broadcastConnector = (
  details: Pick<BroadcastConnector, 'name' | 'connectionType' | 'outputs'> & Partial<BroadcastConnector>,
): BroadcastConnector => ({
  id: idOf(`broadcast connector ${details.name}`),
  connectorType: 'Cap',
  template: 'Full',
  interval: 120,
  status: 'Enabled',
  ...madeDaysAgo(60),
  ...details,
})
