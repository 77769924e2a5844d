import { observable } from 'mobx'
import type { InvitationJob, InvitationJobStatus } from '~/data/users/invitation'
import { userAdminService } from '~/data/users/user-admin-service'
import { userUIService } from '~/data/users/user-ui-service'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { notificationPaneService } from '~/platform/panes'
import { change } from '~/platform/records'
import { askPatiently } from '~/platform/requests/ask-patiently'

/** How far invitations have come: refused, sent, or still on their way. */
export type InvitationOutcome = 'error' | 'completed' | 'processing'

export interface InvitationProgress extends Pick<
  InvitationJobStatus,
  'totalSize' | 'completedCount' | 'processingCount' | 'errorCount'
> {
  jobId: string
  /** "Lost" when nobody knows any more how far they are. */
  status: 'InProgress' | 'Done' | 'Lost'
}

/** Shows how far the invitations of a batch are, and tells lists of people at the end, also when the pane is closed. */
export function openInvitationStatusPane({ jobId, totalSize }: InvitationJob): void {
  const progress: InvitationProgress = observable({
    jobId,
    status: 'InProgress',
    totalSize,
    completedCount: 0,
    processingCount: totalSize,
    errorCount: 0,
  })
  notificationPaneService.addPane({
    id: `um-invitation-status-${jobId}`,
    component: 'umInvitationStatusPane',
    model: progress,
  })
  askPatiently({
    ask: () => userAdminService.getBatchInvitationJobStatus(jobId),
    onNews({ status, totalSize, completedCount, processingCount, errorCount }) {
      const isDone = status !== 'InProgress'
      const counts = { totalSize, completedCount, processingCount, errorCount }
      change(progress, { ...counts, status: isDone ? 'Done' : 'InProgress' })
      if (isDone) announceInvitations()
    },
    onLost() {
      change(progress, { status: 'Lost' })
      announceInvitations()
    },
  })
}

export const announceInvitations = (): void =>
  userUIService.fireEvent({ type: ConsoleEventEnums.Users.BatchInvitations, state: 'success', item: [] })
