import type { Path } from '~/data/maps/floor-layer'
import type { MapMetadata, PlanPoint, PlanShape } from '~/data/maps/map-item'
import { FpeGeoDataUtils, FpePoiLayerUtil } from '~/kit/floor-plan/geo-data-utils'
import { FpePathFeatureUtils } from '~/kit/floor-plan/path-network'
import { FloorplanEditorEnums } from '~/platform/enums/floorplan-editor-enums'
import { isEmpty } from '~/platform/guids'
import { readMetresPerPixel } from '../items/floorplan-helper'

/** A floor of the building, with all its layers. */
export interface WalkableFloor {
  id: string
  name: string
  layers: readonly WalkableLayer[]
}

interface WalkableLayer {
  settingId: string
  metadata?: MapMetadata
  pois: readonly MappedPlace[]
  path?: Pick<Path, 'geoJSON'>
}

interface MappedPlace {
  id: string
  /** Of the place on this layer, by which entrances are known. */
  nodeId?: string
  name?: string
  subType?: string
  floorName?: string
  geoJSON?: PlanShape | null
  /** Shared by the lifts, or stairs, that lie one above the other. */
  verticalNavigationId?: string
}

/** Somewhere to walk from or to. */
export interface WalkablePlace extends MappedPlace {
  floorId: string
  floorName: string
}

/** A walk on one floor. */
export interface Leg {
  floorId: string
  from: WalkablePlace
  to: WalkablePlace
  coordinates: PlanPoint[]
  /** In the plan's pixels. */
  length: number
}

interface WalkOptions {
  avoidStairs?: boolean
}

/**
 * Where people can walk in a building, on one layer of its floors. A walk has one leg, or two with a lift or stairs between
 * them. It begins and ends on the paths, beside the places themselves.
 */
export function createBuildingMap(floors: readonly WalkableFloor[], layerSettingId: string | undefined) {
  const drawn = floors.flatMap((floor) => {
    const layer = floor.layers.find(({ settingId }) => settingId === layerSettingId)
    return layer ? [{ floor, layer }] : []
  })
  const places = drawn.flatMap(({ floor, layer }) =>
    layer.pois.map((place): WalkablePlace => ({
      ...place,
      floorId: floor.id,
      floorName: place.floorName || floor.name,
    })),
  )
  const placesById = new Map(places.map((place) => [place.id, place]))
  const paths = new Map(drawn.map(({ floor, layer }) => [floor.id, createFloorPaths(layer)]))

  function walkOnFloor(from: WalkablePlace, to: WalkablePlace): Leg | undefined {
    const walk = paths.get(from.floorId)?.()?.walk(from, to)
    return walk && { floorId: from.floorId, from, to, ...walk }
  }

  /** The lift or the stairs nearest to the start decide, as far as people can go on from there to the end. */
  function walkAcrossFloors(from: WalkablePlace, to: WalkablePlace, options: WalkOptions): Leg[] {
    const connectors = places.filter((place) => !isEmpty(place.verticalNavigationId) && !isAvoided(place, options))
    const firstLegs = connectors
      .filter(({ floorId }) => floorId === from.floorId)
      .flatMap((connector) => walkOnFloor(from, connector) ?? [])
    for (const first of firstLegs.toSorted(byLength)) {
      const [second] = connectors
        .filter(
          ({ floorId, verticalNavigationId: id }) => floorId === to.floorId && id === first.to.verticalNavigationId,
        )
        .flatMap((connector) => walkOnFloor(connector, to) ?? [])
        .toSorted(byLength)
      if (second) return [first, second]
    }
    return []
  }

  return {
    places,
    find: (id: string | undefined): WalkablePlace | undefined => placesById.get(id ?? ''),
    findNode: (nodeId: string | undefined): WalkablePlace | undefined =>
      nodeId ? places.find((place) => place.nodeId === nodeId) : undefined,

    /** Nothing when no way leads there. */
    findWalk(from: WalkablePlace, to: WalkablePlace, options: WalkOptions = {}): Leg[] {
      if (from.floorId !== to.floorId) return walkAcrossFloors(from, to, options)
      const leg = walkOnFloor(from, to)
      return leg ? [leg] : []
    },
  }
}

const isAvoided = ({ subType }: MappedPlace, { avoidStairs = false }: WalkOptions) =>
  avoidStairs && subType === FloorplanEditorEnums.POIs.POI.Stairs

const byLength = (one: Leg, other: Leg) => one.length - other.length

/** Metres between a place's outline and the path that leads to it. */
const reachInMetres = 15
/** Of a floor that nobody has measured. */
const usualWidthInMetres = 50

/** How far from its paths a floor's places may lie so that people can walk there, in the plan's pixels. */
export function readPathReach(geoJSON: PlanShape, metadata: MapMetadata | undefined): number {
  const { w: pathWidth } = FpeGeoDataUtils.getBoundaryFromPoints(FpePoiLayerUtil.convertGeoJsonToPoints(geoJSON))
  const width = Number(metadata?.floorPlanWidth) || pathWidth
  return reachInMetres / (readMetresPerPixel({ metadata }) ?? usualWidthInMetres / width)
}

/** Works the paths out when somebody wants to walk there for the first time. Nothing where nobody has drawn any. */
function createFloorPaths(layer: WalkableLayer) {
  let known: ReturnType<typeof readPaths>
  return () => (known ??= readPaths(layer))
}

function readPaths({ path, metadata }: WalkableLayer) {
  const geoJSON = path?.geoJSON
  if (!geoJSON) return undefined
  const graph = FpePathFeatureUtils.buildNetworkGraphFromGeoJSON(geoJSON)
  const distance = readPathReach(geoJSON, metadata)

  const findBeginning = (place: MappedPlace) => {
    const outline = FpePoiLayerUtil.convertGeoJsonToPoints(place.geoJSON)
    if (outline.length === 0) return undefined
    const center = FpePoiLayerUtil.centerOfMass(outline)
    const point = FpePathFeatureUtils.getNearestPointFromDictionary(center, graph.stretches, { outline, distance })
    return point && FpePathFeatureUtils.createNodeKey([point.x, point.y])
  }
  return {
    walk(from: MappedPlace, to: MappedPlace): Pick<Leg, 'coordinates' | 'length'> | undefined {
      const [start, end] = [findBeginning(from), findBeginning(to)]
      const route = start && end ? FpePathFeatureUtils.getShortestPath(graph, start, end) : undefined
      return (
        route && {
          coordinates: route.map(FpePathFeatureUtils.readNodeKey),
          length: FpePathFeatureUtils.getPathLength(route),
        }
      )
    },
  }
}
