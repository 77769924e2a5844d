import { useState } from 'react'
import { guestReservationService } from '~/data/guest-links/guest-reservation-service'
import { reservationClient } from '~/data/reservations/bookings/reservation-client'
import { attendanceClient } from '~/data/reservations/people/attendance-client'
import type { DialogProps } from '~/platform/dialogs'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { CheckpointSteps } from './checkpoint-steps'
import { findSteps, isOrder } from './find-steps'
import { createCheckpointStore } from './checkpoint-store'
import CheckpointPreview from './responses/checkpoint-preview'

type Props = DialogProps<'reservationCheckpointModal'>

/** What somebody has to do for a reservation before they come, or has done. */
export default function CheckpointDialog({ resolve, ...dialog }: Props) {
  const { reservation, completedCheckpoint: checkpoint } = resolve.model
  const [store] = useState(() => createCheckpointStore(describeReservation(resolve.model), dialog))
  if (checkpoint) {
    return <CheckpointPreview {...dialog} resolve={{ model: { checkpoint, reservationId: reservation.id } }} />
  }
  return <CheckpointSteps store={store} reservationId={reservation.id} guard={dialog.guard} />
}

function describeReservation({ reservation, isGuest = false }: Props['resolve']['model']) {
  const { id: reservationId, checkpoints, organizer } = reservation
  const service = isGuest ? guestReservationService : reservationClient
  return {
    // Guests have no login with which they could order.
    asked: findSteps(checkpoints).filter((step) => !isGuest || !isOrder(step)),
    isOrganizer: isGuest || organizer?.id === permissionHelper.getCurrentUserId(),
    explainsFailure: true,
    save: ({ id: checkpointId }, answer) =>
      isGuest
        ? guestReservationService.updateReservationCheckpoint({ reservationId, checkpointId, status: answer.status })
        : attendanceClient.updateReservationCheckpoint({ checkpointId, ...answer }),
    cancel: async () => {
      try {
        await service.deleteReservation(reservationId)
      } catch {
        notificationHelper.showError(
          t('EMPLOYEEAPP.RESERVATIONS.LABELS.RESERVATION_NOT_DELETED', 'Failed to delete the reservation'),
        )
      }
    },
  } satisfies Parameters<typeof createCheckpointStore>[0]
}
