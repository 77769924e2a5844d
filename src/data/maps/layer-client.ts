/*
 * Builds the addresses for an account's layers and for the nodes, zones, paths and entrances on
 * them, sends the requests and hands most answers to `mapMapper`. Lists go through `readPage`,
 * which takes the criteria and a mapper for the items; writes mostly go through `post`, with lists
 * wrapped in an object. Nothing is kept between calls. `getEmployeeAppVisiblePoi` builds on
 * `getNodes` and turns a failed request into nothing, where the other methods leave failures to
 * their callers.
 */
import { address, type Address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { createTask, type Task } from '~/platform/requests/task'
import type { BuildingEntrance, LayerNode, LayerZone, MapLayer, Path, ServerPath } from './floor-layer'
import type { NodeSettingUpsertItem, ZoneSettingUpsertItem } from './layer-mapper'
import { mapMapper } from './map-mapper'

/** The layers of the account, and what lies on them. A `settingId` names one of these, and a `floorId` where to look. */
export const layerClient = {
  getMapLayers: (criteria?: Criteria): Task<ListPage<MapLayer>> =>
    readPage(address`${base()}/layers/settings`, criteria, mapMapper.mapMapLayer),
  /** Saves new and changed ones together. */
  updateMapLayers: ({ layerSettings }: { layerSettings: readonly MapLayer[] }): Task<unknown> =>
    post(address`${base()}/layers/settings/batchupsert`, { layerSettings: layerSettings.map(mapMapper.writeMapLayer) }),
  // An empty id sends no request. The task then rejects with undefined, so whoever handles the
  // failure has no error object to read from.
  deleteMapLayer: (layerId: string): Task<unknown> =>
    layerId
      ? sendHttpRequest({ url: address`${base()}/layers/settings/${layerId}`, method: 'DELETE' })
      : createTask(({ reject }) => reject(undefined)),

  /** Of all floors and layers. Filter by "settingIds", "floorIds" and "layerIds". Each comes with its layer. */
  getNodes: (criteria?: Criteria): Task<ListPage<LayerNode>> =>
    readPage(address`${base()}/nodes`, criteria, mapMapper.mapLayerNode),
  getEmployeeAppVisiblePoi,

  // `settingId` is the id of the account's layer, not the floor's own id of it, which can be null.
  getLayerNodes: (floorId: string, settingId: string, criteria?: Criteria): Task<ListPage<LayerNode>> =>
    readPage(
      address`${base()}/floors/${floorId}/layers/settings/${settingId}/nodes/settings`,
      criteria,
      mapMapper.mapLayerNode,
    ),
  /** Takes what `mapNodesToLayerSettings` makes. */
  upsertLayerNodes: (floorId: string, settingId: string, items: readonly NodeSettingUpsertItem[]): Task<unknown> =>
    post(address`${base()}/floors/${floorId}/layers/settings/${settingId}/nodes/settings/batchupsert`, { items }),
  // The address names the floor but no layer, so the ids alone say what goes.
  deleteLayerNodes: (floorId: string, ids: readonly string[]): Task<unknown> =>
    post(address`${base()}/floors/${floorId}/nodes/settings/batchdelete`, { ids }),

  getLayerZones: (floorId: string, settingId: string, criteria?: Criteria): Task<ListPage<LayerZone>> =>
    readPage(
      address`${base()}/floors/${floorId}/layers/settings/${settingId}/zones/settings`,
      criteria,
      mapMapper.mapLayerZone,
    ),
  /** Takes what `mapZonesToLayerSetting` makes. */
  upsertLayerZones: (floorId: string, settingId: string, items: readonly ZoneSettingUpsertItem[]): Task<unknown> =>
    post(address`${base()}/floors/${floorId}/layers/settings/${settingId}/zones/settings/batchupsert`, { items }),
  /** By their `settingId`. */
  deleteLayerZones: (floorId: string, ids: readonly string[]): Task<unknown> =>
    post(address`${base()}/floors/${floorId}/zones/settings/batchdelete`, { ids }),

  /** One path, or none. */
  getPathByLayer: (floorId: string, settingId: string): Task<{ items: Path[] }> =>
    sendHttpRequest<ServerPath | Record<string, never> | ''>({
      url: address`${base()}/floors/${floorId}/layers/settings/${settingId}/paths/settings`,
    }).map((path) => ({ items: isPath(path) ? [mapMapper.mapLayerPath(path)] : [] })),
  // The items go out just as they are given, without a mapper. An answer that isn't a list becomes
  // an empty one, so callers can read `items` either way.
  upsertLayerPaths: (floorId: string, settingId: string, items: readonly Partial<Path>[]): Task<{ items: Path[] }> =>
    post<ServerPath[]>(address`${base()}/floors/${floorId}/layers/settings/${settingId}/paths/settings/batchupsert`, {
      items,
    }).map((paths) => ({ items: Array.isArray(paths) ? paths.map(mapMapper.mapLayerPath) : [] })),

  getBuildingEntryByLayer: (buildingId: string, settingId: string): Task<BuildingEntrance> =>
    sendHttpRequest({ url: address`${base()}/buildings/${buildingId}/layers/settings/${settingId}/configurations` }),
  // The floor travels in the body, since the address names just the building and the layer.
  // `nodeId` is a node's `id`; its `settingId` would name the place instead.
  updateBuildingEntryByLayer: (buildingId: string, floorId: string, settingId: string, nodeId: string): Task<unknown> =>
    post(address`${base()}/buildings/${buildingId}/layers/settings/${settingId}/configurations`, {
      floorId,
      buildingEntranceNodeId: nodeId,
    }),
}

/**
 * Where employees see a place, by the id that bookings have for it: on the first of their layers. `id` is then that id.
 * Nothing when they don't see it, or when nobody could say.
 */
async function getEmployeeAppVisiblePoi(
  poiId: string | null | undefined,
  layerId?: string,
  floorId?: string,
): Promise<VisiblePoi | undefined> {
  if (!poiId) return undefined
  const filters = { settingIds: poiId, floorIds: floorId, layerIds: layerId }
  const criteria = criteriaHelper.createCriteria({ start: 0, limit: 10, sortBy: 'name' })
  // A failure becomes undefined here, and the optional chain below then skips all its steps, so
  // callers get undefined and need no catch of their own.
  const found = await layerClient.getNodes(criteriaHelper.withFilters(criteria, filters)).catch(() => undefined)
  // A node counts if it has a shape and its layer is on both for the account and for this floor.
  // Positions 3 and 1 sort to 1 and 3, and the first is taken; a missing position counts as 0 and
  // so comes before the default layer's 1. An empty list gives undefined.
  return found?.items
    .filter(({ geoJSON, layer }) => geoJSON && layer?.isEmployeeAppEnabled && layer.isVisibleInEmployeeApp)
    .map((node) => ({ ...node, nodeId: node.id, id: node.settingId, position: node.layer?.position ?? 0 }))
    .toSorted((one, other) => one.position - other.position)[0]
}

/**
 * `id` has the place's id here, and `nodeId` what a `LayerNode` calls `id`. Don't pass one on as a
 * plain node without swapping them back.
 */
export type VisiblePoi = LayerNode & { nodeId: string; position: number }

/**
 * Called anew for each request, so the address isn't fixed when the module loads. It is taken off
 * its service and runs without `this`.
 */
const base = configurationService.getMapsUrl

const post = <Answer = unknown>(url: Address, data: object): Task<Answer> =>
  sendHttpRequest<Answer>({ url, method: 'POST', data })

/**
 * Tells a path from the two ways of sending none: the keys of an empty text and of an empty record
 * are both an empty list.
 */
const isPath = (sent: ServerPath | Record<string, never> | ''): sent is ServerPath => Object.keys(sent).length > 0
