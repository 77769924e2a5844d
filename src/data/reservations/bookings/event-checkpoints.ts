import { type Dialogs, modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import type { Checkpoint, ReservationCheckpoint } from '../rules/checkpoint'
import { isInTime, processCheckpointStatus } from '../rules/checkpoint-status'
import type { Attendee } from './attendee'
import type { Reservation, ReservationEvent } from './reservation'
import { reservationEvents } from './reservation-events'

declare module '~/platform/dialogs' {
  interface Dialogs {
    reservationCheckpointModal: {
      /**
       * Writes how each has gone into the reservation's own checkpoints. "gcal" is for the narrow pane of a calendar
       * program. With `completedCheckpoint` it only shows what somebody has done there.
       */
      resolve: {
        model: {
          type: 'form' | 'gcal'
          reservation: Reservation
          isGuest?: boolean
          completedCheckpoint?: Checkpoint
        }
      }
      /** Nothing that somebody has to do is left. */
      result: void
    }
    /** How far each of the attendees is with one rule. */
    checkpointPreviewAll: {
      resolve: {
        model: { checkpoint: Checkpoint; reservationId: string; attendees: Attendee[]; rules: ReservationCheckpoint[] }
      }
      result: void
    }
    /** What somebody has answered; with `isEditing` to be changed. */
    checkpointPreview: {
      resolve: { model: { checkpoint: Checkpoint; reservationId?: string; isEditing?: boolean } }
      result: void
    }
  }
}

/** What people have to read, answer or agree to before they come. */
export const eventCheckpoints = {
  /** Those that the signed-in person can do now. */
  processCheckpoints: ({
    checkpoints,
  }: Pick<ReservationEvent, 'checkpoints'>): { activeCheckpoints: Checkpoint[] } => ({
    activeCheckpoints: checkpoints.filter((checkpoint) => isOpen(checkpoint) && isForMe(checkpoint)),
  }),

  processCheckpointStatus,

  /** Whether nothing stands between the signed-in person and the reservation: neither their own part nor an approval. */
  isConfirmed(reservation: Reservation): boolean {
    const me = permissionHelper.getCurrentUserId()
    const isOrganizer = reservation.organizer?.id === me
    const isAttendee = reservation.attendees.some(({ userId }) => userId === me)
    const binds = ({ targets, reservationRule: rule }: Checkpoint) =>
      rule?.type === RequireApproval ||
      ((targets.length === 0 || targets.some(({ userId }) => userId === me)) &&
        ((isAttendee && rule?.attendeeCompliance !== Optional) ||
          (isOrganizer && rule?.organizerCompliance !== Optional)))
    return reservation.checkpoints.every((checkpoint) => checkpoint.status === Pass || !binds(checkpoint))
  },

  openCheckpointPreviewModal: (checkpoint: Checkpoint, reservationId: string): Promise<void> =>
    modalService.openCustom({
      component: 'checkpointPreview',
      size: 'reservation-checkpoint',
      resolve: { model: { checkpoint, reservationId } },
    }),
  openCheckpointPreviewAllModal: (
    checkpoint: Checkpoint,
    attendees: Attendee[],
    rules: ReservationCheckpoint[],
    reservationId: string,
  ): Promise<void> =>
    modalService.openCustom({
      component: 'checkpointPreviewAll',
      size: 'reservation-checkpoint',
      resolve: { model: { checkpoint, reservationId, attendees, rules } },
    }),
  /** Resolves when the answers are saved. */
  openCheckpointEditModal: (checkpoint: Checkpoint, reservationId: string): Promise<void> =>
    modalService.openCustom({
      component: 'checkpointPreview',
      size: 'reservation-checkpoint',
      resolve: { model: { checkpoint, reservationId, isEditing: true } },
    }),

  /** Rejects when the dialog is dismissed. Some of it may be done even then, so subscribers hear of it either way. */
  openCheckpointModal(
    reservation: Reservation,
    isGuest = false,
    type: Dialogs['reservationCheckpointModal']['resolve']['model']['type'] = 'form',
  ): Promise<unknown> {
    const { result } = modalService.open({
      component: 'reservationCheckpointModal',
      size: type === 'gcal' ? 'full' : 'reservation-checkpoint',
      resolve: { model: { type, reservation, isGuest } },
    })
    const tell = () =>
      reservationEvents.fireEvent({
        type: ConsoleEventEnums.Reservations.ReservationUpdate,
        state: 'success',
        item: reservation,
      })
    result.then(tell, tell)
    return result
  },
}

const { Pending, Pass } = ReservationEnums.CheckpointStatus
const { Optional } = ReservationEnums.OrganizerCompliance
const { RequireApproval } = ReservationEnums.WorkflowRule

function isOpen(checkpoint: Checkpoint): boolean {
  const { status = Pending, isActive = true } = checkpoint
  return status === Pending && isActive && isInTime(checkpoint)
}

/** Approvals are for those who decide; whoever has booked waits for them. */
function isForMe({ targets, reservationRule }: Checkpoint): boolean {
  if (targets.length === 0) return reservationRule?.type !== RequireApproval
  const me = permissionHelper.getCurrentUserId()
  return targets.some(({ userId }) => userId === me)
}
