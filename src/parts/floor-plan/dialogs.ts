import { registerDialogs } from '~/platform/dialogs'
import type { ViewerLayer } from './viewer-floor'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Answers the `settingId` of the chosen layer. `currentLayer` is that of the one on show. */
    mapLayerSelectorModal: {
      resolve: { model: { layers: readonly Pick<ViewerLayer, 'name' | 'settingId'>[]; currentLayer?: string } }
      result: string
    }
    /** Which ways somebody prefers. `onChange` hears of each change at once. */
    pathfindingFilterMobileModal: {
      resolve: { model: { avoidStairs: boolean; onChange: (changed: { avoidStairs: boolean }) => void } }
      result: unknown
    }
  }
}

registerDialogs({
  mapLayerSelectorModal: () => import('./layer-selector-dialog'),
  pathfindingFilterMobileModal: () => import('./wayfinding/pathfinding-filter-dialog'),
})
