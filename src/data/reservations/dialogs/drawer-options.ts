import type { CalendarDateTime } from '@internationalized/date'
import type { ReservableResource } from '../availability/reservable-resource'
import type { WorkspaceFilters } from '../availability/workspace-filters'
import type { ReservationEvent } from '../bookings/reservation'
import type { Resource } from '../places/resource'
import type { Recurrence } from '../times/recurrence'

/** What a booking begins with: a place, or the person for whom it is made. */
export type BookingSubject = BookedPlaceRecord | { organizer: BookingOrganizer }

/** As much as the opener knows of a place. Photo, rules and taken times follow. */
type BookedPlaceRecord = Partial<ReservableResource | Resource> & { id: string; name: string }

export interface BookingOrganizer {
  id: string
  name: string
  email?: string
  /** See `AttendanceType`. */
  attendanceType?: string
}

/** The time that an opener has on show. */
interface AskedTime {
  /** What the clocks show in `timeZone`, or on the device. */
  startDate?: CalendarDateTime
  endDate?: CalendarDateTime | null
  timeZone?: string | null
  /** In minutes, or a word of `Duration`. Counts where there is no end. */
  duration?: number | string
  isAllDay?: boolean
  isOfficeHour?: boolean
}

/** For whom somebody books, and what they may do that others may not. */
interface BookingRights {
  isConcierge?: boolean
  isManager?: boolean
  /** Somebody else may become the organizer. */
  allowOrganizerChange?: boolean
  /** They administer bookings, and count as organizer of each. */
  grantAdminsOrganizerPermission?: boolean
  /** They needn't stand at the place to scan its code. */
  skipQrCodeCheck?: boolean
}

export interface BookingOptions extends AskedTime, BookingRights {
  /** A pass for a whole building. */
  isBuildingPass?: boolean
  /** Where people look for further places first. */
  defaultBuildingId?: string
  disableResourceChanges?: boolean
}

export interface EventDrawerOptions extends BookingRights {
  /** Opened by somebody who has to approve it. */
  isApproval?: boolean
  hasOrganizerPermissions?: boolean
  /** Which controls it offers. All, unless given. */
  actionButtons?: Partial<typeof eventButtons>
}

/** Of the drawers with a place. */
export interface PlaceDrawerOptions extends AskedTime {
  /** The search that it was found by. */
  filters?: Partial<WorkspaceFilters>
  /** The layer of a floor from whose plan it was opened. */
  layerId?: string
  /** A building's places are neither looked for nor offered. */
  hideViewWorkspaces?: boolean
  actionButtons?: Partial<typeof workspaceButtons>
}

/** Of the drawers in which people pick further places for a booking. */
export interface FinderOptions extends Omit<AskedTime, 'duration'>, Pick<BookingRights, 'isConcierge' | 'isManager'> {
  recurrence?: Recurrence | null
  /** How many more the booking may hold. */
  maxAllowedResources?: number
  /** Places with a code to scan can be picked too. */
  ignoreInPersonQRCodeRestricton?: boolean
  defaultBuildingId?: string
  /** Only places of these types are offered: see `ResourceType`. */
  types?: string[]
  /** How many people they have to hold. */
  minCapacity?: number
  /** The booking that is being changed doesn't stand in its own way. */
  excludeReservationId?: string
  excludeEventId?: string
}

/** One of the drawers, what it shows, and how. */
export type ReservationDrawer =
  | { sidebarType: 'event'; item: { id: string }; options: EventDrawerOptions }
  | {
      sidebarType: 'reservation' | 'multiResourceReservation'
      /** An event is changed. Without a record, people choose the place in the drawer. */
      item: ReservationEvent | BookingSubject | null
      options: BookingOptions
    }
  | { sidebarType: 'workspace' | 'building' | 'zone'; item: { id: string }; options: PlaceDrawerOptions }
  | {
      sidebarType: 'resourceFinder' | 'buildingFinder'
      /** What the booking holds already. */
      item: readonly ReservableResource[]
      options: FinderOptions
    }

export const eventButtons = {
  showCloseButton: true,
  showEditButtons: true,
  showCancelButtons: true,
  showCheckinButtons: true,
  showCheckpointButtons: true,
  showAttendeeConfirmation: true,
  showAttendeeList: true,
}

export const workspaceButtons = {
  showBackButton: false,
  showCloseButton: true,
  showReserveButton: true,
  showSelectButton: false,
}
