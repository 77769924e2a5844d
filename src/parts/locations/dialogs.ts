import { registerDialogs } from '~/platform/dialogs'

interface NetworkPickerModel {
  /** A copy of the chosen location. */
  network: { id?: string | number; name?: string; type?: string }
  options?: object
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    networkPickerModal: { resolve: NetworkPickerModel; result: void }
  }
}

/** It comes later. */
registerDialogs({})
