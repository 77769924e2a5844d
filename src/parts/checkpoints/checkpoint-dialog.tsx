import { useState } from 'react'
import { guestReservationService } from '~/data/guest-links/guest-reservation-service'
import { attendanceClient } from '~/data/reservations/attendance-client'
import { reservationClient } from '~/data/reservations/reservation-client'
import type { DialogProps } from '~/platform/dialogs'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { CheckpointSteps } from './checkpoint-steps'
import { findSteps, isOrder } from './find-steps'
import { createCheckpointStore } from './checkpoint-store'

type Props = DialogProps<'reservationCheckpointModal'>

/** What somebody has to do for a reservation before they come. */
export default function CheckpointDialog(dialog: Props) {
  const { reservation } = dialog.resolve.model
  const [store] = useState(() => createCheckpointStore(describeReservation(dialog.resolve.model), dialog))
  return <CheckpointSteps store={store} reservationId={reservation.id} />
}

function describeReservation({ reservation, isGuest }: Props['resolve']['model']) {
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
