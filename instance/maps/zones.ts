import { randomUUID } from 'node:crypto'
import type { ServerLayerZone } from '~/data/maps/floor-layer'
import type { ServerZone } from '~/data/maps/zone'
import { allOrNothing } from '../core/batch'
import { collection } from '../core/collection'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { newRecord, pick } from '../core/table'
import type { Floor } from '../places/floor'
import type { MapLayer, MapZone } from './layer'
import { escapeName } from './names'
import { floorToChange, isDefaultLayer, isOnLayer, keyOfLayer, planOn } from './plans'
import { removeZone } from './removals'

/** Those on floors' own plans. */
export const zones = collection('mapZones', { show: showZone, maySee: (zone) => isOnLayer(undefined, zone) })

export const zoneOperations: Operations = {
  /** New and changed ones together, as a bare list. */
  'PUT /floors/:floorId/zones': allOrNothing((call) => {
    const floor = floorToChange(call.params.floorId, call)
    return call.body<SentZone[]>().map((sent) => {
      const known = sent.id ? call.data.mapZones.get(sent.id) : undefined
      return saveZone(sent, known, floor, undefined, call).id
    })
  }),
  'POST /floors/:floorId/zones/delete': (call) => {
    const { ids } = call.body<{ ids: string[] }>()
    removeZones(({ id }) => ids.includes(id), call)
  },
}

export type SentZone = Partial<Omit<MapZone, 'floorId' | 'layerId'>>

/** On a layer, or without one on the floor's own plan. */
export function saveZone(
  sent: SentZone,
  known: MapZone | undefined,
  floor: Floor,
  layer: MapLayer | undefined,
  { data, me }: Call,
): MapZone {
  const changes = pick(sent, ['name', 'description', 'geoJSON', 'style', 'isReservable'])
  if (known && known.floorId !== floor.id) throw new Refusal(404)
  if (known) return data.mapZones.change(known.id, changes)
  const place = { floorId: floor.id, layerId: layer && keyOfLayer(layer), accountId: me.accountId }
  return data.mapZones.add({ ...newRecord(), settingId: randomUUID(), name: '', ...place, ...changes })
}

/** Of the floor in the path. */
export function removeZones(isMeant: (zone: MapZone) => boolean, call: Call): void {
  const { id } = floorToChange(call.params.floorId, call)
  const chosen = call.data.mapZones.all().filter((zone) => zone.floorId === id && isMeant(zone))
  chosen.forEach((zone) => removeZone(zone, call.data))
}

export function showZone(zone: MapZone, { data }: Call): ServerZone {
  const { id, name, description, floorId, geoJSON, style, isReservable, createdAt, updatedAt } = zone
  const floor = data.floors.find(floorId)
  return {
    id,
    name: escapeName(name),
    description,
    floorId,
    floorName: floor?.name,
    buildingId: floor?.locationId,
    geoJSON,
    style,
    isReservable,
    createdAt,
    updatedAt,
  }
}

export function showLayerZone(zone: MapZone, layer: MapLayer, { data }: Call): ServerLayerZone {
  const { id, settingId, name, description, floorId, geoJSON, style, isReservable } = zone
  const floor = data.floors.get(floorId)
  return {
    id,
    settingId,
    buildingId: floor.locationId,
    floorId,
    geoJSON,
    style,
    layerId: planOn(layer, floor)?.id,
    layerSettingId: layer.id,
    isDefaultLayer: isDefaultLayer(layer),
    setting: { id, name: escapeName(name), description, isReservable },
  }
}
