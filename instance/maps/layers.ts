/*
 * Manages the layers of an account and what a floor or a building has on them. Two kinds of id
 * meet here: a layer's own id, which floors call settingId, and the id of one floor's drawing on
 * that layer. Requests find their layer with layerFor, changes to a drawing go through changePlan,
 * and showLayer and showFloorLayer shape the answers. Names are escaped on the way out and
 * unescaped on the way in.
 */
import type {
  BuildingEntrance,
  FloorLayerChange,
  MapLayer as ShownLayer,
  ServerFloorLayer,
} from '~/data/maps/floor-layer'
import { MapEnums } from '~/platform/enums/map-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { allOrNothing } from '../core/batch'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { newRecord } from '../core/table'
import { administers } from '../locations/location-tree'
import type { Floor } from '../places/floor'
import type { MapLayer } from './layer'
import { escapeName, unescapeName } from './names'
import * as plans from './plans'
import { removeLayer } from './removals'

const { isDefaultLayer, layerFor, layersFor, planOn } = plans

export const layerOperations: Operations = {
  'GET /layers/settings': (call) => pageOf(layersFor(call).map(showLayer), call),
  'POST /layers/settings/batchupsert': allOrNothing((call) => {
    plans.refuseOthersThanOwners(call)
    const { mapLayers } = call.data
    const { layerSettings } = call.body<{ layerSettings: ShownLayer[] }>()
    // An entry with an id changes that layer, and one without adds a new layer to the caller's
    // account. Names arrive escaped, so "R&amp;D" is stored as "R&D"; without this step each round
    // trip would escape them once more.
    for (const { id, name, position, isEmployeeAppEnabled } of layerSettings) {
      const changes = { name: unescapeName(name), position, isEmployeeAppEnabled }
      if (id) mapLayers.change(layerFor(id, call).id, changes)
      else mapLayers.add({ ...newRecord(), ...changes, accountId: call.me.accountId })
    }
  }),
  'DELETE /layers/settings/:layerId': (call) => {
    plans.refuseOthersThanOwners(call)
    const layer = layerFor(call.params.layerId, call)
    // Spots and zones on a floor's own plan name no layer. Without this layer nothing would show
    // them.
    if (isDefaultLayer(layer)) throw new Refusal(409, 'The floors’ own plans lie on this layer.')
    removeLayer(layer, call.data)
  },

  'GET /floors/:floorId/layers/settings': (call) => {
    const floor = call.data.floors.get(call.params.floorId)
    return pageOf(
      layersFor(call).map((layer) => showFloorLayer(floor, layer, call)),
      call,
    )
  },
  'POST /floors/:floorId/layers/settings': (call) => {
    const { id } = plans.floorToChange(call.params.floorId, call)
    const { settingId, status, ...sent } = call.body<FloorLayerChange>()
    const layer = layerFor(settingId, call)
    const isInactive = status?.toLowerCase() === Inactive
    // The status is passed on only if it was sent. Otherwise a client that changes just the
    // picture would switch an inactive drawing on again.
    plans.changePlan(id, layer, { ...plans.readPlan(sent, call), ...(status && { isInactive }) }, call.data)
    return showFloorLayer(call.data.floors.get(id), layer, call)
  },

  'GET /buildings/:buildingId/layers/settings/:layerId/configurations': (call) => {
    const { entrances } = layerFor(call.params.layerId, call)
    // A layer without entrances and a building without one on this layer both give an empty
    // object, not a 404.
    return entrances?.[call.params.buildingId ?? ''] ?? {}
  },
  'POST /buildings/:buildingId/layers/settings/:layerId/configurations': (call) => {
    const { id: buildingId } = call.data.locations.get(call.params.buildingId)
    if (!administers(call.me, buildingId, call.data)) throw new Refusal(403)
    const { id, entrances } = layerFor(call.params.layerId, call)
    const entrance = call.body<BuildingEntrance>()
    // The entrances are stored as one object for the layer, so those of other buildings have to be
    // copied along or they would be lost.
    call.data.mapLayers.change(id, { entrances: { ...entrances, [buildingId]: entrance } })
    return entrance
  },
}

/**
 * Declared below the handlers that use it. That works because they run after the module has
 * loaded; reading it at the top level further up would throw.
 */
const { Active, Inactive } = MapEnums.LayerSettings.Status

const showLayer = (layer: MapLayer): ShownLayer => ({
  id: layer.id,
  name: escapeName(layer.name),
  position: layer.position,
  isDefault: isDefaultLayer(layer),
  isEmployeeAppEnabled: layer.isEmployeeAppEnabled,
})

/** Without an id until something of the floor lies on it. */
export function showFloorLayer(floor: Floor, layer: MapLayer, { data }: Pick<Call, 'data'>): ServerFloorLayer {
  // Spread order matters in the answer: showLayer puts the layer's id first, then the id of the
  // drawing replaces it and the layer's moves to settingId.
  const plan = planOn(layer, floor)
  const places = data.places.all().filter(({ floorId }) => floorId === floor.id)
  // Counts places of the floor with no spot on this layer, including those without spots at all.
  // With Birch drawn on the own plan and Alder nowhere, the own layer says "1" and a second layer
  // says "2".
  const unmapped = places.filter(({ spots = [] }) => !spots.some((spot) => plans.isOnLayer(layer, spot)))
  return {
    ...showLayer(layer),
    id: plan?.id ?? null,
    settingId: layer.id,
    ...(plan && { buildingId: floor.locationId, floorId: floor.id }),
    metadata: { ...plan?.metadata, [MapEnums.FloorMetadata.UnmappedNodeCount]: String(unmapped.length) },
    status: plan?.isInactive ? Inactive : Active,
    isVisibleInEmployeeApp: plans.isVisible(layer, plan),
    contentId: plan?.contentId ?? RAZEnums.Guid.Empty,
  }
}
