import type { ServerUser, User } from '~/data/users/user'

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
  /** See `AttendeeUserType`. */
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
