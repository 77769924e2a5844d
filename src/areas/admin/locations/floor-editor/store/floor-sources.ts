import type { Floor } from '~/data/maps/floor'
import type { LayerNode, LayerZone, Path } from '~/data/maps/floor-layer'
import { mapApiService } from '~/data/maps/map-api-service'
import type { PlanShape } from '~/data/maps/map-item'
import { mapMapper } from '~/data/maps/map-mapper'
import { mapService } from '~/data/maps/map-service'
import type { POI } from '~/data/maps/poi'
import type { Zone } from '~/data/maps/zone'
import { linesOf } from '~/kit/floor-plan/geo-data-utils'
import type { Change } from '~/platform/changes'
import { emptyGuid, isEmpty } from '~/platform/guids'
import { serviceUtils } from '~/platform/requests/service-utils'
import type { EditedSource } from './edited'
import type { EditedPlan, EditedPoi, EditedZone } from './edited-floor'
import { findChangedItems, indexById, isNewId } from './edited-list'
import { writeDrawing } from './edited-plan'
import type { LayerEntrance, Ways } from './ways'

/** Where the records of a floor are stored: on one of its layers, or on its only plan. */
export interface FloorSources {
  writePlan(change: Change<EditedPlan>): PromiseLike<unknown>
  pois: EditedSource<readonly EditedPoi[]>
  zones: EditedSource<readonly EditedZone[]>
  /** Only layers have these two. */
  ways?: EditedSource<Ways>
  entrance?: EditedSource<LayerEntrance>
}

/** `getZones` has the zones as they are stored when places are. */
export function findLayerSources(
  { id: floorId, buildingId }: Floor,
  layerId: string,
  getZones: () => readonly EditedZone[],
): FloorSources {
  let path: Partial<Path> = { type: 'Path' }
  return {
    writePlan: ({ before, after }) =>
      mapService.updateFloorLayer(floorId, {
        settingId: layerId,
        status: after.status,
        ...writeDrawing({ before, after }),
      }),
    pois: createListSource({
      read: () => serviceUtils.getAllItemsPagedParallel(mapApiService.getLayerNodes, floorId, layerId, byName()),
      readItem: readNode,
      save(pois) {
        const zones = indexById(getZones())
        const nodes = pois.map((poi) => ({ ...writePoi(poi), zoneSettingId: zones.get(poi.zoneId ?? '')?.settingId }))
        return mapApiService.upsertLayerNodes(floorId, layerId, mapMapper.mapNodesToLayerSettings(nodes))
      },
      // Others of the same setting lie on other layers.
      remove: (pois) =>
        mapApiService.deleteLayerNodes(
          floorId,
          pois.map(({ id }) => id),
        ),
    }),
    zones: createListSource({
      read: () => serviceUtils.getAllItemsPagedParallel(mapApiService.getLayerZones, floorId, layerId, byName()),
      readItem: readLayerZone,
      save: (zones) =>
        mapApiService.upsertLayerZones(
          floorId,
          layerId,
          mapMapper.mapZonesToLayerSetting(zones.map((zone) => writeZone(zone))),
        ),
      remove: (zones) =>
        mapApiService.deleteLayerZones(
          floorId,
          zones.flatMap(({ settingId }) => settingId ?? []),
        ),
    }),
    ways: {
      async read() {
        const { items } = await mapApiService.getPathByLayer(floorId, layerId)
        const [{ layer: _, ...known } = path] = items
        path = known
        return { path: linesOf(known.geoJSON).length > 0 ? (known.geoJSON ?? undefined) : undefined }
      },
      write: ({ after }) =>
        mapApiService.upsertLayerPaths(floorId, layerId, [{ ...path, geoJSON: after.path ?? noWays }]),
    },
    entrance: {
      async read() {
        const { floorId: on = floorId, buildingEntranceNodeId } =
          (await mapApiService.getBuildingEntryByLayer(buildingId, layerId)) ?? {}
        return {
          node: isEmpty(buildingEntranceNodeId) ? undefined : { floorId: on, id: String(buildingEntranceNodeId) },
        }
      },
      write: ({ after: { node } }) =>
        mapApiService.updateBuildingEntryByLayer(
          buildingId,
          node?.floorId ?? floorId,
          layerId,
          node?.id ?? emptyGuid(),
        ),
    },
  }
}

