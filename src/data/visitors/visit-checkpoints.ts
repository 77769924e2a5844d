import type { Checkpoint, ServerCheckpoint } from '~/data/reservations/rules/checkpoint'
import { isInTime } from '~/data/reservations/rules/checkpoint-status'
import { modalService } from '~/platform/dialogs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { change } from '~/platform/records'
import type { InvitationVisitor, VisitHost } from './visit'

type Guest = Pick<InvitationVisitor, 'checkpoints'>

const { Pass, Pending } = ReservationEnums.CheckpointStatus

/** What visitors, and their hosts, have to read, answer or agree to before a visit. */
export const visitCheckpoints = {
  /** What can be done now. */
  getPendingCheckpoints: (visitor: Guest): ServerCheckpoint[] =>
    markFuture(visitor).filter((checkpoint) => isPending(checkpoint) && !checkpoint.isFutureCheckpoint),

  /** What can't be done yet, or no longer. */
  getFuturePendingCheckpoints: (visitor: Guest): ServerCheckpoint[] =>
    markFuture(visitor).filter((checkpoint) => isPending(checkpoint) && checkpoint.isFutureCheckpoint),

  getFuturePendingRequiredCheckpoints: (visitor: Guest): ServerCheckpoint[] =>
    visitCheckpoints.getFuturePendingCheckpoints(visitor).filter(isRequired),

  /** What keeps somebody from checking in, whenever it can be done. */
  getVisitorFailedOrOutstandingRequiredCheckpoints: ({ checkpoints }: Guest): ServerCheckpoint[] =>
    (checkpoints ?? []).filter((checkpoint) => checkpoint.status !== Pass && isRequired(checkpoint)),

  /** For those of hosts, which nobody has marked as future: look at the moment of the tap. */
  canDoCheckpointNow: (checkpoint: ServerCheckpoint): boolean => isPending(checkpoint) && isInTime(checkpoint),

  /**
   * Goes through the given records themselves, and writes into them how each has gone. Rejects when the dialog is
   * dismissed: something required is left or was refused.
   */
  openCheckpointModal: (
    checkpoints: ServerCheckpoint[],
    organizer?: Pick<VisitHost, 'userId'>,
    eventId?: string,
  ): Promise<void> =>
    modalService.openCustom({
      component: 'visitorCheckpointModal',
      size: 'reservation-checkpoint',
      resolve: { model: { checkpoints, organizer, eventId } },
    }),

  /** What somebody has answered. */
  openCheckpointPreview: ({ checkpoint }: { checkpoint: ServerCheckpoint }): Promise<void> =>
    modalService.openCustom({
      component: 'checkpointPreview',
      size: 'reservation-checkpoint',
      resolve: { model: { checkpoint: visitCheckpoints.withTargets(checkpoint) } },
    }),

  /** As the parts want it that show how people have done. */
  withTargets: ({ targets, resource, ...checkpoint }: ServerCheckpoint): Checkpoint => ({
    ...checkpoint,
    resource: resource ?? undefined,
    targets: (targets ?? []).filter((target) => target !== null),
  }),
}

function markFuture({ checkpoints }: Guest): ServerCheckpoint[] {
  for (const checkpoint of checkpoints ?? []) {
    const isFutureCheckpoint = !isInTime(checkpoint)
    if (checkpoint.isFutureCheckpoint !== isFutureCheckpoint) change(checkpoint, { isFutureCheckpoint })
  }
  return checkpoints ?? []
}

const isPending = ({ status }: ServerCheckpoint) => status === Pending

const isRequired = ({ reservationRule }: ServerCheckpoint) =>
  ['Required', 'RemoveAttendance'].includes(reservationRule?.attendeeCompliance ?? '')
