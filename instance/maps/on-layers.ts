/*
 * Reads and changes what lies on the layers of a floor: nodes, zones and the path. Changes on a
 * layer start with layerToChange, which finds floor and layer and makes sure that the floor has a
 * plan there. Saving is then left to savePlace, saveZone and changePlan, and lists are built from
 * the records by name. A node's settingId is the id of its place, while its id belongs to the spot
 * on one layer, so a place on two layers appears as two nodes.
 */
import { randomUUID } from 'node:crypto'
import type { ServerPath } from '~/data/maps/floor-layer'
import type { PlanShape } from '~/data/maps/map-item'
import { isOfSameAccount } from '../core/accounts'
import { allOrNothing } from '../core/batch'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import type { Floor } from '../places/floor'
import type { MapLayer } from './layer'
import { showFloorLayer } from './layers'
import { unescapeName } from './names'
import { savePlace, showNode, type SentNode } from './places'
import { changePlan, floorToChange, isDefaultLayer, isOnLayer, layerFor, layersFor, planOn } from './plans'
import { removeSpots } from './removals'
import { spotOn } from './spots'
import { removeZones, saveZone, showLayerZone, type SentZone } from './zones'

const layerOfFloor = '/floors/:floorId/layers/settings/:layerId'

/** What lies on the layers of a floor. */
export const onLayerOperations: Operations = {
  /** On all floors, each with its layer. */
  'GET /nodes': (call) => {
    const nodes = layersFor(call).flatMap((layer) =>
      nodesOn(layer, call).map((node) => {
        // The node doesn't name its floor, so the way there leads through settingId to the place.
        // nodesOn leaves out places without a floor, so there is one to find.
        const floor = call.data.floors.get(call.data.places.get(node.settingId).floorId)
        return { ...node, layer: showFloorLayer(floor, layer, call) }
      }),
    )
    // showFloorLayer names the floor only if it has a plan on that layer. Nodes on a layer without
    // one therefore don't match the id of their floor.
    return pageOf(nodes, call, { filters: { floorIds: ({ layer }, ids) => ids.includes(layer.floorId ?? '') } })
  },
  [`GET ${layerOfFloor}/nodes/settings`]: (call) =>
    pageOf(nodesOn(layerFor(call.params.layerId, call), call, call.params.floorId), call),
  [`POST ${layerOfFloor}/nodes/settings/batchupsert`]: allOrNothing((call) => {
    // Stands inside the batch, so the plan it may create belongs to the same all-or-nothing step
    // as the items.
    const { floor, layer } = layerToChange(call)
    const { items } = call.body<{ items: SentNode[] }>()
    items.forEach((item) => savePlace({ ...item, setting: withPlainName(item.setting) }, floor, layer, call))
  }),
  /** By the ids that the nodes have on their layers. What lies on none any more is gone. */
  'POST /floors/:floorId/nodes/settings/batchdelete': (call) => {
    const { id } = floorToChange(call.params.floorId, call)
    const { ids } = call.body<{ ids: string[] }>()
    // Narrowed to this floor first, so the id of a spot on another floor removes nothing.
    const here = call.data.places.all().filter(({ floorId }) => floorId === id)
    removeSpots(here, (spot) => ids.includes(spot.id), call.data)
  },

  [`GET ${layerOfFloor}/zones/settings`]: (call) => {
    const layer = layerFor(call.params.layerId, call)
    const zones = call.data.mapZones
      .all()
      .filter((zone) => zone.floorId === call.params.floorId && isOnLayer(layer, zone))
    return pageOf(
      zones.toSorted(byName).map((zone) => showLayerZone(zone, layer, call)),
      call,
    )
  },
  [`POST ${layerOfFloor}/zones/settings/batchupsert`]: allOrNothing((call) => {
    const { floor, layer } = layerToChange(call)
    const { items } = call.body<{ items: (SentZone & { setting: SentZone })[] }>()
    for (const { setting, settingId, ...item } of items) {
      // Without a settingId nothing is found and saveZone gets undefined, which means a new zone.
      // An id that is sent but unknown is refused, so a mistyped one doesn't quietly become a new
      // zone.
      const known = call.data.mapZones.all().find((zone) => zone.settingId === settingId)
      if (settingId && !known) throw new Refusal(404)
      // The setting is spread last, so where both carry a field, such as the name, the setting's
      // counts.
      saveZone({ ...item, ...withPlainName(setting) }, known, floor, layer, call)
    }
  }),
  'POST /floors/:floorId/zones/settings/batchdelete': (call) => {
    const { ids } = call.body<{ ids: string[] }>()
    removeZones(({ settingId }) => ids.includes(settingId), call)
  },

  /** A layer has one path at most. */
  [`GET ${layerOfFloor}/paths/settings`]: (call) =>
    showPath(call.data.floors.get(call.params.floorId), layerFor(call.params.layerId, call)),
  [`POST ${layerOfFloor}/paths/settings/batchupsert`]: (call) => {
    const { floor, layer } = layerToChange(call)
    const { items } = call.body<{ items: { geoJSON: PlanShape }[] }>()
    // A path that is already there keeps both ids, and new ones are drawn just for what is
    // missing. Saving again thus replaces the line, and references to the path stay valid.
    const { id = randomUUID(), settingId = randomUUID() } = planOn(layer, floor)?.path ?? {}
    // Further items are ignored, and an empty list changes no path and returns an empty one.
    return items.slice(0, 1).map(({ geoJSON }) => {
      changePlan(floor.id, layer, { path: { id, settingId, geoJSON } }, call.data)
      // Read again, since the floor from layerToChange dates from before this change and would
      // show the old path.
      return showPath(call.data.floors.get(floor.id), layer)
    })
  },
}

/**
 * The floor is read once more after changePlan, so that callers get the one that has the plan. The
 * floor is checked before the layer is looked up.
 */
function layerToChange(call: Call): { floor: Floor; layer: MapLayer } {
  const { id } = floorToChange(call.params.floorId, call)
  const layer = layerFor(call.params.layerId, call)
  // From now on the floor has something there.
  changePlan(id, layer, {}, call.data)
  return { floor: call.data.floors.get(id), layer }
}

/**
 * A setting without a name is passed on untouched, as there is nothing to unescape. Otherwise
 * "R&amp;D" becomes "R&D" before it is stored.
 */
const withPlainName = <Setting extends { name?: string }>(setting: Setting): Setting =>
  setting.name ? { ...setting, name: unescapeName(setting.name) } : setting

const byName = (one: { name: string }, other: { name: string }) => one.name.localeCompare(other.name)

/** Of one floor or of all, by name. */
const nodesOn = (layer: MapLayer, call: Call, floorId?: string) =>
  call.data.places
    .all()
    .filter((place) => place.floorId && (!floorId || place.floorId === floorId) && isOfSameAccount(place, call.me))
    .toSorted(byName)
    .flatMap((place) => {
      // On a layer where the place has no spot, it yields nothing and drops out of the list.
      const spot = spotOn(layer, place)
      return spot ? [showNode(place, spot, layer, call)] : []
    })

/**
 * Without a path the answer is an empty object, not a 404. Mind the two ids: layerId is the
 * floor's drawing on the layer, layerSettingId the layer itself.
 */
function showPath(floor: Floor, layer: MapLayer): ServerPath | object {
  const plan = planOn(layer, floor)
  if (!plan?.path) return {}
  const place = { buildingId: floor.locationId, floorId: floor.id, layerId: plan.id, layerSettingId: layer.id }
  return { ...plan.path, ...place, isDefaultLayer: isDefaultLayer(layer) }
}
