import type { Facility, SensorReadings } from '~/data/reservations/places/resource'
import type { CalendarResource, ServerCalendarResource } from './calendar-resource'
import type { MapItemStyle, MapMetadata, MediaAsset, PlanShape } from './map-item'
import type { PoiPhoto, ZoneAssignment } from './poi'

/** One of the layers that every floor of the account can be drawn on. */
export interface MapLayer {
  /** Missing for one that isn't stored yet. */
  id?: string
  /** The default layer may have none. */
  name: string
  /** From 1, which is the default layer's place. */
  position: number
  isDefault: boolean
  /** Whether employees see it, where a floor shows it to them. */
  isEmployeeAppEnabled: boolean
}

/** A layer as it is drawn on one floor. */
export interface FloorLayer extends FloorLayerDetails {
  _dtoType: 'mapFloor'
  /** The floor's own id of the layer. Null while nothing of this floor lies on it. */
  id: string | null
  metadata: MapMetadata
  /** Only with a plan. */
  floorPlanContentId?: string
  floorPlanUrl?: string
  floorPlanThumbnailUrl?: string
  zones?: FloorLayerZone[]
  nodes?: LayerNode[]
}

export interface ServerFloorLayer extends FloorLayerDetails {
  id?: string | null
  metadata?: MapMetadata | null
  contentId?: string | null
  zones?: ServerFloorLayerZone[]
  nodes?: ServerLayerNode[]
}

interface FloorLayerDetails {
  name: string
  description?: string
  buildingId?: string
  isDefault?: boolean
  /** The account's layer. Nodes, zones, path, theme and entrance go by this id. */
  settingId: string
  floorId?: string
  position?: number
  mediaAssets?: MediaAsset[]
  /** "active" or "inactive", in any case. */
  status?: string
  isEmployeeAppEnabled?: boolean
  /** The same for this floor. */
  isVisibleInEmployeeApp?: boolean
}

/** A floor's layer to be saved, with a plan that the library has or one that has just been uploaded. */
export interface FloorLayerChange extends Pick<FloorLayer, 'settingId' | 'status'> {
  metadata?: MapMetadata
  contentId?: string
  workspaceUrl?: string
}

/** Where a place lies on a layer. What the place is comes from its setting, which several nodes may share. */
export interface LayerNode extends LayerNodeDetails, Partial<Omit<ServerNodeSetting, NodeSettingListed>> {
  _dtoType: 'mapPoi'
  /** Missing when the place's setting has none. */
  metadata?: MapMetadata
  mediaAssets: PoiPhoto[]
  facilities: Facility[]
  style: MapItemStyle | null
  calendarResource?: CalendarResource | null
  _photoContentId?: string
  setting?: ServerNodeSetting
  layer?: FloorLayer
}

export interface ServerLayerNode extends LayerNodeDetails {
  style?: MapItemStyle | Record<string, never> | null
  setting?: ServerNodeSetting | null
  layer?: ServerFloorLayer | null
}

interface LayerNodeDetails {
  /** Of this place on this layer: building entrances name it. */
  id: string
  /** Of the place itself: bookings and the employee app name it. */
  settingId: string
  buildingId?: string
  assignment?: ZoneAssignment
  geoJSON?: PlanShape | null
  isDefaultLayer?: boolean
  /** The floor's layer, and the account's. */
  layerId?: string
  layerSettingId?: string
  nodeType?: string
  zoneId?: string | null
  zoneName?: string | null
  updatedAt?: string
}

type NodeSettingListed = 'mediaAssets' | 'facilities' | 'calendarResource' | 'metadata'

export interface ServerNodeSetting {
  name: string
  description?: string
  /** "Room", "Space" or "POI". */
  type: string
  subType?: string
  identifier?: string
  isBookable?: boolean
  /** The lift or the stairs that lead on from here to the other places of that name. */
  verticalNavigationId?: string
  metadata?: MapMetadata
  mediaAssets?: MediaAsset[] | null
  facilities?: Partial<Facility>[] | null
  calendarResource?: ServerCalendarResource | null
  sensorReadings?: SensorReadings
}

/** An area of a layer. */
export interface LayerZone extends LayerZoneDetails {
  _dtoType: 'mapZone'
  name?: string
  description?: string
  isReservable?: boolean
}

export interface ServerLayerZone extends LayerZoneDetails {
  setting?: { id?: string; name: string; description?: string; isReservable?: boolean | null } | null
}

interface LayerZoneDetails {
  id: string
  /** By which zones are deleted. */
  settingId: string
  buildingId?: string
  floorId?: string
  geoJSON?: PlanShape | null
  metadata?: MapMetadata
  style?: MapItemStyle | null
  layerSettingId?: string
  layerId?: string
  isDefaultLayer?: boolean
}

/** A zone as it comes with its floor's layer. */
export interface FloorLayerZone extends FloorLayerZoneDetails {
  _dtoType: 'mapZone'
  geoJSON?: PlanShape | null
  style: MapItemStyle | null
}

export interface ServerFloorLayerZone extends FloorLayerZoneDetails {
  /** Spelled so only here. */
  geoJson?: PlanShape | null
  style?: MapItemStyle | Record<string, never> | null
}

interface FloorLayerZoneDetails {
  id: string
  settingId: string
  layerId?: string
  name: string
  metadata?: MapMetadata
  description?: string
}

/** The lines on a layer along which people can walk. */
export interface Path extends PathDetails {
  _dtoType: 'mapPath'
  type: 'Path'
  layer?: FloorLayer
}

export interface ServerPath extends PathDetails {
  layer?: ServerFloorLayer | null
}

interface PathDetails {
  id: string
  settingId?: string
  buildingId?: string
  floorId?: string
  geoJSON?: PlanShape | null
  layerSettingId?: string
  layerId?: string
  isDefaultLayer?: boolean
}

/** Where walks through a building begin on a layer. Without a node there is no entrance. */
export interface BuildingEntrance {
  floorId?: string
  buildingEntranceNodeId?: string
}
