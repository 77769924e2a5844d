import type { DeviceTargetOptions, UserTargetOptions } from '~/data/targets/target-directory'
import type { TargetSource } from '~/data/targets/target'
import type { DeviceRule, UserRule } from '~/data/targets/target-rules'
import type { UserTagsOptions } from '~/data/targets/user-tags'
import { registerDialogs } from '~/platform/dialogs'
import type { ResourceType } from '~/platform/enums/raz-enums'

/** What a picker's list shows of a user, a group, a device or a location. */
export interface PickedItem {
  id: string
  name: string
  /** Its kind, under both names. */
  type?: ResourceType
  resourceType?: ResourceType
  icon?: unknown
}

export interface PickedDevice extends PickedItem {
  source?: TargetSource | null
}

export interface PickedUser extends PickedItem {
  email?: string
  /** The user or the user group. */
  sourceItem?: TargetSource | null
}

/** Those who are chosen already. It gets the new choice when people apply it. */
interface PickerModel<Item, Options> {
  selectedItems: Item[]
  options?: Options & { title?: string }
}

interface DeviceGroupPickerModel {
  /** The current one when missing. */
  networkId?: string
  selectedItem?: { id?: string; name?: string } | null
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    userPickerModal: { resolve: { model: PickerModel<PickedUser, UserTargetOptions> }; result: void }
    dvcDevicePickerModal: { resolve: { model: PickerModel<PickedDevice, DeviceTargetOptions> }; result: void }
    dvcDeviceGroupPickerModal: { resolve: { model: DeviceGroupPickerModel }; result: void }
    /** Without a rule they make a new one. */
    deviceCreateCustomRule: { resolve: { rule?: DeviceRule }; result: DeviceRule }
    userCreateCustomRule: { resolve: { rule?: UserRule; suggestions?: UserTagsOptions }; result: UserRule }
  }
}

registerDialogs({
  userPickerModal: () => import('./user-picker-modal'),
  dvcDevicePickerModal: () => import('./device-picker-modal'),
  dvcDeviceGroupPickerModal: () => import('./device-group-picker-modal'),
  deviceCreateCustomRule: () => import('./device-create-custom-rule'),
  userCreateCustomRule: () => import('./user-create-custom-rule'),
})
