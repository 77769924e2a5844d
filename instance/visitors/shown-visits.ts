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
import { permissionsFor } from './rights'
import { codeOf, progressOf, type Visit } from './visit'
import type { Visitor } from './visitor'

const { CheckpointStatus, InviteStatus, RegistrationStatus, VisitorRegistrationStatus, VisitorStatus } = VisitorsEnums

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

export const showInvitation = (visit: Visit, call: Call): ServerInvitation => ({
  ...pick(visit, ['title', 'notes', 'endAt', 'resourceId']),
  startAt: visit.startAt,
  id: visit.invitationId,
  ...standingOf(visit),
  hosts: showHosts(visit, call.data),
  visitors: visit.guests.map((guest) => showGuest(guest, visit, call)),
  reservationId: visit.booking?.reservationId,
})

/** Whether visitors may come and go as they like. */
export function canComeAgain({ resourceId }: Visit, data: Data): boolean {
  const place = findResource(resourceId, data)
  return (
    place !== undefined &&
    rulesInForce(place, undefined, data).some(
      ({ type, value }) => type === ReservationEnums.ConstraintRule.VisitorMultiCheckIn && value?.enabled !== false,
    )
  )
}

export const showVisitor = (visitor: Visitor): ServerVisitor => ({
  ...visitor,
  photoContentId: visitor.picture ? visitor.id : undefined,
  fullName: `${visitor.firstName} ${visitor.lastName}`.trim(),
  preregistrationStatus: visitor.preregistrationStatus ?? RegistrationStatus.Complete,
  visitorRegistrationStatus: visitor.email
    ? VisitorRegistrationStatus.RegisteredEmail
    : VisitorRegistrationStatus.UnregisteredEmail,
})

/** How far somebody is with a visit: see `VisitorStatus`. */
export function statusOf(guest: Visit['guests'][number], visit: Visit, data: Data): string {
  const { checkedInAt, checkedOutAt } = progressOf(guest.id, data)
  const isOver = Date.parse(visit.endAt) < Date.now()
  if (checkedOutAt) return VisitorStatus.CheckedOut
  if (checkedInAt) return isOver ? VisitorStatus.NotCheckedout : VisitorStatus.CheckedIn
  if (visit.isCancelled) return VisitorStatus.InviteCanceled
  const isRegistered = registrationOf(guest, data) === RegistrationStatus.Complete
  if (isOver) return isRegistered ? VisitorStatus.NoShow : VisitorStatus.RegistrationIncomplete
  const isReady = isRegistered && visit.dropIn !== 'waits' && !isAsked(guest.visitorId, visit, data)
  return isReady ? VisitorStatus.Expected : VisitorStatus.NotConfirmed
}

/** The same, and what keeps somebody from being confirmed. Clients show and look for that. */
export function statusesOf(guest: Visit['guests'][number], visit: Visit, data: Data): string[] {
  const status = statusOf(guest, visit, data)
  if (status !== VisitorStatus.NotConfirmed) return [status]
  if (registrationOf(guest, data) !== RegistrationStatus.Complete) return [status, VisitorStatus.PendingRegistration]
  return isAsked(guest.visitorId, visit, data) ? [status, VisitorStatus.PendingCheckpoints] : [status]
}

function standingOf({ isCancelled, endAt, dropIn }: Visit) {
  const status = isCancelled ? 'Cancelled' : Date.parse(endAt) < Date.now() ? 'Completed' : 'Pending'
  return {
    status,
    ...(dropIn && { invitationType: 'DropIn' }),
    ...(isCancelled && { invitationStatus: InviteStatus.InviteCanceled }),
    ...(dropIn === 'waits' && { invitationStatus: InviteStatus.NotConfirmed }),
  }
}

function showGuest(guest: Visit['guests'][number], visit: Visit, { data }: Call): ServerInvitationVisitor {
  const { id, visitorId } = guest
  const known = data.visitors.find(visitorId)
  const { answer, checkedInAt, checkedOutAt } = progressOf(id, data)
  const checkpoints = checkpointsFor(visitorId, visit, data)
  return {
    ...(known && pick(showVisitor(known), ['fullName', 'email', 'visitorType', 'photoContentId'])),
    ...(known && pick(known, ['firstName', 'lastName'])),
    visitorRegistrationStatus: known && showVisitor(known).visitorRegistrationStatus,
    id,
    visitorId,
    status: answer,
    visitorStatus: statusOf(guest, visit, data),
    preregistrationStatus: registrationOf(guest, data),
    checkpoints,
    checkpointStatus: summarise(checkpoints),
    checkedInTime: checkedInAt,
    checkedOutTime: checkedOutAt,
    registrationCode: codeOf(id, data),
  }
}

const registrationOf = ({ id, visitorId }: Visit['guests'][number], data: Data): string =>
  progressOf(id, data).preregistrationStatus ??
  data.visitors.find(visitorId)?.preregistrationStatus ??
  RegistrationStatus.Complete

/** What a visitor has to do before they come is kept with the booking, whichever service asks for it. */
const checkpointsFor = (visitorId: string, { booking }: Visit, data: Data) =>
  booking
    ? checkpointsOf(booking, data)
        .filter(({ personId }) => personId === visitorId)
        .map((checkpoint) => showCheckpoint(checkpoint, booking, data))
    : []

const isAsked = (visitorId: string, visit: Visit, data: Data) =>
  checkpointsFor(visitorId, visit, data).some(
    ({ status, reservationRule }) =>
      status === CheckpointStatus.Pending && reservationRule?.attendeeCompliance !== 'Optional',
  )

function summarise(checkpoints: ReturnType<typeof checkpointsFor>): string {
  if (checkpoints.length === 0) return CheckpointStatus.NotRequired
  const isOpen = checkpoints.some(({ status }) => status !== ReservationEnums.CheckpointStatus.Pass)
  return isOpen ? CheckpointStatus.Pending : CheckpointStatus.Complete
}

function showHosts({ hostId }: Visit, data: Data): VisitHost[] {
  const host = data.people.find(hostId)
  return host ? [{ userId: host.id, email: host.email, name: host.displayName, checkpoints: [] }] : []
}

function showPlace(id: string, data: Data): VisitPlace {
  const place = findResource(id, data)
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
