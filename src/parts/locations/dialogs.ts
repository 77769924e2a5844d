import { registerDialogs } from '~/platform/dialogs'
import type { NetworkTreeOptions } from './arrange-networks'
import type { ChosenNetwork } from './chosen-network'

interface NetworkPickerModel {
  /** A copy of the chosen location. It gets the new one when people confirm. */
  network: ChosenNetwork
  options?: NetworkTreeOptions
}

interface LocationPickerOptions extends Pick<
  NetworkTreeOptions,
  'includeFloors' | 'excludeTypes' | 'excludeBranches' | 'networkAdminOnly' | 'disabledTooltip'
> {
  /** "Select Location" without one. */
  title?: string
  confirmLabel?: string
  selectedNode?: ChosenNetwork
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    networkPickerModal: { resolve: NetworkPickerModel; result: void }
    /** Answers the chosen location or floor. */
    mapLocationPickerModal: { resolve: { options?: LocationPickerOptions }; result: ChosenNetwork }
  }
}

registerDialogs({
  networkPickerModal: () => import('./network-picker-modal'),
  mapLocationPickerModal: () => import('./location-picker-modal'),
})
