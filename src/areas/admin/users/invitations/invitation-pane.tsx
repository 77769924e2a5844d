import { CircleCheck, CircleX, Clock } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { Button } from '~/kit/buttons/button'
import { ProgressBar } from '~/kit/feedback/progress-bar'
import { ConsoleNotificationPane } from '~/kit/overlays/notification-pane'
import { wideStack, wrappingRow } from '~/kit/styles/arranging.css'
import { modalService } from '~/platform/dialogs'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { featureService } from '~/platform/features/feature-service'
import type { PaneProps } from '~/platform/panes'
import { t } from '~/platform/texts/texts'
import type { InvitationOutcome, InvitationProgress } from './invitation-progress'

/** How far a batch of invitations has come, and whom it didn't reach. */
export default observer(function UmInvitationStatusPane({ model, close }: PaneProps<'umInvitationStatusPane'>) {
  const { status, totalSize, completedCount, processingCount, errorCount } = model
  const title = describe(model)
  const outcomes = [
    {
      outcome: 'error',
      icon: CircleX,
      count: errorCount,
      label: t('USERS.INVITE.COUNT_FAILED', '{{count}} not sent', { count: errorCount }),
    },
    {
      outcome: 'completed',
      icon: CircleCheck,
      count: completedCount,
      label: t('USERS.INVITE.COUNT_SENT', '{{count}} sent', { count: completedCount }),
    },
    {
      outcome: 'processing',
      icon: Clock,
      count: processingCount,
      label: t('USERS.INVITE.COUNT_WAITING', '{{count}} on the way', { count: processingCount }),
    },
  ] as const
  return (
    <ConsoleNotificationPane header={<span role="status">{title}</span>} onClose={close}>
      <div className={wideStack}>
        {status === 'InProgress' && (
          <ProgressBar value={(completedCount + errorCount) / (totalSize || 1)} label={title} />
        )}
        <div className={wrappingRow}>
          {outcomes
            .filter(({ count }) => count > 0)
            .map(({ outcome, icon, label }) => (
              <Button
                key={outcome}
                category="secondary"
                size="small"
                icon={icon}
                onClick={() => void openStatus(model.jobId, outcome)}
              >
                {label}
              </Button>
            ))}
        </div>
      </div>
    </ConsoleNotificationPane>
  )
})

function describe({ status, totalSize, completedCount, errorCount, invitedBefore }: InvitationProgress): string {
  const total = totalSize + invitedBefore
  if (status === 'Lost')
    return t('USERS.INVITE.LOST', 'The server no longer says how far the invitations are. Look under “Invited”.')
  if (status === 'InProgress')
    return t('USERS.INVITE.PROGRESS', 'Inviting {{count | one: # person | other: # people}} …', { count: totalSize })
  if (errorCount > 0)
    return t('USERS.INVITE.PARTLY', '{{sent}} of {{total}} invitations sent', {
      sent: completedCount + invitedBefore,
      total,
    })
  return t('USERS.INVITE.ALL_SENT', '{{count | one: # invitation | other: # invitations}} sent', { count: total })
}

const openStatus = (jobId: string, status: InvitationOutcome) =>
  modalService.ask({
    component: 'umInvitationStatusModal',
    size: 'lg',
    resolve: {
      model: {
        jobId,
        status,
        isLoginUsernameFormatDisabled: featureService.getFeature(FeatureEnums.Feature.LoginUsernameFormat) === false,
      },
    },
  })
