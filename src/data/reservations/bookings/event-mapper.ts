/*
 * Turns what the server sends about bookings into the records that the app works with, where
 * missing lists become empty ones. An event may carry its booking and a booking its events, so
 * mapEvent and mapReservation call each other, and the nesting ends where the sent data does. Both
 * take organizer and attendees from mapPeople. The functions reach each other through eventMapper
 * rather than `this`, so they can be handed to `map` or taken out of the object as they are.
 */
import { userMapper } from '~/data/users/user-mapper'
import { DTOType } from '~/platform/enums/dto-type'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isFilled } from '~/platform/records'
import { mapItems } from '~/platform/requests/list-page'
import { resourceMapper } from '../places/resource-mapper'
import type {
  Checkpoint,
  ReservationCheckpoint,
  ServerCheckpoint,
  ServerReservationCheckpoint,
} from '../rules/checkpoint'
import { mapValidation } from '../rules/constraint-validation'
import type { Recurrence } from '../times/recurrence'
import type { Attendee, Organizer, ServerAttendee, ServerOrganizer } from './attendee'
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

const { AttendanceType, CheckpointStatus } = ReservationEnums

/** Bookings, their people, and what these have to do. */
export const eventMapper = {
  // The order of the spreads matters: the sent fields come first, so that the mapped people and
  // the fields below replace them. `resources` may be missing but not null, as a default covers
  // undefined only, while the checkpoints and results may be either.
  mapEvent: ({
    reservation,
    resource,
    resources = [],
    recurrence,
    ...sent
  }: ServerReservationEvent): ReservationEvent => ({
    ...sent,
    ...mapPeople(sent),
    _dtoType: DTOType.Reservation.Event,
    // Calendars keep the titles of private ones to themselves.
    title: sent.title || resource?.name || '',
    reservation: reservation && eventMapper.mapReservation(reservation),
    resource: resource && resourceMapper.mapResource(resource),
    resources: resources.map(({ resource: place, ...one }) => ({
      ...one,
      resource: place && resourceMapper.mapResource(place),
    })),
    recurrence: eventMapper.mapRecurrence(recurrence),
    checkpoints: (sent.checkpoints ?? []).map(eventMapper.mapCheckpoint),
    completedCheckpoints: (sent.completedCheckpoints ?? []).map(eventMapper.mapCheckpoint),
    reservableResults: (sent.reservableResults ?? []).map((result) => ({
      ...result,
      constraintValidationResult: mapValidation(result.constraintValidationResult),
    })),
  }),

  // Its events pass through mapEvent, so they get the same defaults as events that are fetched by
  // themselves.
  mapReservation: (sent: ServerReservation): Reservation => ({
    ...sent,
    ...mapPeople(sent),
    _dtoType: DTOType.Reservation.Reservation,
    resources: (sent.resources ?? []).map(resourceMapper.mapResource),
    checkpoints: (sent.checkpoints ?? []).map(eventMapper.mapCheckpoint),
    events: (sent.events ?? []).map(eventMapper.mapEvent),
  }),

  /** Where somebody is. */
  mapUserEvent: (sent: ServerUserEvents): UserEvents => ({
    ...sent,
    events: (sent.events ?? []).map(eventMapper.mapReservationEvent),
  }),
  // Defaults are worked out from left to right, so `resourceId` can rely on `resources` being a
  // list by then. With places "a" and "b" and no resourceId it becomes "a"; without places it
  // stays undefined. Of each place only the id and the floor are kept.
  mapReservationEvent: ({ resources = [], resourceId = resources[0]?.id, ...sent }: ServerUserEvent): UserEvent => ({
    ...sent,
    resourceId,
    resources: resources.map(({ id, floorId }) => ({ id, floorId })),
  }),

  /** A record without fields means that nothing repeats, too. */
  mapRecurrence: (sent: Partial<Recurrence> | null | undefined): Recurrence | null =>
    isFilled(sent) ? { pattern: sent.pattern ?? null, range: sent.range ?? null } : null,

  // An empty record counts as no organizer, just as null does. Where mapUser gives nothing, a user
  // with only an id and a name steps in, so an organizer has a user but not necessarily an email.
  mapOrganizer: (sent: ServerOrganizer | Record<string, never> | null | undefined): Organizer | null =>
    isFilled(sent) ? { ...sent, user: userMapper.mapUser(sent.user) ?? { id: sent.id, name: sent.name } } : null,
  mapAttendee,

  // Without a resource the key is left out altogether, as spreading undefined adds nothing.
  mapCheckpoint: ({ resource, targets, ...sent }: ServerCheckpoint): Checkpoint => ({
    ...sent,
    ...(resource && { resource: { id: resource.id, name: resource.name } }),
    targets: mapItems(targets, ({ userId, username }) => ({ userId, username })),
  }),

  // Names its fields one by one instead of spreading, so whatever else the server sends is
  // dropped. `attendeeId` and `ruleId` exist only if their records were sent.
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

/**
 * Gets the whole sent record but returns just these two fields, to be spread over it. A missing
 * organizer becomes null.
 */
const mapPeople = ({ organizer, attendees = [] }: { organizer?: ServerOrganizer; attendees?: ServerAttendee[] }) => ({
  organizer: eventMapper.mapOrganizer(organizer),
  attendees: attendees.map(mapAttendee),
})

/**
 * The id is the sent `userId`, and `name` and `displayName` end up the same. A displayName of
 * "undefined" gives way to the email, and without that to an empty string.
 */
function mapAttendee({ user, ...sent }: ServerAttendee): Attendee {
  const { userId: id, email, attendanceType, displayName } = sent
  // Some servers write "undefined" where they know no name, and "Undefined" where nobody has chosen.
  const name = (displayName !== 'undefined' && displayName) || email || ''
  // A missing, empty or "Undefined" type all count as coming in person.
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
