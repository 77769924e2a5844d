import type { PlayoutRecord } from '~/data/library/editing/content-editing'
import { registerDialogs } from '~/platform/dialogs'
import type { ChannelType } from '~/platform/enums/raz-enums'

interface ChannelPickerModel {
  /** Gets the chosen channels when people confirm, each with the `zoneId` that was chosen for it. */
  selectedItems: { id: string | number; name?: string; zoneId?: string }[]
  /** Gets how it is to play there. */
  playoutProperties: PlayoutRecord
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
    /** Where in an advanced channel it goes doesn't matter. */
    hideAdvanceChannelDetails?: boolean
  }
}

interface AddChannelsModel {
  /** Those in the group. When people confirm, it gets the newly chosen ones in their place. */
  channels: { id: string; name: string }[]
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    razChannelPicker: { resolve: { model: ChannelPickerModel }; result: void }
    editChannelGroupAddChannelsView: {
      resolve: {
        model: AddChannelsModel
        options?: { title?: string; description?: string; channelTypes?: ChannelType }
      }
      result: void
    }
  }
}

registerDialogs({
  razChannelPicker: () => import('./channel-picker-dialog'),
  editChannelGroupAddChannelsView: () => import('./add-channels-dialog'),
})
