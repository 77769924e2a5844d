/** A place that can be booked, or one that holds such places: a building, a room, a desk. */
export interface Resource extends ServerResource {
  _dtoType: 'reservationResource'
}

/** The same, with how it stands at the time that somebody asked about. */
export interface ReservableResource extends ServerResource {
  _dtoType: 'reservationReservableResource'
  reservableStatus?: string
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
  capacity?: number
  isReservable?: boolean
  /** The location that holds it. */
  networkId?: string
  networkName?: string
  floorId?: string
  floorName?: string
  timeZone?: string
  updatedAt?: string
  reservableStatus?: string
}

/** One time at which somebody has booked something. */
export interface ReservationEvent extends EventDetails {
  _dtoType: 'reservationEvent'
  resource?: Resource
}

export interface ServerReservationEvent extends EventDetails {
  resource?: ServerResource
}

interface EventDetails {
  id: string
  reservationId?: string
  title: string
  /** Instants. */
  startAt: string
  endAt: string
  startTimeZone?: string
  endTimeZone?: string
  isAllDay?: boolean
  status?: string
  organizer?: { id: string; name: string }
}

/** What the account lets its people book. What is missing is off. */
export interface ReservationConfiguration {
  resourceReservationConfiguration: {
    isWorkspaceReservationEnabled?: boolean
    isBuildingReservationEnabled?: boolean
    isVisitorReservationEnabled?: boolean
  }
}
