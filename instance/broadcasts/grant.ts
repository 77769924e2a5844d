import type { ServerBroadcastUserPermission } from '~/data/broadcasts/broadcast-permission'
import { idOf } from '../core/ids'
import { type Stored } from '../core/table'
import { madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    broadcastGrants: BroadcastGrant
  }
}

/** What some people, or groups of them, may do with broadcasts at a location and all below it. */
export interface BroadcastGrant extends Stored {
  locationId: string
  permissions: string[]
  targets: Pick<NonNullable<ServerBroadcastUserPermission['targets']>[number], 'id' | 'type'>[]
}

export const broadcastGrant = (
  details: Pick<BroadcastGrant, 'locationId' | 'permissions' | 'targets'>,
): BroadcastGrant => ({
  id: idOf(`broadcast grant ${JSON.stringify(details)}`),
  ...madeDaysAgo(90),
  ...details,
})
