import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import type { Resource } from '~/data/reservations/places/resource'
import type { Recurrence } from '~/data/reservations/times/recurrence'
import type { DateInput } from '~/platform/time/time-zone-helper'

// What a calendar and the pane beside it say to each other, by the names of `PluginPostMessageEvent`. A calendar reads these
// types too, so they only grow.

/** What the calendar says by itself. */
export interface CalendarReports {
  /** May the meeting go out? The pane answers with a notice of the same name. */
  ValidateEvent: undefined
  /** All places that the meeting has now. */
  OnResourcesChanged: LocationEntry[]
  OnScheduleChanged: HostSchedule
  /** Everybody who is invited now. */
  OnAttendeesChanged: HostAttendee[]
  OnOrganizerChanged: HostOrganizer
}

/** What the pane tells. */
export interface PaneNotices {
  /** From now on the pane listens. */
  PageReady: undefined
  ValidateEvent: ValidationAnswer
  /** Somebody has signed out of the pane, or their login has ended. */
  Unlink: undefined
  Timeout: undefined
}

/** What the pane asks for. The calendar answers each, or refuses it. */
export interface PaneRequests {
  /** The meeting as it is now. Changes nothing. */
  GetCurrentEvent: { sent: undefined; answer: HostMeeting }
  /** For storing how people come. A draft that has no id yet is saved first. */
  GetCommonId: { sent: undefined; answer: Pick<HostMeeting, 'commonId'> }
  /** All rooms that the meeting has from now on. Places that it names in words stay. */
  UpdateResources: { sent: SentPlace[]; answer: unknown }
  /** Each person comes twice, as somebody who has to come and as somebody who may. */
  RemoveAttendees: { sent: HostAttendee[]; answer: unknown }
}

export interface HostMeeting {
  /** Missing until the meeting has been saved. */
  commonId?: string
  /** Of the series that it belongs to. */
  parentCommonId?: string
  /** Its booking, when that is known already: calendars don't say so. */
  bookingId?: string
  /** "instance" for one time of a series. */
  type?: string
  schedule: HostSchedule
  organizer?: HostOrganizer
  resources: LocationEntry[]
  attendees: HostAttendee[]
  /** See `PluginCapabilities`. */
  capabilities: string[]
}

export interface HostSchedule {
  start: DateInput
  /** Of whole days: the midnight after the last one, or any time on it. */
  end: DateInput
  isAllDay?: boolean
  recurrence?: Recurrence | null
}

export interface LocationEntry {
  /** "email" for the address of a room, "resourceId" for a place of ours, "name" for what somebody has typed. */
  type: string
  value: string
}

export interface HostAttendee {
  name?: string
  email: string
  isOptional?: boolean
  isOrganizer?: boolean
}

export interface HostOrganizer {
  displayName?: string
  emailAddress?: string
}

/** A place of ours as a whole, or a room of somebody else's, which the calendar finds by its own entry. */
export type SentPlace = Resource | ReservableResource | { id: 'external'; location?: LocationEntry }

export interface ValidationAnswer {
  isSuccess: boolean
  /** Why not. */
  message?: { type: 'error'; code: 'NotAvailable'; message: string }[]
}
