import { userMapper } from '~/data/users/user-mapper'
import { DTOType } from '~/platform/enums/dto-type'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { withoutNulls } from '~/platform/records'
import { mapItems } from '~/platform/requests/list-page'
import type { Attendee, Organizer, ServerAttendee, ServerOrganizer } from './attendee'
import { mapValidation } from './availability-mapper'
import type { Checkpoint, ReservationCheckpoint, ServerCheckpoint, ServerReservationCheckpoint } from './checkpoint'
import type { Recurrence } from './recurrence'
import type {
  Reservation,
  ReservationEvent,
  ServerReservation,
  ServerReservationEvent,
  ServerUserEvent,
  ServerUserEvents,
  UserEvent,
  UserEvents,
} from './reservation'
import { resourceMapper } from './resource-mapper'

const { AttendanceType, CheckpointStatus } = ReservationEnums

/** Bookings, their people, and what these have to do. */
export const eventMapper = {
  mapEvent(sent: ServerReservationEvent): ReservationEvent {
    const { reservation, resource, resources = [], recurrence, ...event } = withoutNulls(sent)
    return {
      ...event,
      ...mapPeople(event),
      _dtoType: DTOType.Reservation.Event,
      // Calendars keep the titles of private ones to themselves.
      title: event.title || resource?.name || '',
      reservation: reservation && eventMapper.mapReservation(reservation),
      resource: resource && resourceMapper.mapResource(resource),
      resources: resources.map(({ resource: place, ...one }) => ({
        ...one,
        resource: place && resourceMapper.mapResource(place),
      })),
      recurrence: eventMapper.mapRecurrence(recurrence),
      checkpoints: (event.checkpoints ?? []).map(eventMapper.mapCheckpoint),
      completedCheckpoints: (event.completedCheckpoints ?? []).map(eventMapper.mapCheckpoint),
      reservableResults: (event.reservableResults ?? []).map((result) => ({
        ...result,
        constraintValidationResult: mapValidation(result.constraintValidationResult),
      })),
    }
  },

  mapReservation(sent: ServerReservation): Reservation {
    const reservation = withoutNulls(sent)
    return {
      ...reservation,
      ...mapPeople(reservation),
      _dtoType: DTOType.Reservation.Reservation,
      resources: (reservation.resources ?? []).map(resourceMapper.mapResource),
      checkpoints: (reservation.checkpoints ?? []).map(eventMapper.mapCheckpoint),
      events: (reservation.events ?? []).map(eventMapper.mapEvent),
    }
  },

  /** Where somebody is. */
  mapUserEvent: (sent: ServerUserEvents): UserEvents => ({
    ...sent,
    events: (sent.events ?? []).map(eventMapper.mapReservationEvent),
  }),
  mapReservationEvent(sent: ServerUserEvent): UserEvent {
    const { resources = [], resourceId = resources[0]?.id, ...event } = withoutNulls(sent)
    return { ...event, resourceId, resources: resources.map(({ id, floorId }) => ({ id, floorId })) }
  },

  mapRecurrence: (sent: Partial<Recurrence> | null | undefined): Recurrence | null =>
    sent ? { pattern: sent.pattern ?? null, range: sent.range ?? null } : null,

  mapOrganizer: (sent: ServerOrganizer | null | undefined): Organizer | null =>
    sent ? { ...sent, user: userMapper.mapUser(sent.user) ?? { id: sent.id, name: sent.name } } : null,
  mapAttendee,

  mapCheckpoint(sent: ServerCheckpoint): Checkpoint {
    const { resource, targets = [], ...checkpoint } = withoutNulls(sent)
    return {
      ...checkpoint,
      ...(resource && { resource: { id: resource.id, name: resource.name } }),
      targets: mapItems(targets, ({ userId, username }) => ({ userId, username })),
    }
  },

  mapReservationCheckpoint: (sent: ServerReservationCheckpoint): ReservationCheckpoint => ({
    id: sent.id,
    status: sent.status === 'Undefined' ? CheckpointStatus.Expired : sent.status,
    completedAt: sent.completedAt ?? '',
    updatedAt: sent.updatedAt ?? '',
    inputResponses: sent.inputResponses ?? [],
    ...(sent.attendee && { attendeeId: sent.attendee.userId }),
    ...(sent.rule && { ruleId: sent.rule.ruleId }),
  }),
}

const mapPeople = ({ organizer, attendees = [] }: { organizer?: ServerOrganizer; attendees?: ServerAttendee[] }) => ({
  organizer: eventMapper.mapOrganizer(organizer),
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
    attendanceType: isChosen ? attendanceType : AttendanceType.InPerson,
    resources: sent.resources ?? [],
    user: userMapper.mapUser(user) ?? { id, name, email },
  }
}
