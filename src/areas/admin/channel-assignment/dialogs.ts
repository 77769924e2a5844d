import { registerDialogs } from '~/platform/dialogs'
import type { ChannelType } from '~/platform/enums/raz-enums'

interface AssignChannelModel {
  /** Without an id when there is none, before or afterwards. */
  channel: { id?: string | number; name?: string; sourceItem?: unknown }
  singleChannel: true
  networkId?: string | number
  options?: {
    title?: string
    clearSelection?: boolean
    channelTypes?: 'playlist' | ChannelType[]
    excludeNoChannel?: boolean
    includeSubnetworks?: boolean
  }
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    nwkAssignChannelModal: { resolve: { model: AssignChannelModel }; result: void }
  }
}

/** It comes later. */
registerDialogs({})
