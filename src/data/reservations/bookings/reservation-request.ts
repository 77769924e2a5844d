import type { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { InputResponse } from '../rules/checkpoint'
import type { Recurrence } from '../times/recurrence'

/** How much of a series is meant. */
export type RecurrenceUpdate = ValueOf<typeof ReservationEnums.RecurrenceUpdate>

/** What somebody wants to book. Changes name only what they change, besides the id. */
export interface ReservationRequest extends AtPlace {
  title?: string
  organizer?: { id: string; name?: string; email?: string; attendanceType?: string }
  /** In the order in which they were chosen. */
  resources?: { id: string }[]
  /** Instants. An all-day booking has the first and the last of its days, by the clocks of its zone. */
  startAt?: string
  /** Missing for office hours. */
  endAt?: string
  /** The zones whose clocks people have chosen the times by. */
  startTimeZone?: string
  endTimeZone?: string
  isAllDay?: boolean
  /** For as long as the place's office hours are that day. */
  isOfficeHour?: boolean
  recurrence?: Recurrence | null
  /** "Private" shows others only that the time is taken. */
  sensitivity?: 'Public' | 'Private'
  /** How the organizer stands in calendars meanwhile. */
  availabilityType?: 'Free' | 'Busy'
  /** Why visitors come. */
  purpose?: string
  conference?: { providerType: string } | null
  attendees?: RequestedAttendee[]
  visitors?: RequestedVisitor[]
  /** The services that go with it, by their rules. */
  selectedOnDemandReservationRuleIds?: string[]
}

export interface RequestedAttendee {
  displayName?: string
  email?: string
  /** See `AttendanceType`. */
  attendanceType?: string
  /** Both the same, and only for people with an account. */
  userId?: string
  id?: string
  /** The place where they sit, or null. */
  resourceIds?: string[] | null
  /** Came through the form for visitors, without being one. */
  isWatchlistVisitor?: boolean
}

export interface RequestedVisitor {
  firstName?: string
  lastName?: string
  email?: string
  visitorType?: string
}

/** A change to a whole booking, by the booking's id, or to one of its times, by the event's. */
export interface ReservationChange extends ReservationRequest {
  id: string
  /** The booking that an event belongs to. */
  reservation?: { id: string }
  /** Of an event: only this time, unless it says more. */
  updateOption?: RecurrenceUpdate
}

/** Proves, with the code that somebody has scanned, that they stand at the place. */
export interface AtPlace {
  resourceLinkId?: string
}

export interface CheckinRequest extends AtPlace {
  /** All places of the event, unless they are named. */
  resourceIds?: string[]
}

export interface CancelRequest extends AtPlace {
  updateOption?: RecurrenceUpdate
}

export interface DeleteRequest {
  updateOption?: RecurrenceUpdate
  /** It stays in the calendar elsewhere. */
  isDeletingFromOrvantiOnly?: true
}

/** Keeps places for somebody who is still filling in the form. */
export interface LockRequest {
  resourceIds: string[]
  /** Instants. */
  from: string
  to: string
}

/** What somebody has done with a checkpoint. */
export interface CheckpointAnswer {
  /** "Pass" or "Failed". */
  status: string
  inputResponses?: InputResponse[]
  customLabels?: string[]
}
