import type { EventFilters, WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import type { RecurrenceUpdate } from '~/data/reservations/bookings/reservation-request'
import { registerDialogs } from '~/platform/dialogs'
import type { AttendeeChange, BookedPlace, BookingAttendee } from './attendees/booking-attendee'
import type { ScopeOptions } from './confirmations/scope-choices'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Cancels a booking, or deletes it for good. Answers when that is done. */
    reservationDeleteEventModal: { resolve: { event: ReservationEvent; isDelete?: boolean }; result: true }
    /** Deletes a booking here that stays in an outside calendar. Answers false when that has failed. */
    reservationDeleteOrvantiEventModal: { resolve: { event: Pick<ReservationEvent, 'id' | 'title'> }; result: boolean }
    /** Asks for how much of a series a change is meant. */
    reservationEditRecurringEventConfirmation: { resolve: { options?: ScopeOptions }; result: RecurrenceUpdate }
    /** How somebody takes part, and where they sit. "remove" when they no longer do. */
    eaEditAttendeeModal: {
      resolve: { model: { item: BookingAttendee; resources: BookedPlace[] } }
      result: AttendeeChange | 'remove'
    }
    reservationWorkspaceFiltersModal: {
      resolve: { model: { filters: WorkspaceFilters; defaultFilters: WorkspaceFilters; options?: FilterOptions } }
      result: { filters: WorkspaceFilters; filterCount: number }
    }
    reservationEventFiltersModal: {
      resolve: { model: { filters: Partial<EventFilters>; defaultFilters: EventFilters } }
      result: EventFilters
    }
  }
}

export interface FilterOptions {
  /** Also by how warm and light it is, where people see that at all. */
  showSensors?: boolean
  hideShowColleagues?: boolean
  /** The page itself asks whether the booking repeats. */
  hideRecurrence?: boolean
}

registerDialogs({
  reservationDeleteEventModal: () => import('./cancel-dialog'),
  reservationDeleteOrvantiEventModal: () => import('./confirmations/delete-here-dialog'),
  reservationEditRecurringEventConfirmation: () => import('./confirmations/scope-dialog'),
  eaEditAttendeeModal: () => import('./attendees/edit-attendee-dialog'),
  reservationWorkspaceFiltersModal: () => import('./filters/workspace-filters-dialog'),
  reservationEventFiltersModal: () => import('./filters/event-filters-dialog'),
})
