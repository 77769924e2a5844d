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
  /** How many an earlier batch has reached, whose answer got lost. */
  invitedBefore: number
  /** "Lost" when nobody knows any more how far they are. */
  status: 'InProgress' | 'Done' | 'Lost'
}

/** Shows how far the invitations of a batch are, and tells lists of people at the end, also when the pane is closed. */
export function openInvitationStatusPane({ jobId, totalSize }: InvitationJob, invitedBefore = 0): void {
  const progress: InvitationProgress = observable({
    jobId,
    invitedBefore,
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
    // What servers call a batch that waits differs. The counts tell, and some leave out what is 0.
    ask: () =>
      userAdminService.getBatchInvitationJobStatus(jobId).map(({ completedCount = 0, errorCount = 0 }) => {
        const processingCount = Math.max(totalSize - completedCount - errorCount, 0)
        const status = processingCount > 0 ? ('InProgress' as const) : ('Done' as const)
        return { completedCount, errorCount, processingCount, status }
      }),
    onNews(news) {
      change(progress, news)
      if (news.status === 'Done') announceInvitations()
    },
    onLost() {
      change(progress, { status: 'Lost' })
      announceInvitations()
    },
  })
}

export const announceInvitations = (): void =>
  userUIService.fireEvent({ type: ConsoleEventEnums.Users.BatchInvitations, state: 'success', item: [] })
