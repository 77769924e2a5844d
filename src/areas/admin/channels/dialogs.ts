import type { Channel, ChannelGroup } from '~/data/channels/channel'
import type { ImportRequest } from '~/data/channels/channel-import'
import type { DeviceTemplate } from '~/data/playlists/device-template'
import type { ChangeSetDecision, PlaylistItem } from '~/data/playlists/playlist'
import { registerDialogs } from '~/platform/dialogs'
import { registerPanes } from '~/platform/panes'
import type { ChannelType } from '~/platform/enums/raz-enums'

interface NewChannelModel {
  channel: { type: ChannelType | 'channelgroup' }
  options?: { header?: string; networkId?: string | number }
}

type ChannelExportModel = { channels: Pick<Channel, 'id' | 'name' | 'type'>[] } | { channelGroups: Named[] }
type Named = Pick<ChannelGroup, 'id' | 'name'>

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Answers the new channel or group. */
    razCreateModal: { resolve: { model: NewChannelModel }; result: Channel | ChannelGroup }
    channelExportModal: { resolve: { model: ChannelExportModel }; result: void }
    templatePreviewModal: { resolve: { template: DeviceTemplate }; result: void }
    channelImportModal: { resolve: { networkId?: string }; result: void }
    /** Change the copy that they are given. The icon of a channel that exists is saved too. */
    editChannelIconModal: {
      resolve: { channel: Pick<Channel, 'type'> & Partial<Pick<Channel, 'id'>> & ChannelIcon }
      result: void
    }
    editChannelGroupIconModal: { resolve: { channelGroup: GroupBackground }; result: void }
    /** Saves a text for a zone of texts; one that is there already when it gets an `item`. */
    playlistTickerModal: {
      resolve: { channel: Pick<Channel, 'id'>; zoneId: string | undefined; item?: PlaylistItem }
      result: true
    }
    /** Asks whether all requests are granted ("approveall") or refused. */
    razApprovalModal: {
      resolve: { config: { operation: string; count: number } }
      result: Required<Pick<ChangeSetDecision, 'status' | 'comments'>>
    }
    /** For a playlist that gives up its zones: whether all that plays there stays, or only what is in the default zone. */
    editChannelDeviceTemplateConfirmationModal: {
      resolve: { currentTemplate: DeviceTemplate }
      result: 'merge' | 'delete'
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
  razCreateModal: () => import('./creation/create-dialog'),
  editChannelIconModal: () => import('./creation/channel-icon-dialog'),
  editChannelGroupIconModal: () => import('./creation/channel-group-icon-dialog'),
  playlistTickerModal: () => import('./playlist/items/ticker-dialog'),
  razApprovalModal: () => import('./playlist/items/approval/approval-dialog'),
  editChannelDeviceTemplateConfirmationModal: () => import('./editor/template-change-dialog'),
  channelExportModal: () => import('./transfer/export-dialog'),
  channelImportModal: () => import('./transfer/import-dialog'),
  templatePreviewModal: () => import('./settings/template-preview-dialog'),
})

registerPanes({ channelImportPane: () => import('./transfer/import-pane') })
