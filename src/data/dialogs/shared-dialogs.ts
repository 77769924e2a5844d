import type { ChannelType, ResourceType } from '~/platform/enums/raz-enums'

// The dialogs that several areas open, and what they are given. Each belongs to one area, which registers it. They write
// what people chose into the record that they were given.

type Id = string | number

/** What a picker's list shows of a user, a group or a device. */
interface PickedItem {
  id: Id
  name: string
  type?: string
  resourceType?: ResourceType
  icon?: unknown
}

interface PickedUser extends PickedItem {
  email?: string
  sourceItem?: unknown
}

interface UserPickerModel {
  selectedItems: PickedUser[]
  options?: {
    /** "user", "usergroup" or "user,usergroup". */
    type?: string
    title?: string
    requiresEmail?: boolean
    /** Only people with one of these roles, such as "NetworkAdmin", in these locations. */
    roles?: string | string[]
    roleScopeNetworkIds?: Id | Id[]
    statuses?: string[]
  }
}

interface DevicePickerModel {
  selectedItems: PickedItem[]
  options?: { includeSubnetworks?: boolean; title?: string; type?: string }
}

interface DeviceGroupPickerModel {
  networkId?: Id
  selectedItem?: { id?: Id; name?: string } | null
}

interface NetworkPickerModel {
  /** A copy of the chosen location. */
  network: { id?: Id; name?: string; type?: string }
  options?: object
}

interface ChannelPickerModel {
  selectedItems: { id: Id; name?: string }[]
  playoutProperties: object
  options?: {
    enableCreateChannel?: boolean
    header?: string
    saveBtnText?: string
    channelType?: string
    disableContentZone?: boolean
  }
}

interface ContentPickerModel {
  selectedContents: { id: Id }[]
  title?: string
  options?: { addFolderDisabled?: boolean }
}

interface AssignChannelModel {
  /** Without an id when there is none, before or afterwards. */
  channel: { id?: Id; name?: string; sourceItem?: unknown }
  singleChannel: true
  networkId?: Id
  options?: {
    title?: string
    clearSelection?: boolean
    channelTypes?: 'playlist' | ChannelType[]
    excludeNoChannel?: boolean
    includeSubnetworks?: boolean
  }
}

type ChannelExportModel = { channels: object[] } | { channelGroups: object[] }

interface PlayoutPropertiesModel {
  /** A copy of the playlist's item. */
  item?: object
  channel?: object
  zone?: object
  showAudio?: boolean
  playoutProperties: object
  inheritedPlayoutProperties?: object
}

interface FolderFiltersModel {
  folder: object
  inheritedPlayoutProperties?: object
}

interface ProfileModel {
  /** In small letters: "channel", "channelgroup", "user", "usergroup", "device", "devicegroup", "network". */
  type: string
  id: Id
  name?: string
  channel?: { id?: Id; channelGroups?: { id: Id }[] }
}

interface PassportModel {
  categories: string[]
  application: null
  supportedTypes?: string[]
}

interface SearchIntegrationsModel {
  data: unknown
  /** Through which the dialog shows its toasts. */
  onToast?(toast: unknown): void
}

interface CardPlace {
  libraryId?: Id
  /** 0 is the root of a library. */
  folderId?: Id
}

interface NewChannelModel {
  channel: { type: ChannelType }
  options?: { header?: string; networkId?: Id }
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    profileModal: { resolve: { model: ProfileModel }; result: unknown }
    passportCreateModal: {
      resolve: { model: PassportModel }
      result: { status: 'success'; passport: object } | { status: 'failed' }
    }
    playlistFolderFiltersModal: { resolve: FolderFiltersModel; result: unknown }
    employeeAppSearchIntegrationsEditModal: { resolve: { model: SearchIntegrationsModel }; result: unknown }
    browseUserSettingsModal: { resolve: { model: { initialTab?: string } }; result: unknown }
    userPickerModal: { resolve: { model: UserPickerModel }; result: void }
    dvcDevicePickerModal: { resolve: { model: DevicePickerModel }; result: void }
    dvcDeviceGroupPickerModal: { resolve: { model: DeviceGroupPickerModel }; result: void }
    networkPickerModal: { resolve: NetworkPickerModel; result: void }
    razChannelPicker: { resolve: { model: ChannelPickerModel }; result: void }
    razCreateModal: { resolve: { model: NewChannelModel }; result: unknown }
    clmContentPickerModal: { resolve: { model: ContentPickerModel }; result: void }
    nwkAssignChannelModal: { resolve: { model: AssignChannelModel }; result: void }
    channelExportModal: { resolve: { model: ChannelExportModel }; result: void }
    playoutPropertiesModal: { resolve: PlayoutPropertiesModel; result: void }
    clmCreateBrowseModal: {
      resolve: {
        librarySettings?: CardPlace
        options?: { title?: string; showTemplates?: boolean; showBrowse?: boolean }
      }
      /** What was made or chosen stands in `content`. */
      result: unknown
    }
    clmFullPreviewModal: { resolve: { content: object }; result: void }
  }
}
