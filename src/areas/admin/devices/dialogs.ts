import type { Device } from '~/data/devices/device'
import type { AdvancedOptions } from '~/data/devices/registration/registration'
import type { RegistrationList } from '~/data/devices/registration/registration-list'
import { registerDialogs } from '~/platform/dialogs'
import { registerPanes } from '~/platform/panes'

interface WebexLinkModel {
  /** Null: the dialog asks for it. */
  url: string | null
  channelId?: string
  networkId: string
  advancedOptions: AdvancedOptions
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Registers a display, by a `code` that is known already or one that people type. */
    dvcRegisterDeviceModal: { resolve: { code?: string }; result: void }
    /** Shows the address at which room phones and the like register themselves. */
    webexRegistrationUrlModal: { resolve: { model: WebexLinkModel }; result: void }
    /** What a display shows now. */
    dvcPreviewModal: { resolve: { device: Device }; result: void }
    /** Asks for changes that fit one display or several. */
    dvcTagsModal: { resolve: { devices: readonly Device[] }; result: { addedTags: string[]; removedTags: string[] } }
    dvcImportPropertiesModal: { resolve: { deviceId: string }; result: void }
  }
}

declare module '~/platform/panes' {
  interface Panes {
    deviceImportNotificationPane: RegistrationList
  }
}

registerDialogs({
  dvcRegisterDeviceModal: () => import('./registration/register-dialog'),
  dvcPreviewModal: () => import('./directory/preview-dialog'),
  webexRegistrationUrlModal: () => import('./fleets/webex-link-dialog'),
  dvcTagsModal: () => import('./directory/tags-dialog'),
  dvcImportPropertiesModal: () => import('./device/properties/import-dialog'),
})

registerPanes({ deviceImportNotificationPane: () => import('./registration/registration-pane') })
