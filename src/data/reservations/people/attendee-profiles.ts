import { mapListPage, type ListPage } from '~/platform/requests/list-page'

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

export const mapAttendeesToResource = (page: ListPage<ServerAttendeeProfiles>): ListPage<AttendeeProfiles> =>
  mapListPage(page, ({ attendeeProfiles, ...item }) => ({
    ...item,
    attendeeProfiles: (attendeeProfiles ?? []).map((profile) => ({
      ...profile,
      avatar: profile.avatar?.url ?? null,
    })),
  }))
