import { ifFilled } from '~/platform/records'
import { mapPage, type ListPage } from '~/platform/requests/list-page'
import { administrationMapper } from './administration-mapper'
import type { AttendeeProfiles, ServerAttendeeProfiles } from './attendee-profiles'
import { availabilityMapper } from './availability-mapper'
import { eventMapper } from './event-mapper'
import type { LinkSession, ServerLinkSession } from './link-session'
import { reservableResourceMapper } from './reservable-resource-mapper'
import type { ReservationConfiguration, ServerReservationConfiguration } from './reservation-configuration'
import { resourceMapper } from './resource-mapper'

/** Makes the console's records of what the server sends. Where nothing may come, wrap it in `ifFilled`. */
export const reservationMapper = {
  ...resourceMapper,
  ...reservableResourceMapper,
  ...eventMapper,
  ...availabilityMapper,
  ...administrationMapper,

  mapConfigurations: ({ retentionPolicy, ...sent }: ServerReservationConfiguration): ReservationConfiguration => ({
    ...sent,
    resourceReservationConfiguration: sent.resourceReservationConfiguration ?? {},
    isAllDayReservationsEnabled: sent.isAllDayReservationsEnabled ?? true,
    ...(retentionPolicy && { retentionPolicy: mapRetentionPolicy(retentionPolicy) }),
  }),

  /** A guest's. Null when the server knows of none. */
  mapLinkSession: ifFilled(
    ({ resource, currentReservation, currentEvent, nextEvent, ...sent }: ServerLinkSession): LinkSession => ({
      ...sent,
      resource: ifFilled(resourceMapper.mapResource)(resource),
      currentReservation: ifFilled(eventMapper.mapReservation)(currentReservation),
      currentEvent: ifFilled(eventMapper.mapEvent)(currentEvent),
      nextEvent: ifFilled(eventMapper.mapEvent)(nextEvent),
    }),
  ),

  mapAttendeesToResource: (page: ListPage<ServerAttendeeProfiles>): ListPage<AttendeeProfiles> =>
    mapPage(page, ({ attendeeProfiles, ...item }) => ({
      ...item,
      attendeeProfiles: (attendeeProfiles ?? []).map((profile) => ({
        ...profile,
        avatar: profile.avatar?.url ?? null,
      })),
    })),
}

/** Some servers write numbers. */
const retentionActions: Readonly<Record<string, string>> = { 2: 'Delete', 3: 'Obfuscate' }

const mapRetentionPolicy = ({
  action = 'None',
  days = 30,
}: NonNullable<ServerReservationConfiguration['retentionPolicy']>) => ({
  action: retentionActions[action] ?? String(action),
  days,
})
