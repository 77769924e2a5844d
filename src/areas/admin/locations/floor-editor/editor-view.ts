import { observable } from 'mobx'
import type { FloorPlanEditorApi } from '~/kit/floor-plan/editing/floor-plan-editor-api'
import { mediaQueries } from '~/kit/styles/tokens'
import { change } from '~/platform/records'
import type { EditorItem } from './plan/plan-items'
import type { FloorStore } from './store/floor-store'
import { createDefaultViewEditor } from './drawing/default-view-editor'

/** How somebody looks at the floor that they edit. Nothing of it is stored. */
export interface ViewState {
  /** Steers the plan once it is there. */
  api: FloorPlanEditorApi<EditorItem> | undefined
  zoom: number
  /** The next tap adds to what is chosen, as Ctrl does: phones have no such key. */
  isChoosingMore: boolean
  /** Where there is no room beside the plan, the list opens above it. */
  isListOpen: boolean
  /** The address of a drawing that didn't load. */
  lostDrawing: string | undefined
  /** How often the drawing has been asked for again. */
  drawingAttempts: number
}

export type EditorView = ReturnType<typeof createEditorView>

export function createEditorView(store: FloorStore) {
  const state = observable<ViewState>(
    {
      api: undefined,
      zoom: 1,
      isChoosingMore: false,
      isListOpen: false,
      lostDrawing: undefined,
      drawingAttempts: 0,
    },
    undefined,
    { deep: false },
  )
  const defaultView = createDefaultViewEditor(store, () => state.api)

  return {
    state,
    defaultView,
    setApi: (api: FloorPlanEditorApi<EditorItem>) => change(state, { api, zoom: api.poiLayerApi.getZoom() }),
    /** For the keyboard, when what it was in is gone. */
    focusPlan: () => document.querySelector<HTMLElement>('main [role=application]')?.focus(),
    tryDrawingAgain: () => change(state, { lostDrawing: undefined, drawingAttempts: state.drawingAttempts + 1 }),
    showItem: (id: string) => state.api?.bringIntoSight(id),
    closeList: () => change(state, { isListOpen: false }),

    /** From then on, the plan and the list are about something else. */
    async openMenu(menu: FloorStore['activeMenu'], isListWanted = false): Promise<void> {
      if (isListWanted) change(state, { isListOpen: !window.matchMedia(mediaQueries.desktop).matches })
      if (menu === store.activeMenu || !(await defaultView.settle())) return
      if (!(await store.menuClick(menu))) return
      change(state, { isChoosingMore: false })
      if (menu !== 'floorPlan') void defaultView.viewModeChange('web')
      state.api?.showDefaultView()
    },
  }
}
