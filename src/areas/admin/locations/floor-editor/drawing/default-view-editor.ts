import { observable, runInAction } from 'mobx'
import type { FloorPlanApi } from '~/kit/floor-plan/floor-plan-api'
import { DEFAULT_ZOOM, MAX_ZOOM, type PlanView } from '~/kit/floor-plan/plan-view'
import { type ViewMode, isGiven, readViewFor, viewKeys } from '~/parts/floor-plan/default-view'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { askToApply } from '../store/ask-to-apply'
import type { EditedPlan } from '../store/edited-floor'
import type { FloorStore } from '../store/floor-store'

interface Steered extends Pick<FloorPlanApi, 'showDefaultView'> {
  poiLayerApi: Pick<FloorPlanApi['poiLayerApi'], 'getCenterPoint' | 'setCenterPoint'>
}

export type DefaultViewEditor = ReturnType<typeof createDefaultViewEditor>

/** Decimals that are stored of a view. */
const VALUE_DECIMALS = 4

/** Lets people choose what a plan shows first, on large screens and on phones. It is stored with the drawing. */
export function createDefaultViewEditor(
  store: Pick<FloorStore, 'changeMetadata'> & { plan: Pick<EditedPlan, 'metadata'> | undefined },
  getApi: () => Steered | undefined,
) {
  const state = observable({
    viewMode: 'web' as ViewMode,
    isEditing: false,
    /** What the plan shows now, for the fields. */
    current: { x: 0, y: 0, zoom: DEFAULT_ZOOM } as PlanView,
  })
  let timer: ReturnType<typeof setTimeout> | undefined

  const readCurrent = () => {
    const current = getApi()?.poiLayerApi.getCenterPoint()
    if (current) change(state, { current })
  }
  const stopEditPosition = () => {
    clearTimeout(timer)
    change(state, { isEditing: false })
  }

  const editor = {
    state,
    get hasStoredView() {
      const { metadata } = store.plan ?? {}
      return [viewKeys.web, viewKeys.mobile].some((keys) => Object.values(keys).some((key) => isGiven(metadata?.[key])))
    },

    startEditPosition(): void {
      change(state, { isEditing: true })
      readCurrent()
    },

    /** The fields follow, once the plan has come to rest. */
    onFpeZoomUpdate(): void {
      if (!state.isEditing) return
      clearTimeout(timer)
      timer = setTimeout(readCurrent, 100)
    },

    /** Somebody has typed one of the numbers. */
    onFloorPlanPositionChange(typed: Partial<PlanView>): void {
      const layer = getApi()?.poiLayerApi
      if (!layer) return
      const next = { ...layer.getCenterPoint(), ...typed }
      layer.setCenterPoint({ ...next, zoom: Math.min(MAX_ZOOM, Math.max(DEFAULT_ZOOM, next.zoom)) })
      readCurrent()
    },

    onApplyFloorPositionClick(): void {
      const view = getApi()?.poiLayerApi.getCenterPoint()
      if (!view) return
      const keys = viewKeys[state.viewMode]
      const isCentered = view.x === 0 && view.y === 0
      const write = (value: number) => value.toFixed(VALUE_DECIMALS)
      store.changeMetadata({
        [keys.zoom]: view.zoom === DEFAULT_ZOOM ? null : write(view.zoom),
        [keys.x]: isCentered ? null : write(view.x),
        [keys.y]: isCentered ? null : write(view.y),
      })
      stopEditPosition()
    },

    onCancelPositionClick(): void {
      stopEditPosition()
      getApi()?.showDefaultView()
    },

    /** For large screens and for phones. */
    resetFloorPlanPositionToDefault(): void {
      const keys = [viewKeys.web, viewKeys.mobile].flatMap((keys) => Object.values(keys))
      store.changeMetadata(Object.fromEntries(keys.map((key) => [key, null])))
      stopEditPosition()
      getApi()?.poiLayerApi.setCenterPoint(null)
    },

    async viewModeChange(viewMode: ViewMode): Promise<void> {
      if (viewMode === state.viewMode || !(await editor.settle())) return
      runInAction(() => (state.viewMode = viewMode))
    },

    /**
     * Before people go on to something else: takes over the view that they have begun to choose, or drops it. Answers
     * whether they go on.
     */
    settle: async (): Promise<boolean> =>
      !state.isEditing ||
      askToApply(
        t(
          'MAPS.EDITOR.VIEW_NOT_APPLIED',
          'The changes on the default floor plan zoom and position have not been applied. Do you want to apply or discard the zoom and position values?',
        ),
        { apply: editor.onApplyFloorPositionClick, discard: editor.onCancelPositionClick },
      ),

    /** Where the plan opens, on the screen that people set it for. */
    getStoredView: () => readViewFor(state.viewMode, store.plan?.metadata),
  }
  return editor
}
