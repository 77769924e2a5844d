import { registerDialogs } from '~/platform/dialogs'
import type { ResourceType } from '~/platform/enums/raz-enums'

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

declare module '~/platform/dialogs' {
  interface Dialogs {
    userPickerModal: { resolve: { model: UserPickerModel }; result: void }
    dvcDevicePickerModal: { resolve: { model: DevicePickerModel }; result: void }
    dvcDeviceGroupPickerModal: { resolve: { model: DeviceGroupPickerModel }; result: void }
  }
}

/** They come later. */
registerDialogs({})
