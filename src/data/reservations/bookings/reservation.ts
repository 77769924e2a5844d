import type { Resource, ServerResource } from '../places/resource'
import type { Checkpoint, ServerCheckpoint } from '../rules/checkpoint'
import type { ConstraintValidationResult, ServerConstraintValidationResult } from '../rules/constraint-validation'
import type { Recurrence } from '../times/recurrence'
import type { Attendee, Organizer, ServerAttendee, ServerOrganizer } from './attendee'

/** One time at which somebody has booked something. It has an id of its own, which isn't the booking's. */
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
  reservableResults: ReservableResult<ConstraintValidationResult>[]
}

export interface ServerReservationEvent extends EventDetails {
  reservation?: ServerReservation
  resource?: ServerResource
  resources?: EventResource<ServerResource>[]
  organizer?: ServerOrganizer
  attendees?: ServerAttendee[]
  checkpoints?: ServerCheckpoint[]
  completedCheckpoints?: ServerCheckpoint[]
  reservableResults?: ReservableResult<ServerConstraintValidationResult>[]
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
  /** How it stood before. Cancelled for "SystemAction", it has gone by itself. */
  statusHistory?: { status: string; reason?: string }[]
  /** "InProgress" until a calendar elsewhere knows about it. */
  syncStatus?: string
  /** It was made in a calendar elsewhere. */
  isExternal?: boolean
  /** The calendar elsewhere that has it too, wherever it was made. */
  provider?: { id: string; type?: string }
  /** That calendar no longer follows it, so nobody can change it here. */
  isDisconnectedFromProvider?: boolean
  isEditable?: boolean
  /** Of the whole series; missing for a single booking. */
  recurrence?: Recurrence | null
  /** Whoever answers then answers for the whole series. */
  isRecurrenceChanged?: boolean
  conference?: Conference
  /** "Private" when others see only that the time is taken. */
  sensitivity?: string
  /** How the organizer stands in calendars meanwhile. See `OrganizerAvailabilityType`. */
  availabilityType?: string
  /** Why visitors come. */
  purpose?: string
  createdAt?: string
}

/** A booked place, and how it stands in the event: "Checkin" until somebody has checked in, then "Confirmed". */
export interface EventResource<Place> {
  id: string
  status?: string
  resource?: Place
}

/** Why a booked place can't be had after all: "Conflict", or "ProviderResourceDecline" by a calendar elsewhere. */
interface ReservableResult<Validation> {
  resourceId?: string
  unavailableReason?: string
  constraintValidationResult?: Validation | null
}

/** Where people meet who aren't there. */
interface Conference {
  providerType?: string
  url?: string
}

/** A booking with all its times. */
export interface Reservation extends ReservationDetails {
  _dtoType: 'reservationReservation'
  organizer: Organizer | null
  attendees: Attendee[]
  resources: Resource[]
  checkpoints: Checkpoint[]
  events: ReservationEvent[]
}

export interface ServerReservation extends ReservationDetails {
  organizer?: ServerOrganizer
  attendees?: ServerAttendee[]
  resources?: ServerResource[]
  checkpoints?: ServerCheckpoint[]
  events?: ServerReservationEvent[]
}

interface ReservationDetails {
  id: string
  title?: string
  /** See `EventStatus`. */
  status?: string
  /** What the time for changing answers is measured from. */
  effectiveStartAt?: string
}

/** Where somebody is, by their bookings. */
export interface UserEvents extends Omit<ServerUserEvents, 'events'> {
  events: UserEvent[]
}

export interface ServerUserEvents {
  userId: string
  userName?: string
  userDisplayName?: string
  userEmail?: string
  events?: ServerUserEvent[]
}

export interface UserEvent extends ServerUserEvent {
  resources: PlaceOfEvent[]
}

export interface ServerUserEvent extends Partial<EventDetails> {
  id: string
  /** The first place. */
  resourceId?: string
  resources?: PlaceOfEvent[]
}

interface PlaceOfEvent {
  id: string
  floorId?: string
}
