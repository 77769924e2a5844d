import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import { findVisitSteps, isOrder } from '~/parts/checkpoints/find-steps'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { OwnAnswers } from './own-answers'
import type { VisitStanding } from './visit-standing'

export type VisitorStep =
  | 'cancelled'
  | 'over'
  | 'unconfirmed'
  | 'leave'
  | 'answer'
  | 'declined'
  | 'refused'
  | 'details'
  | 'checkpoints'
  | 'code'

/** The one thing that the page offers. Others than the visitor can help with the details, but can't answer or agree. */
export function findVisitorStep(standing: VisitStanding, answers: OwnAnswers, isSelf: boolean): VisitorStep {
  const { isInInvite, isDone, isConfirmed, isCheckedIn, allowAttendanceChange, attendance, entry } = standing
  if (!isInInvite) return 'cancelled'
  if (isDone) return 'over'
  if (!isConfirmed) return 'unconfirmed'
  if (isCheckedIn) return 'leave'
  if (isSelf && allowAttendanceChange && !attendance) return 'answer'
  if (attendance === 'Declined') return 'declined'
  if (findDeclinedCheckpoint(entry)) return 'refused'
  if (owesDetails(standing, answers)) return 'details'
  return isSelf && findOwnSteps(entry).length > 0 ? 'checkpoints' : 'code'
}

/** Somebody may have answered everything in an earlier visit, and only has to say that it still holds. */
const owesDetails = (
  { isRegistrationComplete }: VisitStanding,
  { hasVisitorFieldsOutstanding, hasKiosksFieldsOutstanding, hasHostFieldsOutstanding }: OwnAnswers,
) =>
  // For some visits nothing is asked.
  !isRegistrationComplete && (hasVisitorFieldsOutstanding || (!hasKiosksFieldsOutstanding && !hasHostFieldsOutstanding))

/** What they can read, answer or agree to now. Orders need a login of one's own. */
export const findOwnSteps = (entry: VisitStanding['entry']) =>
  findVisitSteps(entry?.checkpoints ?? []).filter((checkpoint) => !isOrder(checkpoint))

/** Something without which nobody is let in. */
export const findDeclinedCheckpoint = (entry: VisitStanding['entry']) =>
  entry &&
  eaVisitorsService
    .getVisitorFailedOrOutstandingRequiredCheckpoints(entry)
    .find(({ status }) => status === ReservationEnums.CheckpointStatus.Failed)
