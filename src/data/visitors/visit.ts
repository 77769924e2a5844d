import type { CheckpointAnswer } from '~/data/reservations/bookings/reservation-request'
import type { ServerCheckpoint } from '~/data/reservations/rules/checkpoint'
import type { Recurrence } from '~/data/reservations/times/recurrence'
import type { Address } from '~/platform/requests/address'

/** A host asks one or more visitors to come. */
export interface VisitorsInvitation extends Omit<ServerInvitation, 'checkpoints' | 'visitors' | 'hosts'> {
  _dtoType: 'visitorsInvitation'
  checkpoints: ServerCheckpoint[]
  visitors: InvitationVisitor[]
  hosts: VisitHost[]
  /** Both the same. */
  type?: string
  invitationType?: string
}

export interface ServerInvitation extends InvitationDetails {
  checkpoints?: ServerCheckpoint[] | null
  type?: string
  resourceId?: string
  /** The room that was booked with it. */
  reservationId?: string
}

/** One time at which visitors come. */
export interface VisitorsEvent extends Omit<ServerVisitorsEvent, 'visitors' | 'hosts' | 'resources' | 'permissions'> {
  _dtoType: 'visitorsEvent'
  visitors: InvitationVisitor[]
  hosts: VisitHost[]
  /** Where they go. Rooms and spaces are booked; the rest are locations. */
  resources: VisitPlace[]
  /** What the signed-in person may do with it: see `GatekeeperPermission`. */
  permissions: string[]
}

export interface ServerVisitorsEvent extends InvitationDetails {
  invitationId?: string
  isRecurring?: boolean
  isAllDay?: boolean
  recurrence?: Recurrence | null
  /** The key of a visit purpose. */
  purpose?: string
  startTimeZone?: string
  endTimeZone?: string
  /** "Pending", "Completed" or "Cancelled". */
  status?: string
  /** Visitors may come and go more than once. */
  isVisitorMultiCheckInEnabled?: boolean
  resources?: VisitPlace[] | null
  permissions?: string[] | null
  /** What was switched off for this visit. */
  disableNotification?: boolean
  disablePreRegistration?: boolean
  disableCheckpoint?: boolean
}

interface InvitationDetails {
  id: string
  title?: string
  notes?: string
  startAt: string
  endAt?: string
  /** See `InviteStatus`. */
  invitationStatus?: string
  /** "DropIn" for people who came without one. */
  invitationType?: string
  visitors?: ServerInvitationVisitor[] | null
  hosts?: VisitHost[] | null
}

export interface VisitHost {
  userId: string
  email?: string
  name?: string
  checkpoints?: ServerCheckpoint[]
}

export interface VisitPlace {
  id: string
  name?: string
  /** "Room" and "Space" are places that can be booked. */
  type?: string
  subType?: string
  floorId?: string
  floorName?: string
  locationId?: string
  locationName?: string
  locationType?: string
}

/** One visitor's part in a visit. */
export interface InvitationVisitor extends Omit<
  ServerInvitationVisitor,
  'photoContentId' | 'visitorRegistrationStatus'
> {
  /** See `VisitorStatus`. */
  visitorStatus?: string
  /** "Complete" also where registration was switched off. Servers then leave it as it was. */
  preregistrationStatus?: string
  thumbnail?: Address
  hasUnregisteredEmail: boolean
  visitorRegistrationStatus: string | null
}

export interface ServerInvitationVisitor {
  id: string
  /** Of the person in the directory. They check in by it. */
  visitorId: string
  firstName?: string
  lastName?: string
  fullName?: string
  email?: string
  visitorType?: string
  /** Their answer: "Accepted", "Maybe" or "Declined". */
  status?: string
  visitorStatus?: string
  preregistrationStatus?: string
  visitorRegistrationStatus?: string | null
  checkpointStatus?: string
  checkpoints?: ServerCheckpoint[] | null
  /** Missing until they do. */
  checkedInTime?: string
  checkedOutTime?: string
  /** What they type or scan at the reception. */
  registrationCode?: string
  accessLinkId?: string
  photoContentId?: string
}

/** How many visitors there are of each status. */
export type VisitorsEventSummary = Record<SummaryCount, number>
export type ServerEventSummary = Partial<Record<SummaryCount, number | string | null>>
export type SummaryCount = (typeof summaryCounts)[number]
export const summaryCounts = [
  'totalCheckedIn',
  'totalCheckedOut',
  'totalExpected',
  'totalNotConfirmed',
  'totalNoShow',
  'totalNotCheckedOut',
  'totalCanceled',
  'totalVisitors',
] as const

/** What a host sends to invite people. */
export interface InvitationRequest {
  /** Only to change one. */
  id?: string
  /** "DropIn" for people who stand at the reception without one. */
  type?: string
  title?: string
  notes?: string
  purpose?: string
  hosts: { userId: string }[]
  /** A room or space, which is then booked, or a building. */
  resourceIds: string[]
  /** Instants. */
  startAt: string
  endAt: string
  isAllDay?: boolean
  startTimeZone?: string
  endTimeZone?: string
  visitors: InvitedVisitor[]
  disablePreRegistration?: boolean
  disableNotification?: boolean
  disableCheckpoint?: boolean
}

export interface InvitedVisitor {
  /** Of those who are in the directory. Whoever stays in a changed visit goes by it. */
  visitorId?: string
  firstName?: string
  lastName?: string
  email?: string
  visitorType?: string
}

export type VisitChange = Partial<Omit<InvitationRequest, 'id'>> & { id: string }

/** What a visitor has done with a checkpoint. */
export interface VisitorCheckpointAnswer extends CheckpointAnswer {
  checkpointId: string
}
