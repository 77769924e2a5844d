/** Those who booked a place somewhere, in one stretch of time. */
export interface AttendeeProfiles<Avatar = string | null> {
  resourceId: string
  attendeeProfiles: AttendeeProfile<Avatar>[]
}

export interface AttendeeProfile<Avatar = string | null> {
  id: string
  name: string
  /** Address of the person's picture. */
  avatar: Avatar
}

/** As the server sends it. */
export type ServerAttendeeProfiles = AttendeeProfiles<{ url: string } | null>
