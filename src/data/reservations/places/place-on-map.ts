import { buildingClient } from '~/data/maps/building-client'
import { floorActions } from '~/data/maps/floor-actions'
import { floorClient } from '~/data/maps/floor-client'
import type { LayerNode } from '~/data/maps/floor-layer'
import { layerClient } from '~/data/maps/layer-client'
import { layerMapper } from '~/data/maps/layer-mapper'
import { mapEvents } from '~/data/maps/map-events'
import type { MediaAsset, PlanShape } from '~/data/maps/map-item'
import { placeClient } from '~/data/maps/place-client'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { MapEnums } from '~/platform/enums/map-enums'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { featureService } from '~/platform/features/feature-service'
import { emptyGuid } from '~/platform/guids'
import { criteriaHelper } from '~/platform/requests/criteria'
import type { Resource } from './resource'

/** What the maps keep of a place, as far as somebody has changed it. */
export interface MapEdit {
  /** Where a new photo has been uploaded to. An empty text takes the old one away. */
  photoContentUrl?: string
  /** Where it lies now on its floor's plan, and, on floors with layers, on which of the account's. */
  geoJSON?: PlanShape
  layerId?: string
  floorNumber?: number
  /** Where a new plan of the floor has been uploaded to. An empty text takes the old one away. */
  floorPlanUrl?: string
}

type PlacedResource = Pick<Resource, 'id' | 'name' | 'type' | 'floorId'> & Partial<Resource>

/** Reads what the maps have of a place, and saves what is new in it. What lies on no floor is on no map. */
export async function saveOnMap(place: PlacedResource, edit: MapEdit): Promise<void> {
  const { Building, Floor, Zone } = RAZEnums.NetworkType
  if (place.type === Floor) return saveFloor(place, edit)
  if (place.type === Building) return savePhotoOfBuilding(place.id, edit.photoContentUrl)
  const isNew = edit.photoContentUrl !== undefined || edit.geoJSON !== undefined
  if (!isNew || !place.floorId || place.type === Zone) return undefined
  const node = isMultiLayered() ? await findNode(place, edit) : undefined
  return node ? saveOnLayer(place.floorId, node, edit) : saveOnPlan(place.id, edit)
}

/** Tells all trees and maps that a location, a floor or a zone is called otherwise. */
export function announceName({ id, name, type, networkId: buildingId, floorId }: PlacedResource): void {
  const { NetworkUpdate, FloorUpdate } = ConsoleEventEnums.Maps
  const { Floor, Zone } = RAZEnums.NetworkType
  const state = 'success'
  if (type === Floor) return mapEvents.fireEvent({ type: FloorUpdate, state, item: { id, name, buildingId } })
  // Whoever shows a floor has its zones from there.
  if (type === Zone && floorId) {
    return mapEvents.fireEvent({ type: FloorUpdate, state, item: { id: floorId, buildingId } })
  }
  return workspaces.includes(type)
    ? undefined
    : mapEvents.fireEvent({ type: NetworkUpdate, state, item: { id, name, type } })
}

const workspaces: readonly string[] = ['Room', 'Space', 'POI']

async function saveFloor({ id, name }: PlacedResource, { floorNumber, floorPlanUrl }: MapEdit): Promise<void> {
  if (floorNumber === undefined && floorPlanUrl === undefined) return
  const { metadata } = (floorPlanUrl && (await floorClient.getFloor(id))) || {}
  const floorPlanContentId = floorPlanUrl === '' ? emptyGuid() : undefined
  await floorActions.updateFloor({ id, name, floorNumber, floorPlanUrl, floorPlanContentId, metadata })
}

async function savePhotoOfBuilding(id: string, photoContentUrl: string | undefined): Promise<void> {
  const building = photoContentUrl === undefined ? null : await buildingClient.getBuilding(id)
  if (!building) return
  const mediaAssets = replacePhoto(building.mediaAssets, MapEnums.BuildingAsset.BuildingPhoto, photoContentUrl)
  await buildingClient.updateBuilding({ ...building, mediaAssets })
}

async function saveOnPlan(id: string, edit: MapEdit): Promise<void> {
  const poi = await placeClient.getPOI(id)
  if (poi) await placeClient.updatePOI(withEdit(poi, edit))
}

async function saveOnLayer(floorId: string, { node, layerId }: NodeOnLayer, edit: MapEdit): Promise<void> {
  const items = layerMapper.mapNodesToLayerSettings([withEdit(node, edit)])
  await layerClient.upsertLayerNodes(floorId, layerId, items)
}

interface NodeOnLayer {
  node: Partial<LayerNode>
  layerId: string
}

/** Where a place lies on the layer that is meant, or on its first. One that wasn't drawn there yet begins anew. */
async function findNode(place: PlacedResource, { layerId, geoJSON }: MapEdit): Promise<NodeOnLayer | undefined> {
  const filters = { settingIds: place.id, floorIds: place.floorId }
  const { items } = await layerClient.getNodes(criteriaHelper.createCriteria({ limit: 100, filters }))
  const node = items.find(({ layerSettingId }) => layerSettingId === layerId) ?? (layerId ? undefined : items[0])
  if (node?.layerSettingId) return { node, layerId: node.layerSettingId }
  if (!layerId || !geoJSON) return undefined
  const { name, description, type, subType, facilities } = place
  const { PointOfInterest: nodeType } = MapEnums.NodeType
  return { node: { settingId: place.id, nodeType, name, description, type, subType, facilities }, layerId }
}

/** Only whoever has moved may have left their zone. */
const withEdit = <Node extends { mediaAssets?: MediaAsset[] }>(
  node: Node,
  { photoContentUrl, geoJSON }: MapEdit,
): Node => ({
  ...node,
  ...(photoContentUrl !== undefined && {
    mediaAssets: replacePhoto(node.mediaAssets, MapEnums.PoiAsset.RoomPhoto, photoContentUrl),
  }),
  ...(geoJSON && { geoJSON, zoneId: null, zoneName: null }),
})

function replacePhoto(assets: readonly MediaAsset[] = [], key: string, photoContentUrl = ''): MediaAsset[] {
  const before = assets.findIndex((asset) => asset.key === key)
  const others = assets.filter((_, index) => index !== before)
  return photoContentUrl ? [...others, { key, workspaceUrl: photoContentUrl, type: 'Image' }] : others
}

const isMultiLayered = () => featureService.isFeatureSupported(PlatformEnums.Features.ReservationMultiLayerFloor)
