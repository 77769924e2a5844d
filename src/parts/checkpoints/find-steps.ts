import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import type { Checkpoint, ServerCheckpoint } from '~/data/reservations/rules/checkpoint'
import { isInTime } from '~/data/reservations/rules/checkpoint-status'
import { ReservationEnums } from '~/platform/enums/reservation-enums'

const { CheckpointStatus, OrganizerCompliance } = ReservationEnums

/** What the signed-in person can do now, in the order in which it is asked: orders come last. */
export function findSteps(checkpoints: Checkpoint[]): Checkpoint[] {
  const { activeCheckpoints } = browseReservationUIService.processCheckpoints({ checkpoints })
  return activeCheckpoints
    .filter(({ reservationRule }) => reservationRule)
    .toSorted((one, other) => Number(isOrder(one)) - Number(isOrder(other)))
}

/** What hosts and visitors can do now for a visit. */
export const findVisitSteps = (checkpoints: ServerCheckpoint[]): ServerCheckpoint[] =>
  checkpoints.filter(
    (checkpoint) => checkpoint.reservationRule !== undefined && isPending(checkpoint) && isInTime(checkpoint),
  )

export const isOrder = ({ reservationRule }: ServerCheckpoint): boolean => reservationRule?.type === 'Service'

export const isPending = ({ status = CheckpointStatus.Pending }: ServerCheckpoint): boolean =>
  status === CheckpointStatus.Pending

/** Whether somebody can't come without it. */
export function isRequired({ reservationRule }: ServerCheckpoint, isOrganizer: boolean): boolean {
  const compliance = isOrganizer ? reservationRule?.organizerCompliance : reservationRule?.attendeeCompliance
  return compliance !== OrganizerCompliance.Optional
}
