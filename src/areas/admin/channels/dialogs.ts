import type { Channel, ChannelGroup } from '~/data/channels/channel'
import type { ImportRequest } from '~/data/channels/channel-import'
import { registerDialogs } from '~/platform/dialogs'
import { registerPanes } from '~/platform/panes'
import type { ChannelType } from '~/platform/enums/raz-enums'

interface NewChannelModel {
  channel: { type: ChannelType | 'channelgroup' }
  options?: { header?: string; networkId?: string | number }
}

interface ChannelPickerModel {
  /** Gets the chosen channels when people confirm, each with the `zoneId` that was chosen for it. */
  selectedItems: { id: string | number; name?: string; zoneId?: string }[]
  playoutProperties: object
  /** Chosen before: they stand there ticked, and stay so. */
  existingItems?: readonly { id: string | number }[]
  hideZoneSelector?: boolean
  options?: {
    enableCreateChannel?: boolean
    header?: string
    saveBtnText?: string
    channelType?: string
    disableContentZone?: boolean
    hidePlayoutProperties?: boolean
  }
}

type ChannelExportModel = { channels: Pick<Channel, 'id' | 'name' | 'type'>[] } | { channelGroups: Named[] }
type Named = Pick<ChannelGroup, 'id' | 'name'>

interface AddChannelsModel {
  /** Those in the group. When people confirm, it gets the newly chosen ones in their place. */
  channels: Named[]
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Answers the new channel or group. */
    razCreateModal: { resolve: { model: NewChannelModel }; result: Channel | ChannelGroup }
    razChannelPicker: { resolve: { model: ChannelPickerModel }; result: void }
    channelExportModal: { resolve: { model: ChannelExportModel }; result: void }
    channelImportModal: { resolve: { networkId?: string }; result: void }
    /** Change the copy that they are given. The icon of a channel that exists is saved too. */
    editChannelIconModal: {
      resolve: { channel: Pick<Channel, 'type'> & Partial<Pick<Channel, 'id'>> & ChannelIcon }
      result: void
    }
    editChannelGroupIconModal: { resolve: { channelGroup: GroupBackground }; result: void }
    editChannelGroupAddChannelsView: {
      resolve: {
        model: AddChannelsModel
        options?: { title?: string; description?: string; channelTypes?: ChannelType }
      }
      result: void
    }
  }
}

type ChannelIcon = Pick<Channel, 'iconColor' | 'customThumbnailResourceId' | 'thumbnailURL' | 'updatedAt'>
type GroupBackground = Pick<ChannelGroup, 'backgroundColor' | 'customBackgroundResourceId' | 'backgroundURL'>

declare module '~/platform/panes' {
  interface Panes {
    channelImportPane: ImportRequest
  }
}

registerDialogs({
  channelExportModal: () => import('./transfer/export-dialog'),
  channelImportModal: () => import('./transfer/import-dialog'),
})

registerPanes({ channelImportPane: () => import('./transfer/import-pane') })
