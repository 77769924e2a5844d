import type { ReservationRule } from './reservation-rule'

/** Something that one person has to read, answer or agree to before they come. */
export interface Checkpoint extends Omit<ServerCheckpoint, 'targets'> {
  resource?: { id: string; name: string }
  targets: CheckpointTarget[]
}

export interface ServerCheckpoint {
  id: string
  reservationRule?: ReservationRule
  /** The place for which it is asked. */
  resource?: { id: string; name: string } | null
  /** See `CheckpointStatus`. */
  status?: string
  response?: CheckpointResponse | null
  /** When it can be done. */
  validFrom?: string
  validTo?: string
  /** Written by whoever lists a visitor's checkpoints: it can't be done at this moment. */
  isFutureCheckpoint?: boolean
  isActive?: boolean
  completedAt?: string
  /** Who has to do it. */
  targets?: (CheckpointTarget | null)[]
}

interface CheckpointTarget {
  userId: string
  username?: string
}

interface CheckpointResponse {
  status?: string
  inputResponses?: InputResponse[]
  /** When it was changed. */
  updatedAt?: string
  /** What they have ordered. */
  orderId?: string
}

/** What somebody has answered to one question. */
export interface InputResponse {
  type?: string
  valueType?: string
  name?: string
  displayName?: string
  value?: unknown
}

/** How far one person is with one checkpoint, for whoever has booked. */
export interface ReservationCheckpoint {
  id: string
  /** See `CheckpointStatus`. */
  status?: string
  /** Empty texts when there is no time. */
  completedAt: string
  updatedAt: string
  inputResponses: InputResponse[]
  attendeeId?: string
  ruleId?: string
}

export interface ServerReservationCheckpoint {
  id: string
  status?: string
  completedAt?: string | null
  updatedAt?: string | null
  inputResponses?: InputResponse[] | null
  attendee?: { userId?: string } | null
  rule?: { ruleId?: string } | null
}
