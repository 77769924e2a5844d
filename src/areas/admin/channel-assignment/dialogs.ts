import { registerDialogs } from '~/platform/dialogs'
import type { ChannelType } from '~/platform/enums/raz-enums'
import type { ChannelItem } from '~/parts/channels/channel-item'

interface AssignChannelModel {
  /** Without an id when there is none, or "Autoplay". It gets the new one when people confirm. */
  channel: Partial<Omit<ChannelItem, 'id'>> & { id?: string | number }
  singleChannel: true
  /** Whose channels come first; the current location's unless given. */
  networkId?: string | number
  options?: {
    title?: string
    clearSelection?: boolean
    channelTypes?: 'playlist' | ChannelType[]
    excludeNoChannel?: boolean
  }
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    nwkAssignChannelModal: { resolve: { model: AssignChannelModel }; result: void }
  }
}

registerDialogs({
  nwkAssignChannelModal: () => import('./assign-channel-modal'),
})
