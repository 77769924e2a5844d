import { observable } from 'mobx'
import type { FloorLayer, LayerNode, LayerZone, Path } from '~/data/maps/floor-layer'
import { findPlanAddresses } from '~/data/maps/map-item-mapper'
import type { MapMetadata } from '~/data/maps/map-item'
import type { MapTheme } from '~/data/maps/map-theme'
import type { POI } from '~/data/maps/poi'
import type { Zone } from '~/data/maps/zone'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { byName } from '~/platform/texts/order'

/** A place as the floor's map has it. On layers it goes by the id that bookings have for it; the node's own is `nodeId`. */
export type MapPlace = POI | (LayerNode & { nodeId: string })
export type MapZone = Zone | LayerZone

/** What there is to draw. It may come later than the record, so watch it. */
interface PlanContent {
  floorPlanUrl?: string
  metadata?: MapMetadata
  pois: readonly MapPlace[]
  zones: readonly MapZone[]
  theme?: MapTheme
  isLoaded: boolean
}

/** A layer that employees see on a floor. */
export interface ViewerLayer extends PlanContent, Pick<FloorLayer, 'name' | 'settingId' | 'position'> {
  id: string
  /** Where people can walk. Only wayfinding reads it. */
  path?: Path
}

/** A floor with a plan of its own, or with one for each layer: `planOf` has the one that counts. */
export interface ViewerFloor extends PlanContent {
  id: string
  name: string
  floorNumber: number
  floorPlanThumbnailUrl?: string
  /** The layers that employees see. Only where floors have layers. */
  visibleLayerIds?: readonly string[]
  /** The layer to begin with. */
  firstLayerId?: string
  /** Empty until the floor is loaded. */
  layers: readonly ViewerLayer[]
  currentLayer?: ViewerLayer
}

/** What the server knows of a floor, however it was asked. */
export interface KnownFloor {
  id: string
  name: string
  floorNumber?: number
  floorPlanContentId?: string | null
  metadata?: MapMetadata
}

/** Whether floors show layers, each with a plan of its own. */
export const isMultiLayerPlanEnabled = (): boolean =>
  featureService.isFeatureSupported(PlatformEnums.Features.ReservationMultiLayerFloor)

/** What is drawn of a floor now. */
export const planOf = (floor: ViewerFloor): PlanContent => floor.currentLayer ?? floor

/** Whether it's known that the floor's plan doesn't show this place or zone. */
export function isMissingOn(floor: ViewerFloor, id: string): boolean {
  const { pois, zones, isLoaded } = planOf(floor)
  return isLoaded && !pois.some((one) => one.id === id && one.geoJSON) && !zones.some((one) => one.id === id)
}

/** By number, and by name where floors have the same one. Those that employees don't see are left out. */
export const buildFloorList = (floors: readonly KnownFloor[], onlyFloorId?: string): ViewerFloor[] =>
  floors
    .filter(({ id }) => !onlyFloorId || id === onlyFloorId)
    .flatMap((floor) => createViewerFloor(floor) ?? [])
    .toSorted((one, other) => one.floorNumber - other.floorNumber || byName(one, other))

/** Nothing for a floor that employees don't see, or not on this layer. */
export function createViewerFloor(floor: KnownFloor, layerId?: string | null): ViewerFloor | undefined {
  const hasLayers = isMultiLayerPlanEnabled()
  const listed = floor.metadata?.employeeAppVisibleLayers
  const visibleLayerIds = hasLayers && listed ? String(listed).split(',') : []
  const firstLayerId = layerId || visibleLayerIds[0]
  if (hasLayers && !visibleLayerIds.some((id) => id === firstLayerId)) return undefined

  const addresses = findPlanAddresses(floor.floorPlanContentId)
  const { id, name, floorNumber = 0, metadata } = floor
  return observable<ViewerFloor>(
    {
      id,
      name,
      floorNumber,
      // The layers have their own.
      metadata: hasLayers ? undefined : metadata,
      floorPlanUrl: hasLayers ? undefined : addresses?.floorPlanUrl,
      floorPlanThumbnailUrl: addresses?.floorPlanThumbnailUrl,
      visibleLayerIds: hasLayers ? visibleLayerIds : undefined,
      firstLayerId: hasLayers ? firstLayerId : undefined,
      currentLayer: undefined,
      layers: [],
      pois: [],
      zones: [],
      theme: undefined,
      isLoaded: false,
    },
    undefined,
    { deep: false },
  )
}
