import { registerDialogs } from '~/platform/dialogs'
import type { FloorChoice } from './floor-pills'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Answers the chosen floor. */
    floorSelectorMobileModal: {
      resolve: {
        model: {
          floors: readonly FloorChoice[]
          currentFloor?: FloorChoice | null
          visibleFloorIds?: readonly string[]
        }
      }
      result: FloorChoice
    }
  }
}

registerDialogs({ floorSelectorMobileModal: () => import('./floor-selector-dialog') })
