import { useState } from 'react'
import { attendanceClient } from '~/data/reservations/people/attendance-client'
import { visitClient } from '~/data/visitors/visit-client'
import type { DialogProps } from '~/platform/dialogs'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { guestAccessHelper } from '~/platform/session/guest-access'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { CheckpointSteps } from './checkpoint-steps'
import { findVisitSteps } from './find-steps'
import { createCheckpointStore } from './checkpoint-store'

type Props = DialogProps<'visitorCheckpointModal'>

/** What a host or a visitor has to do before a visit. */
export default function VisitorCheckpointDialog(dialog: Props) {
  const [store] = useState(() => createCheckpointStore(describeVisit(dialog.resolve.model), dialog))
  return <CheckpointSteps store={store} guard={dialog.guard} />
}

function describeVisit({ checkpoints, organizer, eventId }: Props['resolve']['model']) {
  return {
    asked: findVisitSteps(checkpoints),
    isOrganizer: organizer !== undefined && organizer.userId === permissionHelper.getCurrentUserId(),
    explainsFailure: false,
    question: {
      content: organizer
        ? t('EMPLOYEEAPP.VISITORS.LABELS.VISIT_NEEDS_CHECKPOINT', 'Without it, the visit can’t take place.')
        : t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_NEEDS_CHECKPOINT', 'Without it, you can’t come.'),
    },
    save: ({ id: checkpointId }, answer) => {
      // The login of guests reaches no other service.
      const save = guestAccessHelper.isGuestMode()
        ? visitClient.updateVisitorCheckpoint
        : attendanceClient.updateReservationCheckpoint
      return save({ checkpointId, ...answer })
    },
    cancel: async () => {
      if (!eventId) return
      try {
        await visitClient.deleteInvite(eventId)
      } catch {
        notificationHelper.showError(t('EMPLOYEEAPP.VISITORS.LABELS.INVITE_NOT_DELETED', 'Failed to delete the invite'))
      }
    },
  } satisfies Parameters<typeof createCheckpointStore>[0]
}
