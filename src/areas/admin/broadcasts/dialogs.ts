import type { BroadcastConnector } from '~/data/broadcasts/broadcast-connector'
import type { BroadcastHistoryItem, BroadcastListItem } from '~/data/broadcasts/broadcast-list-item'
import type { BroadcastTargets } from '~/data/broadcasts/broadcast-targets'
import type { Grant } from '~/parts/grants/grant'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Changes a broadcast, shows one of its runs, or makes a new one at the location. Answers once it is saved. */
    editBroadcast: {
      resolve: {
        model?: Pick<BroadcastListItem, 'id'> | BroadcastHistoryItem
        options?: { tab?: 'edit' | 'targets' | 'schedule' | 'summary' | 'history'; location?: ChosenNetwork }
      }
      result: true
    }
    /** Changes the grant, or makes one at the location. */
    broadcastsPermissionsModal: { resolve: { item?: Grant; location?: ChosenNetwork }; result: Grant | null }
    /** Changes the connector, or makes one of this kind. */
    broadcastsConnectorsModal: {
      resolve: { connector: BroadcastConnector } | { model: Pick<BroadcastConnector, 'connectionType'> }
      result: BroadcastConnector | null
    }
    /** Whom the alerts for one address reach. "All" is meant at the location. */
    broadcastsConnectorsTargetsModal: {
      resolve: { targets?: BroadcastTargets; location?: ChosenNetwork }
      result: BroadcastTargets
    }
  }
}

registerDialogs({
  editBroadcast: () => import('./editor/edit-broadcast'),
  broadcastsPermissionsModal: () => import('./settings/permissions/broadcasts-permissions-modal'),
  broadcastsConnectorsModal: () => import('./settings/connectors/broadcasts-connectors-modal'),
  broadcastsConnectorsTargetsModal: () => import('./settings/connectors/broadcasts-connectors-targets-modal'),
})
