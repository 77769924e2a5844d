import type { InputResponse } from '~/data/reservations/rules/checkpoint'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { Data } from '../core/data'
import { derive, groupBy } from '../core/derive'
import type { Person } from '../core/person'
import { newRecord, type Stored } from '../core/table'
import type { Booking } from './booking'

declare module '../core/data' {
  interface Records {
    checkpoints: Checkpoint
  }
}

/**
 * Something that stands between a booking and its confirmation. Rules that change later ask nothing of those who have
 * booked already.
 */
export interface Checkpoint extends Stored {
  reservationId: string
  /** Only one time of a series asks for it, since it differs from the others. */
  bookingId?: string
  /** The place for which it is asked. */
  resourceId: string
  rule: ReservationRule
  /** Who has to do it. Approvals have nobody: one of the rule's approvers decides. */
  personId?: string
  /** See `CheckpointStatus`. */
  status: string
  inputResponses?: InputResponse[]
  customLabels?: string[]
  completedAt?: string
  /** Answers can be changed for a while. */
  changedAt?: string
  /** What was ordered. */
  orderId?: string
}

/** One that nobody has done yet. */
export const checkpoint = (
  details: Pick<Checkpoint, 'reservationId' | 'resourceId' | 'rule'> & Partial<Checkpoint>,
): Checkpoint => ({ ...newRecord(), status: ReservationEnums.CheckpointStatus.Pending, ...details })

export const isApproval = ({ rule }: Pick<Checkpoint, 'rule'>): boolean =>
  rule.type === ReservationEnums.WorkflowRule.RequireApproval

export const isApproverFor = ({ rule }: Checkpoint, { id, groupIds }: Person): boolean =>
  rule.value?.approvers?.some((approver) => approver.id === id || groupIds.includes(approver.id)) === true

/** Those of a booking, with what its whole reservation has in common. */
export const checkpointsOf = ({ id, reservationId }: Pick<Booking, 'id' | 'reservationId'>, data: Data): Checkpoint[] =>
  (byReservation(data).get(reservationId) ?? []).filter(({ bookingId = id }) => bookingId === id)

const byReservation = derive(['checkpoints'], ({ checkpoints }) =>
  groupBy(checkpoints.all(), ({ reservationId }) => [reservationId]),
)