/** `getFloor` has the floor as it was read last: it is saved whole, with its name and number. */
export const findFloorSources = (floorId: string, getFloor: () => Floor | undefined): FloorSources => ({
  writePlan(change) {
    const { name, floorNumber } = getFloor() ?? {}
    return mapService.updateFloor({ id: floorId, name, floorNumber, ...writeDrawing(change) })
  },
  pois: createListSource({
    read: () => serviceUtils.getAllItemsPagedParallel(mapApiService.getPOIs, floorId, byName()),
    readItem: readPlace,
    save: (pois) =>
      mapApiService.upsertPOIs(
        pois.map((poi) => ({ ...writePoi(poi), floorId })),
        floorId,
      ),
    remove: (pois) =>
      mapApiService.deletePOIs(
        pois.map(({ id }) => id),
        floorId,
      ),
  }),
  zones: createListSource({
    read: () => serviceUtils.getAllItemsPagedParallel(mapApiService.getZonesByFloor, floorId, byName()),
    readItem: readZone,
    save: (zones) =>
      mapApiService.upsertZones(
        zones.map((zone) => ({ ...writeZone(zone), floorId })),
        floorId,
      ),
    remove: (zones) =>
      mapApiService.deleteZones(
        zones.map(({ id }) => id),
        floorId,
      ),
  }),
})

const byName = () => ({ limit: 300, sortBy: 'name' })

const noWays: PlanShape = { type: 'Feature', geometry: { type: 'MultiLineString', coordinates: [] }, properties: null }

interface ListAccess<Sent, Item> {
  read(): PromiseLike<{ items: Sent[] }>
  readItem(sent: Sent): Item
  /** New and changed ones. */
  save(items: readonly Item[]): PromiseLike<unknown>
  remove(items: readonly Item[]): PromiseLike<unknown>
}

const createListSource = <Sent, Item extends { id: string }>(
  access: ListAccess<Sent, Item>,
): EditedSource<readonly Item[]> => ({
  read: async () => (await access.read()).items.map((sent) => access.readItem(sent)),
  /** One after the other: if one fails, nobody has to wonder about the other. */
  async write(change) {
    const { changed, removed } = findChangedItems(change)
    if (removed.length > 0) await access.remove(removed)
    if (changed.length > 0) await access.save(changed)
  },
})

const readNode = (node: LayerNode): EditedPoi => ({
  ...node,
  ...noNotes,
  ...readZoneOf(node),
  name: node.name ?? '',
  type: node.type ?? 'POI',
  verticalNavigationId: isEmpty(node.verticalNavigationId) ? null : node.verticalNavigationId,
})

const readPlace = (poi: POI): EditedPoi => ({ ...poi, ...noNotes, ...readZoneOf(poi) })

const readZoneOf = ({ zoneId, zoneName }: Pick<EditedPoi, 'zoneId' | 'zoneName'>) =>
  isEmpty(zoneId) ? { zoneId: null, zoneName: '' } : { zoneId, zoneName }

const readLayerZone = (zone: LayerZone): EditedZone => ({ ...zone, ...noNotes, name: zone.name ?? '' })

const readZone = (zone: Zone): EditedZone => ({ ...zone, ...noNotes })

/** What the server notes about a record isn't a change to it, and what readers add isn't sent back. */
const noNotes = {
  setting: undefined,
  layer: undefined,
  updatedAt: undefined,
  updatedBy: undefined,
  updatedByUserId: undefined,
  _dtoType: undefined,
  _photoContentId: undefined,
}

const writePoi = ({ mediaAssets, ...poi }: EditedPoi) => ({
  ...writeNew(poi),
  mediaAssets: mediaAssets?.map((asset) => ({ ...asset, _photoContentId: undefined })),
})

const writeZone = (zone: EditedZone) => ({
  ...writeNew(zone),
  geoJSON: zone.geoJSON && { ...zone.geoJSON, properties: zone.geoJSON.properties ?? null },
})

/** The server gives new ones their id. */
const writeNew = <Item extends { id: string }>(item: Item): Omit<Item, 'id'> & { id?: string } => ({
  ...item,
  id: isNewId(item.id) ? undefined : item.id,
})
