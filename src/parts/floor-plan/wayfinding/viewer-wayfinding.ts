import { observable } from 'mobx'
import { mapApiService } from '~/data/maps/map-api-service'
import type { Resource } from '~/data/reservations/places/resource'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { floorLoader, readFloors } from '../floor-loader'
import { type ViewerFloor, type ViewerLayer, buildFloorList } from '../viewer-floor'
import type { ViewerStore } from '../viewer-store'
import { type WalkingPath, createPathfinding } from './pathfinding'

/** A place that people look for, with the layer on which it lies. */
export interface Destination extends Pick<Resource, 'id' | 'floorId'> {
  sourceObject?: { layerId?: string; layerSettingId?: string }
}

export type ViewerWayfinding = ReturnType<typeof createViewerWayfinding>

/** Ways through a building on the plan of a viewer, which shows the floors that they lead over. */
export function createViewerWayfinding(viewer: ViewerStore) {
  const state = observable(
    { buildingId: '', floors: [] as readonly ViewerFloor[], currentLayerSettingId: '' },
    undefined,
    { deep: false },
  )
  const pathfinding = createPathfinding<ViewerFloor>({
    get floors() {
      return state.floors
    },
    get floor() {
      return viewer.state.selectedFloor
    },
    get layerSettingId() {
      return state.currentLayerSettingId
    },
    get buildingId() {
      return state.buildingId
    },
    onSearch: updateWalkingPath,
    onFloorChange: (floor) => viewer.selectFloor(floor),
    onVisibleFloorChange: (floorIds) => change(viewer.state, { visibleFloorIds: floorIds ?? undefined }),
  })
  let newest = {}

  /** Draws the way and marks its ends, as large as all of it can be seen. */
  function updateWalkingPath(walkingPath: WalkingPath | null, resourceIds: readonly string[] = []): void {
    change(viewer.state, { walkingPath: walkingPath ?? undefined })
    viewer.selectResources(resourceIds)
    if (walkingPath) viewer.zoomInToResource([walkingPath.id, ...resourceIds], Infinity)
  }

  /** All floors with their paths, and the one on show where the place lies. */
  async function loadBuildingPathfinding(buildingId: string, destination: Destination): Promise<void> {
    const mine = (newest = {})
    const fail = (message: string): never => {
      if (mine === newest) viewer.fail(message, () => loadBuildingPathfinding(buildingId, destination))
      throw new Error(message)
    }
    const { layerId, layerSettingId = '' } = destination.sourceObject ?? {}
    change(state, { buildingId, floors: [], currentLayerSettingId: layerSettingId })
    change(viewer.state, { isLoading: true })
    pathfinding.readEntrance()

    const known = await readFloors(buildingId).catch(() =>
      fail(t('EMPLOYEEAPP.RESERVATIONS.MAP.FLOORS_FAILED', 'The floors of this building didn’t load.')),
    )
    if (known.length === 0) fail(t('EMPLOYEEAPP.RESERVATIONS.MAP.NO_FLOORS', 'No floors at specified location'))
    const floors = buildFloorList(known)
    // Where something is missing, no way leads; all others stay.
    await Promise.allSettled(floors.map(loadFloorLayersData))
    if (mine !== newest) return

    const floor = floors.find(({ id }) => id === destination.floorId) ?? floors[0]
    const isHidden = layerId && !floor?.visibleLayerIds?.includes(layerId)
    if (!floor || isHidden) return fail(t('EMPLOYEEAPP.RESERVATIONS.MAP.FLOOR_HIDDEN', 'Error loading floor.'))
    floors.forEach(showCurrentLayer)
    change(state, { floors })
    change(viewer.state, { buildingId, floors, hasNoFloors: false })
    await viewer.selectFloor(floor)
  }

  /** A floor that lacks the layer keeps its own. */
  function showCurrentLayer(floor: ViewerFloor): void {
    const currentLayer = floor.layers.find(({ settingId }) => settingId === state.currentLayerSettingId)
    if (currentLayer) change(floor, { currentLayer })
  }

  return {
    pathfinding,
    loadBuildingPathfinding,

    /** After somebody has chosen another floor: its part of the way. */
    followFloor(): void {
      if (!viewer.getHost().options.showPathfinder) return
      if (pathfinding.isMultiFloorSearch()) pathfinding.resetFloorNavigation()
      else pathfinding.recalculatePathfinding()
    },

    /** Paths belong to layers, so on another one people begin anew. */
    followLayer(layerSettingId: string): void {
      if (!viewer.getHost().options.showPathfinder) return
      change(state, { currentLayerSettingId: layerSettingId })
      state.floors.forEach(showCurrentLayer)
      pathfinding.resetPathfindingResources()
      pathfinding.readEntrance()
    },
  }
}

async function loadFloorLayersData(floor: ViewerFloor): Promise<void> {
  await floorLoader.loadFloorLayers(floor)
  await Promise.allSettled(
    floor.layers.flatMap((layer) => [floorLoader.loadLayerData(floor.id, layer), loadLayerPathData(floor.id, layer)]),
  )
}

async function loadLayerPathData(floorId: string, layer: ViewerLayer): Promise<void> {
  const { items } = await mapApiService.getPathByLayer(floorId, layer.settingId)
  change(layer, { path: items[0] })
}
