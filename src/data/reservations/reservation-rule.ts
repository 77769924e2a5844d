/** What an organisation asks of those who book a place: limits, approvals, and checkpoints. */
export interface ReservationRule {
  id: string
  name?: string
  description?: string
  /** See `RuleCategory`. */
  category: string
  /** See `ConstraintRule` and `WorkflowRule`. Checkpoints are "Notice", "Form", "Consent" or "Service". */
  type: string
  /** The rule's own settings. */
  value?: RuleValue
  /** People and groups for whom it holds. Without any, it holds for all. */
  targets?: { id: string; name?: string; type?: string }[]
  /** Without any, it holds for all kinds of places. */
  resourceTypes?: string[]
  resourceSubTypes?: string[]
  /** Counts only with both ends. */
  ruleActiveDateRange?: { startDate?: string; endDate?: string }
  /** Of an inherited rule: the kind of place that it comes from. */
  sourceType?: string
  /** Whether somebody has to do it: "Required", "RemoveAttendance" or "Optional". */
  attendeeCompliance?: string
  organizerCompliance?: string
}

interface RuleValue {
  /** Whether visitors may come. Older clients read `allowVisitorReservations`: write both, and read this one. */
  enabled?: boolean
  /** What people can only do at the place itself, once they have scanned its code. */
  actions?: string[]
  minutes?: number
  approvers?: { id: string; name?: string; type?: string }[]
}

/** Something that one person has to read, answer or agree to before they come. */
export interface Checkpoint extends Omit<ServerCheckpoint, 'targets'> {
  resource?: { id: string; name: string } | null
  targets: CheckpointTarget[]
}

export interface ServerCheckpoint {
  id: string
  reservationRule: ReservationRule
  /** The place for which it is asked. */
  resource?: { id: string; name: string } | null
  /** See `CheckpointStatus`. */
  status?: string
  response?: { status?: string; inputResponses?: unknown[]; updatedAt?: string } | null
  /** When it can be done. */
  validFrom?: string
  validTo?: string
  isActive?: boolean
  completedAt?: string
  /** Who has to do it. */
  targets?: (CheckpointTarget | null)[]
}

interface CheckpointTarget {
  userId: string
  username?: string
}
