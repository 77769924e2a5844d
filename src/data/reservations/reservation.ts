import type { MediaAsset } from '~/data/maps/map-item'
import type { ServerUser, User } from '~/data/users/user'
import type { Checkpoint, ReservationRule, ServerCheckpoint } from './reservation-rule'

/** A place that can be booked, or one that holds such places: a building, a floor, a room, a desk. */
export interface Resource extends ServerResource {
  _dtoType: 'reservationResource'
  facilities: Facility[]
}

/** The same, read for a time that somebody asked about. */
export interface ReservableResource extends ServerResource {
  _dtoType: 'reservationReservableResource'
  facilities: Facility[]
}

export interface ServerResource {
  id: string
  name: string
  /** Markup. */
  description?: string
  /** "Building", "Room", "Space", "POI", or what else holds places. */
  type: string
  /** The kind within the type, such as "Desk". */
  subType?: string
  /** Whether it is in use, with all that it lies in: "Active" or "Inactive". */
  currentStatus?: string
  capacity?: number
  /** The capacity in force now, where it differs. */
  currentCapacity?: number
  isReservable?: boolean
  /** The location that holds it; the empty id for none. */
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
  /** How it stands at that time. See `ResourceStatus`. */
  reservableStatus?: string
  facilities?: Partial<Facility>[]
  /** Of a building: how many places in it can be booked. */
  reservableResourceCount?: number
  /** Set on the place itself, and on what it lies in. */
  reservationRules?: ReservationRule[]
  inheritedReservationRules?: ReservationRule[]
  /** Where it is on the maps. Only when it was asked for with "includesourceobject". */
  sourceObject?: PlaceOnMap | null
}

/** What a place offers, such as a screen. */
export interface Facility {
  type: string
  name: string
  metadata?: unknown
}

interface PlaceOnMap {
  id: string
  /** Its photos have the keys "buildingPhoto" and "roomPhoto". */
  mediaAssets?: MediaAsset[] | null
  /** A floor's plan, as a picture. */
  floorPlanContentId?: string | null
  floorNumber?: number
  updatedAt?: string
}

/** One time at which somebody has booked something. */
export interface ReservationEvent extends EventDetails {
  _dtoType: 'reservationEvent'
  /** The booking as a whole. */
  reservation?: Reservation
  /** The first place that is booked, and all of them. */
  resource?: Resource
  resources: EventResource<Resource>[]
  organizer: Organizer | null
  attendees: Attendee[]
  /** Those still to be done, and those behind somebody. */
  checkpoints: Checkpoint[]
  completedCheckpoints: Checkpoint[]
}

export interface ServerReservationEvent extends EventDetails {
  reservation?: ServerReservation
  resource?: ServerResource
  resources?: EventResource<ServerResource>[]
  organizer?: ServerOrganizer
  attendees?: ServerAttendee[]
  checkpoints?: ServerCheckpoint[]
  completedCheckpoints?: ServerCheckpoint[]
}

interface EventDetails {
  id: string
  reservationId?: string
  title: string
  /** Instants. */
  startAt: string
  endAt: string
  /** Where the clocks stand by which it was booked. */
  startTimeZone?: string
  endTimeZone?: string
  isAllDay?: boolean
  /** See `EventStatus`. */
  status?: string
  statusReason?: string
  /** "InProgress" until a calendar elsewhere knows about it. */
  syncStatus?: string
  isEditable?: boolean
  /** Of the whole series; missing for a single booking. */
  recurrence?: Recurrence | null
  sensitivity?: string
  createdAt?: string
}

/** A booked place, and how it stands in the event: "Checkin" until somebody has checked in. */
interface EventResource<Place> {
  id: string
  status?: string
  resource?: Place
}

/** A booking with all its times. */
export interface Reservation extends ReservationDetails {
  _dtoType: 'reservationReservation'
  organizer: Organizer | null
  attendees: Attendee[]
  resources: Resource[]
  checkpoints: Checkpoint[]
}

export interface ServerReservation extends ReservationDetails {
  organizer?: ServerOrganizer
  attendees?: ServerAttendee[]
  resources?: ServerResource[]
  checkpoints?: ServerCheckpoint[]
}

interface ReservationDetails {
  id: string
  title?: string
  status?: string
  /** What the time for changing answers is measured from. */
  effectiveStartAt?: string
}

/** Whoever has booked. */
export interface Organizer extends Omit<ServerOrganizer, 'user'> {
  user: User | Pick<User, 'id' | 'name'>
}

export interface ServerOrganizer {
  id: string
  name: string
  type?: string
  icon?: string
  user?: ServerUser | null
}

/** Somebody who comes, or was asked to. */
export interface Attendee extends Omit<ServerAttendee, 'user'> {
  /** The same as `userId`: empty for people without an account. */
  id?: string
  name: string
  displayName: string
  attendanceType: string
  /** The places at which they sit. The first one counts. */
  resources: { resourceId: string }[]
  user: User | { id?: string; name: string; email?: string }
}

export interface ServerAttendee {
  userId?: string
  displayName?: string
  firstName?: string
  lastName?: string
  email?: string
  /** See `AttendanceType`. */
  attendanceType?: string
  /** "Accepted", "Declined" or "Tentative". */
  status?: string
  resources?: { resourceId: string }[]
  /** "User" for people with an account, "External" for others. */
  userType?: string
  /** "Visitor" for visitors; the external fields then lead to their own records. */
  type?: string
  externalId?: string
  externalType?: string
  externalSubType?: string
  username?: string
  checkpointDetails?: unknown
  notificationSettingType?: string
  user?: ServerUser | null
}

/**
 * How often something is booked again, and until when. The first time counts as one of them. Another `type` needs other
 * fields, and those of the old one have to go.
 */
export interface Recurrence {
  pattern: {
    type: 'Weekly' | 'AbsoluteMonthly' | 'RelativeMonthly' | 'AbsoluteYearly' | 'RelativeYearly' | 'Daily'
    interval: number
    daysOfWeek?: string[]
    firstDayOfWeek?: string
    dayOfMonth?: number
    month?: number
    /** 5 is the last week of the month. */
    weekIndex?: number | string
  } | null
  range: {
    type: 'EndDate' | 'Numbered'
    startDate?: string
    endDate?: string
    numberOfOccurrences?: number
    timeZone?: string
    isAllDay?: boolean
  } | null
}
