import type { Checkpoint } from '~/data/reservations/checkpoint'
import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import { ReservationEnums } from '~/platform/enums/reservation-enums'

const { CheckpointStatus, OrganizerCompliance } = ReservationEnums

/** What the signed-in person can do now, in the order in which it is asked: orders come last. */
export function findSteps(checkpoints: Checkpoint[]): Checkpoint[] {
  const { activeCheckpoints } = browseReservationUIService.processCheckpoints({ checkpoints })
  return activeCheckpoints.toSorted((one, other) => Number(isOrder(one)) - Number(isOrder(other)))
}

export const isOrder = ({ reservationRule }: Checkpoint): boolean => reservationRule?.type === 'Service'

export const isPending = ({ status = CheckpointStatus.Pending }: Checkpoint): boolean =>
  status === CheckpointStatus.Pending

/** Whether somebody can't come without it. */
export function isRequired({ reservationRule }: Checkpoint, isOrganizer: boolean): boolean {
  const compliance = isOrganizer ? reservationRule?.organizerCompliance : reservationRule?.attendeeCompliance
  return compliance !== OrganizerCompliance.Optional
}
