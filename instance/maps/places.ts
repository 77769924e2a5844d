import { randomUUID } from 'node:crypto'
import type { ServerLayerNode } from '~/data/maps/floor-layer'
import type { MapMetadata, MediaAsset } from '~/data/maps/map-item'
import type { ServerPOI } from '~/data/maps/poi'
import { MapEnums } from '~/platform/enums/map-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { allOrNothing } from '../core/batch'
import { collection } from '../core/collection'
import type { Data } from '../core/data'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { newRecord, pick, type Stored } from '../core/table'
import type { Floor } from '../places/floor'
import { isBrought, type Place, providerOf } from '../places/place'
import { readingsAt } from '../sensors/readings'
import { findSentFile } from '../workspaces/workspace'
import type { MapLayer, Spot } from './layer'
import { escapeName } from './names'
import { floorToChange, isDefaultLayer, keyOfLayer, planOn } from './plans'
import { removePlace } from './removals'
import { spotOn } from './spots'

/** The places that people book, and all others, as they lie on floors with a single plan. */
export const places = collection('places', {
  show: showPOI,
  maySee: (place) => spotOn(undefined, place) !== undefined,
})

export const placeOperations: Operations = {
  'POST /floors/:floorId/pointofinterests': (call) => {
    const floor = floorToChange(call.params.floorId, call)
    return showPOI(savePlace(asNode(call.body()), floor, undefined, call), call)
  },
  'PUT /floors/:floorId/pointofinterests/:id': (call) => {
    const floor = floorToChange(call.params.floorId, call)
    const { id } = call.data.places.get(call.params.id)
    return showPOI(savePlace({ ...asNode(call.body()), settingId: id }, floor, undefined, call), call)
  },
  /** New and changed ones together, as a bare list. */
  'PUT /floors/:floorId/pointofinterests': allOrNothing((call) => {
    const floor = floorToChange(call.params.floorId, call)
    return call.body<SentPOI[]>().map((sent) => savePlace(asNode(sent), floor, undefined, call).id)
  }),
  'POST /floors/:floorId/pointofinterests/delete': (call) => {
    const { id } = floorToChange(call.params.floorId, call)
    const { ids } = call.body<{ ids: string[] }>()
    const chosen = call.data.places.all().filter((place) => place.floorId === id && ids.includes(place.id))
    chosen.forEach((place) => removePlace(place.id, call.data))
  },
  'DELETE /pointofinterests/:id': (call) => {
    const { id, floorId } = call.data.places.get(call.params.id)
    floorToChange(floorId, call)
    removePlace(id, call.data)
  },
}

const settable = [
  'name',
  'description',
  'type',
  'subType',
  'identifier',
  'facilities',
  'calendarResource',
  'verticalNavigationId',
] as const

type SentSetting = Partial<Pick<Place, (typeof settable)[number]>> & { metadata?: MapMetadata; isBookable?: boolean }
type SentSpot = Partial<Omit<Spot, 'id'>> & { mediaAssets?: MediaAsset[] }
type SentPOI = SentSetting & SentSpot & { id?: string }

/** What a place is, and where it lies on one plan. What isn't sent stays as it is. */
export interface SentNode extends SentSpot {
  /** The place's id. */
  settingId?: string
  setting: SentSetting
}

const asNode = (sent: SentPOI): SentNode => ({ ...sent, settingId: sent.id, setting: sent })

