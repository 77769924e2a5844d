import type { InputResponse } from '~/data/reservations/checkpoint'
import type { ReservationRule } from '~/data/reservations/reservation-rule'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { Data } from '../core/data'
import { derive, groupBy } from '../core/derive'
import { newRecord, type Stored } from '../core/table'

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
}

/** One that nobody has done yet. */
export const checkpoint = (
  details: Pick<Checkpoint, 'reservationId' | 'resourceId' | 'rule'> & Partial<Checkpoint>,
): Checkpoint => ({ ...newRecord(), status: ReservationEnums.CheckpointStatus.Pending, ...details })

export const isApproval = ({ rule }: Pick<Checkpoint, 'rule'>): boolean =>
  rule.type === ReservationEnums.WorkflowRule.RequireApproval

export const checkpointsOf = (reservationId: string, data: Data): Checkpoint[] =>
  byReservation(data).get(reservationId) ?? []

const byReservation = derive(['checkpoints'], ({ checkpoints }) =>
  groupBy(checkpoints.all(), ({ reservationId }) => [reservationId]),
)
