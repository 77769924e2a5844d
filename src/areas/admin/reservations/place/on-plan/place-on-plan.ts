import { floorClient } from '~/data/maps/floor-client'
import { layerClient } from '~/data/maps/layer-client'
import type { PlanShape } from '~/data/maps/map-item'
import type { FloorPlanItem } from '~/kit/floor-plan/floor-plan-item'
import { floorLoader } from '~/parts/floor-plan/floor-loader'
import { floorplanHelper } from '~/parts/floor-plan/items/floorplan-helper'
import {
  createViewerFloor,
  isMultiLayerPlanEnabled,
  type MapPlace,
  planOf,
  type ViewerFloor,
} from '~/parts/floor-plan/viewer-floor'
import type { Dialogs } from '~/platform/dialogs'

type Place = Dialogs['reservationEditResourceFloorplan']['resolve']['model']

export interface DrawnPlace {
  /** Missing when employees see no plan of it. */
  floor?: ViewerFloor
  geoJSON?: PlanShape | null
  /** It lies there already, not only as somebody has drawn it a moment ago. */
  isStored: boolean
}

/** The floor with what lies on it, on the layer where people find the place. */
export async function readPlaceOnPlan({ id, floorId, geoJSON, layerId }: Place): Promise<DrawnPlace> {
  const [known, spot] = await Promise.all([
    floorClient.getFloor(floorId),
    isMultiLayerPlanEnabled() ? layerClient.getEmployeeAppVisiblePoi(id, undefined, floorId) : undefined,
  ])
  const floor = known && createViewerFloor(known, spot?.layer?.id)
  if (!floor) return { geoJSON, isStored: false }
  await floorLoader.loadFloor(floor)
  const stored = layerId ? undefined : planOf(floor).pois.find((place) => place.id === id)?.geoJSON
  return { floor, geoJSON: stored ?? geoJSON, isStored: Boolean(stored) }
}

type Look = Pick<ViewerFloor, 'metadata' | 'theme'>

/** On the plan, the place goes by this: a new one has no id yet. */
export const ownId = 'own'

export const drawPlace = (
  { name, type, subType, geoJSON }: Place,
  { metadata, theme }: Look,
): FloorPlanItem | undefined =>
  geoJSON
    ? floorplanHelper.generateFpeItem({ id: ownId, name, type, subType, geoJSON }, { floor: { metadata }, theme })
    : undefined

/** What lies around it, for people to find their way. */
export const drawOthers = (
  places: readonly MapPlace[] = [],
  id: string | undefined,
  { metadata, theme }: Look,
): FloorPlanItem[] =>
  places
    .filter((place) => place.id !== id && place.geoJSON)
    .map(({ id, name, type = 'POI', subType, geoJSON, style }) =>
      floorplanHelper.generateFpeItem({ id, name, type, subType, geoJSON, style }, { floor: { metadata }, theme }),
    )