/** On a layer, or without one on the floor's own plan. One that is gone doesn't come back. */
export function savePlace(sent: SentNode, floor: Floor, layer: MapLayer | undefined, { data, me }: Call): Place {
  const place = sent.settingId ? data.places.get(sent.settingId) : data.places.add(newPlace(floor, me))
  if (place.floorId !== floor.id) throw new Refusal(404)
  const spot = spotOn(layer, place) ?? { id: randomUUID(), layerId: layer && keyOfLayer(layer) }
  const moved = { ...spot, ...pick(sent, ['geoJSON', 'zoneId', 'style', 'assignment']) }
  const { metadata, isBookable, calendarResource } = sent.setting
  return data.places.change(place.id, {
    ...pick(sent.setting, settable),
    ...(calendarResource !== undefined && !isBrought(place) && providerOf(calendarResource)),
    ...(typeof isBookable === 'boolean' && { isReservable: isBookable }),
    // What has no calendar, neither here nor elsewhere, can't be booked.
    ...(calendarResource === null && { isReservable: false }),
    ...(metadata && { capacity: Number(metadata[MapEnums.PoiMetadata.Capacity]) || 0 }),
    ...(sent.mediaAssets && { picture: findPhoto(sent.mediaAssets, place, data) }),
    // Somebody may have removed the zone meanwhile.
    spots: [
      ...(place.spots ?? []).filter(({ id }) => id !== spot.id),
      { ...moved, zoneId: data.mapZones.find(moved.zoneId ?? undefined)?.id },
    ],
  })
}

const newPlace = ({ id, locationId }: Floor, { accountId }: Pick<Stored, 'accountId'>): Place => ({
  ...newRecord(),
  name: '',
  type: 'POI',
  subType: '',
  locationId,
  floorId: id,
  capacity: 0,
  description: '',
  accountId,
})

/** Of a place or a building: the new one, the one that was there, or none. */
export function findPhoto(
  assets: readonly MediaAsset[],
  { picture }: Pick<Stored, 'picture'>,
  data: Data,
): Stored['picture'] {
  const photo = assets.at(-1)
  return photo?.workspaceUrl ? findSentFile(photo.workspaceUrl, data) : photo && picture
}

export function showPOI(place: Place, call: Call): ServerPOI {
  const spot = spotOn(undefined, place)
  return {
    ...describe(place),
    sensorReadings: readingsAt(place.id, call.data),
    buildingId: place.locationId,
    floorId: place.floorId ?? '',
    ...positionOf(spot, call),
    createdAt: place.createdAt,
    updatedAt: place.updatedAt,
  }
}

export function showNode(place: Place, spot: Spot, layer: MapLayer, call: Call): ServerLayerNode {
  const { id: settingId, name, locationId, floorId, updatedAt } = place
  const { verticalNavigationId: connection = RAZEnums.Guid.Empty } = place
  const floor = call.data.floors.get(floorId)
  const { zoneName, ...position } = positionOf(spot, call)
  return {
    id: spot.id,
    settingId,
    buildingId: locationId,
    layerId: planOn(layer, floor)?.id,
    layerSettingId: layer.id,
    isDefaultLayer: isDefaultLayer(layer),
    nodeType: MapEnums.NodeType.PointOfInterest,
    ...position,
    zoneName: zoneName && escapeName(zoneName),
    setting: {
      ...describe(place),
      name: escapeName(name),
      verticalNavigationId: connection,
      sensorReadings: readingsAt(settingId, call.data),
    },
    updatedAt,
  }
}

const isBookable = ({ isReservable, type }: Place): boolean => isReservable ?? type !== 'POI'

const describe = (place: Place) => ({
  id: place.id,
  name: place.name,
  description: place.description,
  type: place.type,
  subType: place.subType,
  identifier: place.identifier,
  isBookable: isBookable(place),
  metadata: { [MapEnums.PoiMetadata.Capacity]: String(place.capacity) },
  facilities: place.facilities,
  mediaAssets: photoOf(place, MapEnums.PoiAsset.RoomPhoto),
  calendarResource:
    place.calendarResource ?? (isBookable(place) ? { calendarProviderType: 'OrvantiReservation' } : null),
})

function positionOf(spot: Spot | undefined, { data }: Pick<Call, 'data'>) {
  const zone = data.mapZones.find(spot?.zoneId ?? undefined)
  return {
    geoJSON: spot?.geoJSON ?? null,
    zoneId: zone?.id ?? null,
    zoneName: zone?.name ?? null,
    style: spot?.style ?? null,
    assignment: spot?.assignment,
  }
}

/** Pictures go by the id of what they show. */
export const photoOf = ({ id, picture }: Pick<Stored, 'id' | 'picture'>, key: string): MediaAsset[] =>
  picture ? [{ key, contentId: id, type: 'Image' }] : []
