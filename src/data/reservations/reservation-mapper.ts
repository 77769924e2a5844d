import { DTOType } from '~/platform/enums/dto-type'
import { mapPage, type ListPage } from '~/platform/requests/list-page'
import type { AttendeeProfiles, ServerAttendeeProfiles } from './attendee-profiles'
import type {
  ReservableResource,
  ReservationConfiguration,
  ReservationEvent,
  Resource,
  ServerReservationEvent,
  ServerResource,
} from './reservation'

/** Makes the console's records of what the server sends. */
export const reservationMapper = {
  mapResource: (sent: ServerResource): Resource => ({ ...sent, _dtoType: DTOType.Reservation.Resource }),
  mapReservableResource: (sent: ServerResource): ReservableResource => ({
    ...sent,
    _dtoType: DTOType.Reservation.ReservableResource,
  }),
  mapEvent: ({ resource, ...sent }: ServerReservationEvent): ReservationEvent => ({
    ...sent,
    _dtoType: DTOType.Reservation.Event,
    ...(resource && { resource: reservationMapper.mapResource(resource) }),
  }),
  mapConfigurations: (sent: Partial<ReservationConfiguration>): ReservationConfiguration => ({
    ...sent,
    resourceReservationConfiguration: sent.resourceReservationConfiguration ?? {},
  }),

  mapAttendeesToResource: (page: ListPage<ServerAttendeeProfiles>): ListPage<AttendeeProfiles> =>
    mapPage(page, ({ attendeeProfiles, ...item }) => ({
      ...item,
      attendeeProfiles: attendeeProfiles.map((profile) => ({ ...profile, avatar: profile.avatar?.url ?? null })),
    })),
}
