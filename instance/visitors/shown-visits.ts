/*
 * Turns stored visits and visitors into the shapes that clients receive, and works out how far
 * each guest is. A status isn't stored: it is derived at each call from the visit, the guest's
 * progress, the registration and the checkpoints of the booking behind the visit. Two views of it
 * exist, guestStatusOf for the server's words and shownStatusOf for what people see, and both rest
 * on the same tests for registration and open checkpoints. As these tests compare with the clock,
 * a result can change without any record changing.
 */
import type { ServerCheckpoint } from '~/data/reservations/rules/checkpoint'
import type {
  ServerInvitation,
  ServerInvitationVisitor,
  ServerVisitorsEvent,
  VisitHost,
  VisitPlace,
} from '~/data/visitors/visit'
import type { ServerVisitor } from '~/data/visitors/visitor'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import type { Data } from '../core/data'
import type { Call } from '../core/service'
import { pick } from '../core/table'
import { findResource } from '../places/resource'
import { rulesInForce } from '../places/rules'
import { checkpointsOf } from '../reservations/checkpoint'
import { showCheckpoint } from '../reservations/shown-checkpoints'
import { registrationOf } from './registration'
import { permissionsFor } from './rights'
import { codeOfGuest, progressOf, type Visit } from './visit'
import type { Visitor } from './visitor'

const { CheckpointStatus, InviteStatus, RegistrationStatus, VisitorRegistrationStatus, VisitorStatus } = VisitorsEnums

/**
 * The id is that of the single visit, while invitationId is shared by a series. A place that can't
 * be found gives an empty list of resources.
 */
export function showVisit(visit: Visit, call: Call): ServerVisitorsEvent {
  const { data } = call
  const { id, invitationId, startTimeZone, resourceId, booking } = visit
  const place = findResource(resourceId, data)
  return {
    ...pick(visit, [
      'title',
      'notes',
      'purpose',
      'startAt',
      'endAt',
      'disableNotification',
      'disablePreRegistration',
      'disableCheckpoint',
    ]),
    id,
    startAt: visit.startAt,
    invitationId,
    ...standingOf(visit),
    isAllDay: Boolean(visit.isAllDay),
    isRecurring: Boolean(booking?.recurrence),
    recurrence: booking?.recurrence,
    startTimeZone,
    endTimeZone: startTimeZone,
    isVisitorMultiCheckInEnabled: canComeAgain(visit, data),
    hosts: showHosts(visit, data),
    visitors: visit.guests.map((guest) => showGuest(guest, visit, call)),
    resources: place ? [showPlace(place.id, data)] : [],
    permissions: permissionsFor(visit, call),
  }
}

/**
 * Here the id is that of the invitation, not of the visit, so the two shapes can't be mixed up by
 * id.
 */
export const showInvitation = (visit: Visit, call: Call): ServerInvitation => ({
  ...pick(visit, ['title', 'notes', 'endAt', 'resourceId']),
  startAt: visit.startAt,
  id: visit.invitationId,
  ...standingOf(visit),
  hosts: showHosts(visit, call.data),
  /** What the host has to do. */
  checkpoints: checkpointsFor(visit.hostId, visit, call.data),
  visitors: visit.guests.map((guest) => showGuest(guest, visit, call)),
  reservationId: visit.booking?.reservationId,
})

/** Whether visitors may come and go as they like. */
export function canComeAgain({ resourceId }: Visit, data: Data): boolean {
  // A rule that says nothing about enabled counts as switched on. An unknown place never allows
  // it.
  const place = findResource(resourceId, data)
  return (
    place !== undefined &&
    rulesInForce(place, undefined, data).some(
      ({ type, value }) => type === ReservationEnums.ConstraintRule.VisitorMultiCheckIn && value?.enabled !== false,
    )
  )
}

/**
 * Spreads the stored visitor and then adds what is derived. No visit is given to registrationOf,
 * so questions for particular places don't count in this status.
 */
