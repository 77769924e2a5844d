/*
 * Shows checkpoints to clients, in full beside a booking or briefly as progress. Both forms take
 * the time window from openTimeOf and the status from statusOf, so that a pending one whose time
 * is over reads as expired. This is reckoned against the present moment at each reading and isn't
 * written back to the checkpoint.
 */
import type { ServerCheckpoint, ServerReservationCheckpoint } from '~/data/reservations/rules/checkpoint'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { minute, type Span } from '../core/clocks'
import type { Data } from '../core/data'
import { findResource } from '../places/resource'
import { type Booking, bookingsOf } from './booking'
import { type Checkpoint, isApproval } from './checkpoint'

const { CheckpointStatus } = ReservationEnums

export function showCheckpoint(checkpoint: Checkpoint, booking: Booking, data: Data): ServerCheckpoint {
  const { id, rule, personId, inputResponses, completedAt, changedAt: updatedAt, orderId } = checkpoint
  const { from, to } = openTimeOf(rule, booking)
  const place = findResource(checkpoint.resourceId, data)
  const status = statusOf(checkpoint, to)
  // For isActive only the start needs checking, because statusOf has already turned a pending one
  // past its end into an expired one. A place that can't be found leaves resource without a value.
  return {
    id,
    reservationRule: rule,
    resource: place && { id: place.id, name: place.name },
    status,
    isActive: status === CheckpointStatus.Pending && from <= Date.now(),
    validFrom: new Date(from).toISOString(),
    validTo: new Date(to).toISOString(),
    completedAt,
    // Approvals are given without one.
    ...(completedAt && !isApproval(checkpoint) && { response: { status, inputResponses, updatedAt, orderId } }),
    targets: personId ? [{ userId: personId, username: data.people.find(personId)?.displayName }] : [],
  }
}

/** For whoever looks how far everybody is. */
export function showProgress(checkpoint: Checkpoint, data: Data): ServerReservationCheckpoint {
  const { id, reservationId, rule, personId, inputResponses, completedAt, changedAt: updatedAt } = checkpoint
  // The window hangs on the first booking of the reservation. If there is none, nothing tells when
  // it ends, and the stored status is shown as it is.
  const [first] = bookingsOf(reservationId, data)
  return {
    id,
    status: first ? statusOf(checkpoint, openTimeOf(rule, first).to) : checkpoint.status,
    completedAt,
    updatedAt,
    inputResponses,
    attendee: { userId: personId },
    rule: { ruleId: rule.id },
  }
}

/**
 * Only a pending one can expire, and not before its end has passed: at the very moment of the end
 * it is still pending.
 */
const statusOf = ({ status }: Checkpoint, end: number) =>
  status === CheckpointStatus.Pending && end < Date.now() ? CheckpointStatus.Expired : status

/** When somebody can do it: from when they have booked until it begins, unless the rule says otherwise. */
export function openTimeOf(
  { validFrom = 0, validFromOption, validTo = 0, validToOption }: ReservationRule,
  { startAt, createdAt }: Pick<Booking, 'startAt' | 'createdAt'>,
): Span {
  const start = Date.parse(startAt)
  // The numbers are minutes. For a start at 10:00 and a validFrom of 15, BeforeEventStart opens at
  // 09:45 and AfterEventStart at 10:15. Without an option it opens when the booking was made.
  const from = {
    Immediately: Date.parse(createdAt),
    BeforeEventStart: start - validFrom * minute,
    AfterEventStart: start + validFrom * minute,
  }[validFromOption ?? 'Immediately']
  // AfterCheckpointValid counts from the opening, so from must be known first: open at 09:45 with
  // a validTo of 30, it closes at 10:15. With neither option nor number, it closes at the start.
  const to = {
    BeforeEventStart: start - validTo * minute,
    AfterEventStart: start + validTo * minute,
    AfterCheckpointValid: from + validTo * minute,
  }[validToOption ?? 'BeforeEventStart']
  return { from, to }
}
