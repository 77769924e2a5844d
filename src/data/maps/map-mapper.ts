/*
 * Turns the records of the maps service into those that the console works with, one function for
 * each kind. Each function fills gaps, so that screens find a name or a list where the server sent
 * null, and marks the result with its `_dtoType`. The finer steps are borrowed from the item,
 * network and calendar mappers, and the functions for layers are spread in, so callers need only
 * this one object.
 */
import { networkMapper } from '~/data/locations/network-mapper'
import { DTOType } from '~/platform/enums/dto-type'
import { MapEnums } from '~/platform/enums/map-enums'
import { ifFilled } from '~/platform/records'
import { mapItems } from '~/platform/requests/list-page'
import { unescapeHtml } from '~/platform/texts/markup'
import type { Building, ServerBuilding } from './building'
import { calendarResourceMapper } from './calendar-resource-mapper'
import type { Floor, ServerFloor } from './floor'
import { layerMapper } from './layer-mapper'
import {
  findLastPhoto,
  findPlanAddresses,
  mapStyle,
  processPoiFacilities,
  processPoiMediaAssets,
} from './map-item-mapper'
import type { MediaAsset } from './map-item'
import type { ServerTheme, Theme } from './map-theme'
import type { POI, ServerPOI } from './poi'
import type { ServerZone, Zone } from './zone'

const kinds = DTOType.Map

/** Makes the console's records of what the maps service sends. */
export const mapMapper = {
  ...layerMapper,

  // All that was sent is kept, and the fields after the spread replace their raw forms: a null
  // name becomes an empty text, and null entries leave `mediaAssets`. The photo comes last and
  // adds `_photoContentId` only if there is a building photo.
  mapBuilding: (sent: ServerBuilding): Building => ({
    ...sent,
    name: sent.name ?? '',
    network: ifFilled(networkMapper.mapNetwork)(sent.network),
    mediaAssets: mapItems(sent.mediaAssets, (asset: MediaAsset) => asset),
    _dtoType: kinds.Building,
    ...findLastPhoto(sent.mediaAssets, MapEnums.BuildingAsset.BuildingPhoto),
  }),

  /** Exported floors are written in this order. */
  mapFloor: (sent: ServerFloor): Floor => ({
    id: sent.id,
    name: sent.name ?? '',
    description: sent.description,
    floorNumber: sent.floorNumber,
    buildingId: sent.buildingId,
    metadata: sent.metadata,
    floorPlanContentId: sent.floorPlanContentId,
    ...(findPlanAddresses(sent.floorPlanContentId) ?? { floorPlanUrl: '', floorPlanThumbnailUrl: '' }),
    mediaAssets: sent.mediaAssets,
    createdAt: sent.createdAt,
    updatedAt: sent.updatedAt,
    _dtoType: kinds.Floor,
  }),

  /** Exported places are written in this order. */
  mapPOI: (sent: ServerPOI): POI => ({
    id: sent.id,
    buildingId: sent.buildingId,
    createdAt: sent.createdAt,
    createdBy: sent.createdBy,
    createdByUserId: sent.createdByUserId,
    name: sent.name ?? '',
    type: sent.type,
    description: sent.description,
    subType: sent.subType || sent.type,
    metadata: sent.metadata,
    isBookable: sent.isBookable,
    assignment: sent.assignment,
    facilities: processPoiFacilities(sent.facilities),
    floorId: sent.floorId,
    geoJSON: sent.geoJSON,
    identifier: sent.identifier,
    zoneId: sent.zoneId,
    zoneName: sent.zoneName,
    style: mapStyle(sent.style),
    sensorReadings: sent.sensorReadings,
    mediaAssets: processPoiMediaAssets(sent.mediaAssets),
    _dtoType: kinds.POI,
    updatedAt: sent.updatedAt,
    updatedBy: sent.updatedBy,
    updatedByUserId: sent.updatedByUserId,
    calendarResource: ifFilled(calendarResourceMapper.mapCalendarResource)(sent.calendarResource),
    ...findLastPhoto(sent.mediaAssets, MapEnums.PoiAsset.RoomPhoto),
  }),

  // The name is unescaped here, while buildings, floors and places keep theirs as sent; "R&amp;D"
  // thus becomes "R&D". Only a real `true` makes a zone reservable: a missing value, null or a
  // text counts as false.
  mapZone: (sent: ServerZone): Zone => ({
    ...sent,
    name: unescapeHtml(sent.name ?? ''),
    style: mapStyle(sent.style),
    _dtoType: kinds.Zone,
    isReservable: sent.isReservable === true,
  }),

  // The kind is written after the spread, so it wins over a `_dtoType` in the sent record.
  mapTheme: (sent: ServerTheme): Theme => ({ ...sent, _dtoType: kinds.Theme }),
}