export const showVisitor = (visitor: Visitor, data: Data): ServerVisitor => ({
  ...visitor,
  customFields: visitor.customFields?.map((answer) => {
    // An answer whose question no longer exists is kept, but without a name and type.
    const field = data.visitorFields.find(answer.id)
    return { ...answer, displayName: field?.displayName, valueType: field?.type }
  }),
  photoContentId: visitor.picture ? visitor.id : undefined,
  fullName: `${visitor.firstName} ${visitor.lastName}`.trim(),
  preregistrationStatus: registrationOf(visitor, data),
  visitorRegistrationStatus: visitor.email
    ? VisitorRegistrationStatus.RegisteredEmail
    : VisitorRegistrationStatus.UnregisteredEmail,
})

/** How far somebody is with a visit, in the server's words: see `VisitorStatus`. */
export function guestStatusOf(guest: Guest, visit: Visit, data: Data): string {
  // The order decides. Cancelling outweighs everything, and a check-in or check-out outweighs a
  // registration that is still incomplete. Somebody who checked in and not out is NotCheckedout
  // once the visit has ended.
  if (visit.isCancelled) return VisitorStatus.InviteCanceled
  const { checkedInAt, checkedOutAt } = progressOf(guest.id, data)
  if (checkedOutAt) return VisitorStatus.CheckedOut
  if (checkedInAt) return isOver(visit) ? VisitorStatus.NotCheckedout : VisitorStatus.CheckedIn
  const isRegistered = isRegisteredFor(guest, visit, data)
  if (isOver(visit)) return isRegistered ? VisitorStatus.NoShow : VisitorStatus.RegistrationIncomplete
  // Three reasons end in NotConfirmed: an incomplete registration, a host who hasn't answered a
  // drop-in, or something the visitor still has to do.
  if (!isRegistered || visit.dropIn === 'waits' || isAsked(guest.visitorId, visit, data)) {
    return VisitorStatus.NotConfirmed
  }
  // The host's own tasks come up only when nothing is left on the visitor's side.
  return isAsked(visit.hostId, visit, data) ? VisitorStatus.HostPendingCheckpoints : VisitorStatus.Expected
}

/** The status that people see, and look for: first what is missing, and only then who is there. */
export function shownStatusOf(guest: Guest, visit: Visit, data: Data): string {
  const status = guestStatusOf(guest, visit, data)
  if (visit.isCancelled) return status
  // Registration is looked at again, as guestStatusOf puts a check-in first. Somebody who is there
  // but hasn't answered all is CheckedIn there and PendingRegistration here.
  if (!isRegisteredFor(guest, visit, data)) {
    return isOver(visit) ? VisitorStatus.RegistrationIncomplete : VisitorStatus.PendingRegistration
  }
  // Registration is settled by now, so NotConfirmed means a waiting drop-in or open checkpoints.
  // The second test tells them apart, and checkpoints win if both hold.
  const isWaiting = status === VisitorStatus.NotConfirmed && isAsked(guest.visitorId, visit, data)
  return isWaiting ? VisitorStatus.PendingCheckpoints : status
}

/** What keeps somebody from checking in. */
export function findMissing(guest: Guest, visit: Visit, data: Data): string | undefined {
  // The first obstacle found is the one told. What the host has left to do isn't among them, so it
  // doesn't keep a visitor out here.
  if (visit.dropIn === 'waits') return 'The host hasn’t answered yet.'
  if (!isRegisteredFor(guest, visit, data)) return 'The visitor isn’t registered yet.'
  return isAsked(guest.visitorId, visit, data) ? 'Something has to be done before.' : undefined
}

type Guest = Visit['guests'][number]

const isOver = ({ endAt }: Visit) => Date.parse(endAt) < Date.now()

function standingOf({ isCancelled, endAt, dropIn }: Visit) {
  // Cancelled goes before Completed, so a cancelled visit stays so after its end.
  const status = isCancelled ? 'Cancelled' : Date.parse(endAt) < Date.now() ? 'Completed' : 'Pending'
  return {
    status,
    ...(dropIn && { invitationType: 'DropIn' }),
    ...(isCancelled && { invitationStatus: InviteStatus.InviteCanceled }),
    ...(dropIn === 'waits' && { invitationStatus: InviteStatus.NotConfirmed }),
  }
}

