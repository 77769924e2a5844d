import type { ServerActiveBroadcast, ServerBroadcastContent } from '~/data/broadcasts/broadcast'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    broadcasts: Broadcast
  }
}

/** A message to everybody at work, on displays and in the app, for as long as it is active. */
export interface Broadcast extends Stored, Pick<ServerActiveBroadcast, 'priority' | 'displayMode' | 'endType'> {
  activatedAt: string
  /** It then reaches nobody any more. */
  deactivatedAt?: string
  content: ServerBroadcastContent
}
