import { observable } from 'mobx'
import type { FloorLayer } from '~/data/maps/floor-layer'
import { mapApiService } from '~/data/maps/map-api-service'
import { mapService } from '~/data/maps/map-service'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { change } from '~/platform/records'
import { serviceUtils } from '~/platform/requests/service-utils'
import { isMultiLayerPlanEnabled, type KnownFloor, type ViewerFloor, type ViewerLayer } from './viewer-floor'

/**
 * Reads what floors show into their records. Nothing that is on show changes otherwise, so that many can be read at once.
 * What didn't load is asked for again the next time.
 */
export const floorLoader = {
  /** All that is needed to draw the floor. Rejects when some of it is missing; the rest is there then. */
  async loadFloor(floor: ViewerFloor): Promise<void> {
    if (!isMultiLayerPlanEnabled()) return floor.isLoaded ? undefined : loadFloorPois(floor)
    if (!floor.isLoaded) await floorLoader.loadFloorLayers(floor)
    if (floor.currentLayer) return floorLoader.loadLayerData(floor.id, floor.currentLayer)
    console.warn('No layer selected.')
    throw new Error('No layer selected.')
  },

  /** Which layers employees see on the floor, from the lowest on. What lies on them is left for `loadLayerData`. */
  async loadFloorLayers(floor: ViewerFloor): Promise<void> {
    const wanted = floor.currentLayer?.id ?? floor.firstLayerId
    const { items } = await mapApiService.getFloorLayers(floor.id)
    if (items.length === 0) throw new Error('The floor has no layers')
    const layers = items.flatMap((layer) => createLayer(layer) ?? []).toSorted(byPosition)
    const currentLayer = layers.find(({ id }) => id === wanted) ?? layers[0]
    change(floor, { layers, currentLayer, isLoaded: true })
  },

  async loadLayerData(floorId: string, layer: ViewerLayer): Promise<void> {
    if (layer.isLoaded) return
    const { settingId } = layer
    const [theme, nodes, zones] = await Promise.allSettled([
      mapService.getTheme(settingId),
      serviceUtils.getAllItemsPaged(mapApiService.getLayerNodes, floorId, settingId, { limit: pageSize }),
      serviceUtils.getAllItemsPaged(mapApiService.getLayerZones, floorId, settingId, { limit: pageSize }),
    ])
    const places = itemsOf(nodes)
      .filter(({ id, geoJSON }) => id && geoJSON)
      .map((node) => ({ ...node, nodeId: node.id, id: node.settingId }))
    const isLoaded = nodes.status === 'fulfilled' && zones.status === 'fulfilled'
    change(layer, { theme: valueOf(theme), pois: places, zones: itemsOf(zones), isLoaded })
    if (!isLoaded) throw new Error('Some of the layer is missing')
  },
}

/** A building's floors by name, with their plans. */
export async function readFloors(buildingId: string): Promise<KnownFloor[]> {
  const { items } = await resourceClient.getResources({
    start: 0,
    limit: 200,
    sortBy: 'name',
    filters: [
      { key: 'networkid', value: buildingId },
      { key: 'includesourceobject', value: true },
      { key: 'currentstatus', value: 'Active' },
      { key: 'types', value: 'floor' },
    ],
  })
  return items.flatMap(({ name, sourceObject }) => (sourceObject ? { ...sourceObject, name } : []))
}

const pageSize = 250

async function loadFloorPois(floor: ViewerFloor): Promise<void> {
  const [theme, pois, zones] = await Promise.allSettled([
    mapService.getTheme(),
    serviceUtils.getAllItemsPaged(mapApiService.getPOIs, floor.id, { limit: pageSize }),
    serviceUtils.getAllItemsPaged(mapApiService.getZonesByFloor, floor.id, { limit: pageSize }),
  ])
  const isLoaded = pois.status === 'fulfilled' && zones.status === 'fulfilled'
  change(floor, { theme: valueOf(theme), pois: itemsOf(pois), zones: itemsOf(zones), isLoaded })
  if (!isLoaded) throw new Error('Some of the floor is missing')
}

/** Nothing for a layer without a plan, or one that only administrators see. */
function createLayer(layer: FloorLayer): ViewerLayer | undefined {
  const { id, name, settingId, position, metadata, floorPlanUrl, isVisibleInEmployeeApp } = layer
  if (!id || !floorPlanUrl || !isVisibleInEmployeeApp) return undefined
  const content = { pois: [], zones: [], theme: undefined, path: undefined, isLoaded: false }
  return observable<ViewerLayer>({ id, name, settingId, position, metadata, floorPlanUrl, ...content }, undefined, {
    deep: false,
  })
}

const byPosition = (one: ViewerLayer, other: ViewerLayer) => (one.position ?? 0) - (other.position ?? 0)

const valueOf = <Value>(end: PromiseSettledResult<Value>) => (end.status === 'fulfilled' ? end.value : undefined)
const itemsOf = <Item>(end: PromiseSettledResult<{ items: Item[] }>): Item[] => valueOf(end)?.items ?? []