/**
 * The guest's own id and the visitor's id are both sent: progress and code hang on the first, name
 * and address on the second. If the visitor record is gone, the personal details are left out and
 * the rest is still shown.
 */
function showGuest(guest: Guest, visit: Visit, { data }: Call): ServerInvitationVisitor {
  const { id, visitorId } = guest
  const known = data.visitors.find(visitorId)
  const { answer, checkedInAt, checkedOutAt } = progressOf(id, data)
  const checkpoints = checkpointsFor(visitorId, visit, data)
  // The registration status isn't picked from showVisitor, as that one knows no place. It is
  // worked out below with the visit.
  return {
    ...(known &&
      pick(showVisitor(known, data), [
        'firstName',
        'lastName',
        'fullName',
        'email',
        'visitorType',
        'photoContentId',
        'visitorRegistrationStatus',
      ])),
    id,
    visitorId,
    status: answer,
    visitorStatus: guestStatusOf(guest, visit, data),
    preregistrationStatus: registrationOf(known, data, visit),
    checkpoints,
    checkpointStatus: checkedInAt ? CheckpointStatus.Complete : summarise(checkpoints),
    checkedInTime: checkedInAt,
    checkedOutTime: checkedOutAt,
    registrationCode: codeOfGuest(id, data),
  }
}

/** For some visits nothing is asked. */
const isRegisteredFor = ({ visitorId }: Guest, visit: Visit, data: Data) =>
  visit.disablePreRegistration === true ||
  registrationOf(data.visitors.find(visitorId), data, visit) === RegistrationStatus.Complete

/** What people have to do before a visit is kept with the booking, whichever service asks for it. */
const checkpointsFor = (personId: string | undefined, { booking }: Visit, data: Data) =>
  booking && personId
    ? checkpointsOf(booking, data)
        .filter((checkpoint) => checkpoint.personId === personId)
        .map((checkpoint) => showCheckpoint(checkpoint, booking, data))
    : []

/** Whether something is left that they can't come without. */
const isAsked = (personId: string | undefined, visit: Visit, data: Data) =>
  checkpointsFor(personId, visit, data).some((checkpoint) => isLeft(checkpoint, personId === visit.hostId))

/**
 * Hosts and visitors can be bound differently by one rule. Without a rule, or without a word on
 * compliance, a checkpoint has to be passed. Whatever isn't Pass is left, a failed one too.
 */
function isLeft({ status, reservationRule: rule }: ServerCheckpoint, isHost: boolean): boolean {
  const compliance = isHost ? rule?.organizerCompliance : rule?.attendeeCompliance
  return status !== ReservationEnums.CheckpointStatus.Pass && compliance !== 'Optional'
}

/**
 * These are a visitor's checkpoints, hence the false. Optional ones that are still open don't make
 * the whole Pending.
 */
function summarise(checkpoints: ReturnType<typeof checkpointsFor>): string {
  if (checkpoints.length === 0) return CheckpointStatus.NotRequired
  const isOpen = checkpoints.some((checkpoint) => isLeft(checkpoint, false))
  return isOpen ? CheckpointStatus.Pending : CheckpointStatus.Complete
}

/**
 * A list in shape, but with one host at most, and empty when the person can't be found.
 */
function showHosts(visit: Visit, data: Data): VisitHost[] {
  const host = data.people.find(visit.hostId)
  const checkpoints = checkpointsFor(host?.id, visit, data)
  return host ? [{ userId: host.id, email: host.email, name: host.displayName, checkpoints }] : []
}

function showPlace(id: string, data: Data): VisitPlace {
  const place = findResource(id, data)
  // If the place names no location, its own id is tried as one, which fits when a whole building
  // is visited.
  const location = data.locations.find(place?.locationId ?? id)
  return {
    id,
    name: place?.name,
    type: place?.type,
    subType: place?.subType,
    floorId: place?.floorId,
    floorName: data.floors.find(place?.floorId)?.name,
    locationId: location?.id,
    locationName: location?.name,
    locationType: location?.type,
  }
}
