import { registerDialogs } from '~/platform/dialogs'
import type { NetworkTreeOptions } from './arrange-networks'
import type { ChosenNetwork } from './chosen-network'

interface NetworkPickerModel {
  /** A copy of the chosen location. It gets the new one when people confirm. */
  network: ChosenNetwork
  options?: NetworkTreeOptions
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    networkPickerModal: { resolve: NetworkPickerModel; result: void }
  }
}

registerDialogs({
  networkPickerModal: () => import('./network-picker-modal'),
})
