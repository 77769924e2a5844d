import { mapPage, type ListPage } from '~/platform/requests/list-page'
import type { AttendeeProfiles, ServerAttendeeProfiles } from './attendee-profiles'

/** Makes the console's records of what the server sends. */
export const reservationMapper = {
  mapAttendeesToResource: (page: ListPage<ServerAttendeeProfiles>): ListPage<AttendeeProfiles> =>
    mapPage(page, ({ attendeeProfiles, ...item }) => ({
      ...item,
      attendeeProfiles: attendeeProfiles.map((profile) => ({ ...profile, avatar: profile.avatar?.url ?? null })),
    })),
}
