import { registerDialogs } from '~/platform/dialogs'
import type { ChannelType } from '~/platform/enums/raz-enums'

interface NewChannelModel {
  channel: { type: ChannelType }
  options?: { header?: string; networkId?: string | number }
}

interface ChannelPickerModel {
  selectedItems: { id: string | number; name?: string }[]
  playoutProperties: object
  options?: {
    enableCreateChannel?: boolean
    header?: string
    saveBtnText?: string
    channelType?: string
    disableContentZone?: boolean
  }
}

type ChannelExportModel = { channels: object[] } | { channelGroups: object[] }

declare module '~/platform/dialogs' {
  interface Dialogs {
    razCreateModal: { resolve: { model: NewChannelModel }; result: unknown }
    razChannelPicker: { resolve: { model: ChannelPickerModel }; result: void }
    channelExportModal: { resolve: { model: ChannelExportModel }; result: void }
  }
}

/** They come later. */
registerDialogs({})
