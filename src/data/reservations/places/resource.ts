import type { MapItemStyle, MapMetadata, MediaAsset, PlanShape } from '~/data/maps/map-item'
import type { ReservationRule, RuleTarget } from '../rules/reservation-rule'

/** A place that can be booked, or one that holds such places: a building, a floor, a room, a desk. */
export interface Resource extends Omit<ServerResource, 'providerCalendar'> {
  _dtoType: 'reservationResource'
  facilities: Facility[]
  /** Its calendar elsewhere, when it doesn't keep one here. */
  providerCalendar?: { calendarId: string; status?: string }
}

export interface ServerResource {
  /** Of a location, the location's own id. */
  id: string
  /** Servers may have escaped it; the mapper gives it back as it was typed. */
  name: string
  /** Markup. */
  description?: string
  /** See `ResourceType`. What only holds such places is a "Floor", "Default", "Geo" or "Campus". */
  type: string
  /** The kind within the type, such as "Desk". */
  subType?: string
  /** What its administrator chose: "Active", "Inactive", or "Inherit". */
  status?: string
  /** Whether it is in use, with all that it lies in: "Active" or "Inactive". */
  currentStatus?: string
  /** Nothing, or 0, for any number of people. */
  capacity?: number
  /** The capacity in force now, where it differs. */
  currentCapacity?: number
  isReservable?: boolean
  /** A calendar provider elsewhere manages it. */
  isExternal?: boolean
  /** The location that holds it. Servers send the empty id for none, also as the floor or the zone; the mapper drops it. */
  networkId?: string
  networkName?: string
  floorId?: string
  floorName?: string
  zoneId?: string
  /** Of a building, and the one in force for what lies in it. */
  timeZone?: string
  currentTimeZone?: string
  /** Parts of a building's address. */
  state?: string
  country?: string
  updatedAt?: string
  facilities?: Partial<Facility>[]
  /** Of a building: how many places in it can be booked. */
  reservableResourceCount?: number
  /** The places above it, from the nearest on. Only with the filter "PopulateNetworkAncestors". */
  ancestors?: { name: string; subType?: string }[]

  /** Set on the place itself, and on what it lies in. */
  reservationRules?: ReservationRule[]
  inheritedReservationRules?: ReservationRule[]
  officeHourConfiguration?: { type?: 'Inherit' | 'Explicit' } & OfficeHours
  inheritedOfficeHourConfiguration?: OfficeHours
  /** Whether bookings are private: "Public", "Private", "AlwaysPublic", "AlwaysPrivate" or "Inherit". */
  defaultSensitivity?: string
  inheritedDefaultSensitivity?: string
  /** Whether it has a code to scan: "Reservation" (also when missing), "Disabled" or "Inherit"; for what lies in it; what holds. */
  qrCodeSettings?: string
  qrCodeResourcesSettings?: string
  currentQRCodeSettings?: string

  /** Who may care for its bookings. */
  managementPermissionSetting?: 'Inherited' | 'Explicit'
  managementPermissions?: PlacePermission[]
  inheritedManagementPermissions?: PlacePermission[]
  /** Who may find and book it: whoever can at the place above, or only these; with "Explicit" and no entry, everybody. */
  accessControlPermissionSetting?: 'Inherited' | 'Explicit'
  accessControlPermissions?: PlacePermission[]
  inheritedAccessControlPermissions?: PlacePermission[]

  /** The calendar provider that manages or serves it. */
  provider?: { id: string; type?: string }
  /** The mapper drops one without an id: that is none. */
  providerCalendar?: { calendarId?: string; status?: string }
  /**
   * What it is there. The address is the one that people invite to book it. The status, here or of the calendar, may be
   * "Disconnected", "Deleted" or "SyncError".
   */
  providerResource?: { resourceEmailAddress?: string; status?: string }
  /** Where it is on the maps. Only when it was asked for with "includesourceobject". */
  sourceObject?: PlaceOnMap | null
  geoJSON?: PlanShape
  /** How it is drawn, where it differs from its kind. */
  style?: MapItemStyle
  /** Address of a picture of its own. */
  thumbnail?: string
  /** Only when they were asked for with "includeHealthInfo". */
  sensorReadings?: SensorReadings
}

/** What a place offers, such as a screen. */
export interface Facility {
  /** Compared without regard to case. */
  type: string
  name: string
  metadata?: unknown
}

/** A kind of place that can be booked somewhere. Compare both without regard to case. */
export interface ReservableType {
  type: string
  subTypes: string[]
}

/** Wall clock, as "09:00:00". */
interface OfficeHours {
  startTime?: string
  endTime?: string
}

/** Somebody, or a group, who may do something with a place. */
export interface PlacePermission {
  name?: string
  targetId: string
  targetType: RuleTarget['type']
  /** Whoever it is, in the server's answers. */
  user?: unknown
  userGroup?: unknown
}

interface PlaceOnMap {
  id: string
  /** Its photos have the keys "buildingPhoto" and "roomPhoto". */
  mediaAssets?: MediaAsset[] | null
  /** Of a building: how many floors and other places have been drawn, as texts. */
  metadata?: MapMetadata
  geoJSON?: PlanShape | null
  zoneName?: string | null
  /** A floor's plan, as a picture. */
  floorPlanContentId?: string | null
  floorNumber?: number
  /** The layer that the place lies on. */
  layerId?: string | null
  updatedAt?: string
}

/** The first reading of each kind counts. */
export type SensorReadings = Partial<Record<'temperature' | 'airQuality' | 'light' | 'noise', SensorReading[]>>

interface SensorReading {
  type: string
  /** Temperatures in degrees Celsius. */
  reading: number
}
