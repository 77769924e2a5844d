import { registerDialogs } from '~/platform/dialogs'
import type { ViewerLayer } from './viewer-floor'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Answers the `settingId` of the chosen layer. `currentLayer` is that of the one on show. */
    mapLayerSelectorModal: {
      resolve: { model: { layers: readonly Pick<ViewerLayer, 'name' | 'settingId'>[]; currentLayer?: string } }
      result: string
    }
  }
}

registerDialogs({ mapLayerSelectorModal: () => import('./layer-selector-dialog') })
