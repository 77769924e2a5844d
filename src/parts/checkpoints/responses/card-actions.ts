import type { Attendee } from '~/data/reservations/bookings/attendee'
import type { Reservation } from '~/data/reservations/bookings/reservation'
import type { Checkpoint } from '~/data/reservations/rules/checkpoint'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { ReservationEnums } from '~/platform/enums/reservation-enums'

const { CheckpointStatus, EventStatus, RuleAppliesTo, WorkflowRule } = ReservationEnums

/** Approvals have no answer, and services only one that has been ordered. */
export function isMyCheckpointViewable({ reservationRule: rule, status }: Checkpoint): boolean {
  if (!rule || rule.type === WorkflowRule.RequireApproval) return false
  if (rule.type === 'Service') return status === CheckpointStatus.Pass
  return Object.values(CheckpointStatus).some((one) => one === status)
}

/** Those who sit at the place for which it is asked, besides the organizer. People without an account don't count. */
export const findResourceAttendees = (
  { resource }: Checkpoint,
  attendees: Attendee[],
  organizerId?: string,
): Attendee[] =>
  attendees.filter(
    ({ id, resources: [seat] }) => id && id !== organizerId && resource && seat?.resourceId === resource.id,
  )

/** Only the organizer sees what others have answered. */
export const isAttendeeCheckpointsViewable = ({ reservationRule: rule }: Checkpoint): boolean =>
  rule !== undefined &&
  rule.type !== 'Service' &&
  rule.type !== WorkflowRule.RequireApproval &&
  rule.appliesTo !== RuleAppliesTo.OrganizerOnly

/** An order can't be changed once it has arrived. */
export function isMyCheckpointEditable(
  { reservationRule: rule, status }: Checkpoint,
  { effectiveStartAt }: Pick<Reservation, 'effectiveStartAt'>,
  eventStatus: string | undefined,
): boolean {
  const isOver = [EventStatus.Conflict, EventStatus.Completed, EventStatus.Cancelled].some((one) => one === eventStatus)
  if (isOver || status !== CheckpointStatus.Pass || rule?.type !== 'Form' || !rule.allowResponseEditing) return false
  return effectiveStartAt !== undefined && isCheckpointRuleEditableAtTime(rule, new Date(effectiveStartAt))
}

function isCheckpointRuleEditableAtTime({ editableUntil, editableUntilOption }: ReservationRule, start: Date): boolean {
  if (!editableUntil || !editableUntilOption) return false
  const shift = { AfterEventStart: editableUntil, BeforeEventStart: -editableUntil }[editableUntilOption] ?? 0
  return Date.now() <= start.getTime() + shift * 60_000
}
