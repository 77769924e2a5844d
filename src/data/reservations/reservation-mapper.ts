import { userMapper } from '~/data/users/user-mapper'
import { DTOType } from '~/platform/enums/dto-type'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { withoutNulls } from '~/platform/records'
import { mapPage, type ListPage } from '~/platform/requests/list-page'
import type { AttendeeProfiles, ServerAttendeeProfiles } from './attendee-profiles'
import type {
  Attendee,
  Facility,
  Organizer,
  Recurrence,
  ReservableResource,
  Reservation,
  ReservationEvent,
  Resource,
  ServerAttendee,
  ServerOrganizer,
  ServerReservation,
  ServerReservationEvent,
  ServerResource,
} from './reservation'
import type { ReservationConfiguration } from './reservation-configuration'
import type { Checkpoint, ServerCheckpoint } from './reservation-rule'
import type { ServerUserPermission, UserPermission } from './user-permission'

/** Makes the console's records of what the server sends. */
export const reservationMapper = {
  mapResource: (sent: ServerResource): Resource => ({
    ...mapPlace(sent),
    _dtoType: DTOType.Reservation.Resource,
  }),
  mapReservableResource: (sent: ServerResource): ReservableResource => ({
    ...mapPlace(sent),
    _dtoType: DTOType.Reservation.ReservableResource,
  }),
  /** One without a name goes by its type. */
  mapResourceFacility: ({ metadata, type = '', name }: Partial<Facility>): Facility => ({
    metadata,
    type,
    name: name || type,
  }),

  mapEvent(sent: ServerReservationEvent): ReservationEvent {
    const { reservation, resource, resources = [], recurrence, ...event } = withoutNulls(sent)
    return {
      ...event,
      ...mapPeople(event),
      _dtoType: DTOType.Reservation.Event,
      // Calendars keep the titles of private ones to themselves.
      title: event.title || resource?.name || '',
      reservation: reservation && reservationMapper.mapReservation(reservation),
      resource: resource && reservationMapper.mapResource(resource),
      resources: resources.map(({ resource: place, ...one }) => ({
        ...one,
        resource: place && reservationMapper.mapResource(place),
      })),
      recurrence: reservationMapper.mapRecurrence(recurrence),
      checkpoints: (event.checkpoints ?? []).map(reservationMapper.mapCheckpoint),
      completedCheckpoints: (event.completedCheckpoints ?? []).map(reservationMapper.mapCheckpoint),
    }
  },
  mapReservation(sent: ServerReservation): Reservation {
    const reservation = withoutNulls(sent)
    return {
      ...reservation,
      ...mapPeople(reservation),
      _dtoType: DTOType.Reservation.Reservation,
      resources: (reservation.resources ?? []).map(reservationMapper.mapResource),
      checkpoints: (reservation.checkpoints ?? []).map(reservationMapper.mapCheckpoint),
    }
  },
  mapRecurrence: (sent: Partial<Recurrence> | null | undefined): Recurrence | null =>
    sent ? { pattern: sent.pattern ?? null, range: sent.range ?? null } : null,

  mapOrganizer: (sent: ServerOrganizer | null | undefined): Organizer | null =>
    sent ? { ...sent, user: userMapper.mapUser(sent.user) ?? { id: sent.id, name: sent.name } } : null,
  mapAttendee,
  mapCheckpoint: ({ resource, targets = [], ...sent }: ServerCheckpoint): Checkpoint => ({
    ...sent,
    resource: resource && { id: resource.id, name: resource.name },
    targets: targets.filter((target) => target !== null).map(({ userId, username }) => ({ userId, username })),
  }),

  mapConfigurations: (sent: Partial<ReservationConfiguration>): ReservationConfiguration => ({
    ...sent,
    resourceReservationConfiguration: sent.resourceReservationConfiguration ?? {},
  }),

  mapUserPermissions: (sent: ServerUserPermission): UserPermission => ({
    ...sent,
    _dtoType: DTOType.Reservation.UserPermissions,
  }),

  mapAttendeesToResource: (page: ListPage<ServerAttendeeProfiles>): ListPage<AttendeeProfiles> =>
    mapPage(page, ({ attendeeProfiles, ...item }) => ({
      ...item,
      attendeeProfiles: attendeeProfiles.map((profile) => ({ ...profile, avatar: profile.avatar?.url ?? null })),
    })),
}

function mapPlace(sent: ServerResource) {
  const place = withoutNulls(sent)
  return { ...place, facilities: (place.facilities ?? []).map(reservationMapper.mapResourceFacility) }
}

const mapPeople = ({ organizer, attendees = [] }: { organizer?: ServerOrganizer; attendees?: ServerAttendee[] }) => ({
  organizer: reservationMapper.mapOrganizer(organizer),
  attendees: attendees.map(mapAttendee),
})

function mapAttendee({ user, ...sent }: ServerAttendee): Attendee {
  const { userId: id, email, attendanceType, displayName } = sent
  // Some servers write "undefined" where they know no name, and "Undefined" where nobody has chosen.
  const name = (displayName !== 'undefined' && displayName) || email || ''
  const isChosen = attendanceType && attendanceType !== 'Undefined'
  return {
    ...sent,
    id,
    name,
    displayName: name,
    attendanceType: isChosen ? attendanceType : ReservationEnums.AttendanceType.InPerson,
    resources: sent.resources ?? [],
    user: userMapper.mapUser(user) ?? { id, name, email },
  }
}
