import type { ExternalAttendee } from '~/data/reservations/outside-calendars/external-reservation-mapper'
import type { Resource } from '~/data/reservations/places/resource'
import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** The rooms and desks of a building, as they stand at the time of the meeting. */
    calendarPluginBuildingModal: { resolve: { building: Resource }; result: unknown }
    /** How somebody comes to the meeting, and what has to be known of them to come as a visitor. */
    calendarPluginEditAttendeeModal: {
      resolve: { model: ExternalAttendee; options?: AttendeeOptions }
      result: { attendee: ExternalAttendee; purpose: string | undefined }
    }
    /** Stays until whoever opened it has done what it says. */
    calendarPluginLoadingModal: { resolve: { model: { message: string } }; result: unknown }
    calendarPluginLogoutConfirmation: { resolve: object; result: true }
  }
}

export interface AttendeeOptions {
  /** Whether people can be invited as visitors. */
  visitorControlsEnabled?: boolean
  visitPurpose?: string
  /** Opens as if "Visitor" had been chosen already. */
  inviteAsVisitor?: boolean
}

registerDialogs({
  calendarPluginEditAttendeeModal: () => import('./people/edit-attendee-dialog'),
  calendarPluginLoadingModal: () => import('./shell/loading-dialog'),
  calendarPluginLogoutConfirmation: () => import('./shell/logout-confirmation'),
  calendarPluginBuildingModal: () => import('./places/calendar-plugin-building-modal'),
})
