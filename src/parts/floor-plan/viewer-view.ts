import type { FloorPlanApi } from '~/kit/floor-plan/floor-plan-api'
import { DEFAULT_ZOOM, ZONE_ZOOM_SWITCH, ZOOM_STEP } from '~/kit/floor-plan/plan-view'
import { change } from '~/platform/records'
import type { ViewerItem } from './plan-drawing'

/** What people see of the plan on show, and what looks picked there. */
export function createViewerView(state: { items: readonly ViewerItem[]; selectedIds: readonly string[] }) {
  let fpeApi: FloorPlanApi<ViewerItem> | undefined

  const hasZones = () => state.items.some(({ type }) => type === 'Zone')

  /** Comes near enough for zones to make room for the places in them. */
  function uncoverPlaces(): void {
    if (hasZones() && fpeApi && fpeApi.poiLayerApi.getZoom() < ZONE_ZOOM_SWITCH) fpeApi.setZoom(ZONE_ZOOM_SWITCH)
  }

  const zoomBy = (factor: number) => fpeApi?.setZoom(Math.max(DEFAULT_ZOOM, fpeApi.poiLayerApi.getZoom() * factor))

  return {
    /** The canvas, once it is there. Each plan has one of its own. */
    getFpeApi: () => fpeApi,
    setFpeApi(next: FloorPlanApi<ViewerItem>): void {
      fpeApi = next
      next.selectItems(state.selectedIds)
    },
    hasZones,
    uncoverPlaces,

    /** Frames these places: `share` is how much of the plan's width or height they take. */
    zoomInToResource(ids: string | readonly string[], share?: number): void {
      const list = [ids].flat()
      // What has just been drawn reaches the canvas after this turn.
      window.setTimeout(() => {
        fpeApi?.zoomInToItems(list, share ?? (list.length > 1 ? 0.8 : 0.2))
        uncoverPlaces()
      })
    },

    /** Exactly these look picked; none clears. */
    selectResources(selectedIds: readonly string[] = []): void {
      change(state, { selectedIds })
      fpeApi?.selectItems(selectedIds)
    },

    resetZoom: () => fpeApi?.showDefaultView(),
    zoomIn: () => zoomBy(ZOOM_STEP),
    zoomOut: () => zoomBy(1 / ZOOM_STEP),
  }
}
