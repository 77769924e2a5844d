import type { Facility, SensorReadings } from '~/data/reservations/places/resource'
import type { CalendarResource, ServerCalendarResource } from './calendar-resource'
import type { MapItemStyle, MapMetadata, MediaAsset, PlanShape } from './map-item'

/** A room, a desk or any other place on a floor with a single plan. On layers it is a `LayerNode`. */
export interface POI extends PoiDetails {
  _dtoType: 'mapPoi'
  subType: string
  facilities: Facility[]
  style: MapItemStyle | null
  mediaAssets: PoiPhoto[]
  calendarResource: CalendarResource | null
  /** The content that shows the place, if there is one. */
  _photoContentId?: string
}

export interface ServerPOI extends PoiDetails {
  subType?: string | null
  facilities?: Partial<Facility>[] | null
  style?: MapItemStyle | Record<string, never> | null
  mediaAssets?: MediaAsset[] | null
  calendarResource?: ServerCalendarResource | null
}

export interface PoiPhoto extends MediaAsset {
  _photoContentId?: string
}

interface PoiDetails {
  id: string
  buildingId?: string
  createdAt?: string
  createdBy?: string
  createdByUserId?: string
  name: string
  /** "Room", "Space" or "POI". */
  type: string
  description?: string
  metadata?: MapMetadata
  isBookable?: boolean
  assignment?: ZoneAssignment
  floorId: string
  geoJSON?: PlanShape | null
  identifier?: string
  zoneId?: string | null
  zoneName?: string | null
  sensorReadings?: SensorReadings
  updatedAt?: string
  updatedBy?: string
  updatedByUserId?: string
}

/** "Auto": the place belongs to the zone that it lies in. */
export interface ZoneAssignment {
  zone?: 'Manual' | 'Auto'
}
