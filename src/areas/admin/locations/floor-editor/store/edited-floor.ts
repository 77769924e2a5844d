import type { ServerCalendarResource } from '~/data/maps/calendar-resource'
import type { MapItemStyle, MapMetadata, PlanShape } from '~/data/maps/map-item'
import type { PoiPhoto, ZoneAssignment } from '~/data/maps/poi'
import type { Facility, SensorReadings } from '~/data/reservations/places/resource'

/**
 * A room, a desk or any other place while its floor is edited, on a layer or on a single plan. The record itself never
 * changes: each change puts a new one in its place, so whatever still is the same record looks as before.
 */
export interface EditedPoi {
  /** One that isn't stored yet has an id of the editor's own. */
  id: string
  /** By which bookings know it. Only on layers; elsewhere `id` is that. */
  settingId?: string
  name: string
  /** "Room", "Space" or "POI". */
  type: string
  subType?: string
  /** Missing while it isn't on the plan yet. */
  geoJSON?: PlanShape | null
  style?: MapItemStyle | null
  /** Of its zone. Unless the assignment is "Manual", the editor finds the zone by itself. */
  zoneId?: string | null
  zoneName?: string | null
  assignment?: ZoneAssignment
  description?: string
  identifier?: string
  /** With the capacity. */
  metadata?: MapMetadata
  facilities?: Facility[]
  /** A new photo has the address where it was uploaded to, and no content. */
  mediaAssets?: PoiPhoto[]
  isBookable?: boolean
  calendarResource?: ServerCalendarResource | null
  verticalNavigationId?: string | null
  sensorReadings?: SensorReadings
  layerId?: string
  nodeType?: string
}

/** An area of the plan. It changes as places do. */
export interface EditedZone {
  id: string
  settingId?: string
  name: string
  description?: string
  geoJSON?: PlanShape | null
  style?: MapItemStyle | null
  isReservable?: boolean
}

/** The drawing that everything lies on: the current layer's, or the floor's own. */
export interface EditedPlan {
  /** Its size, its scale and where it opens. The keys stand in `MapEnums.FloorMetadata`. */
  metadata: MapMetadata
  /** Only on layers: "active" while employees see it. */
  status?: string
  /** Missing for a new picture, which has only an address, and without any. */
  floorPlanContentId?: string | null
  floorPlanUrl?: string | null
  /** Where a new picture waits until it is saved. */
  workspaceId?: string
}
