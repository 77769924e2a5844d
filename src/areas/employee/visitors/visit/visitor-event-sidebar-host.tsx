import { observer } from 'mobx-react-lite'
import { reservationHelper } from '~/data/reservations/reservation-helper'
import type { ServerCheckpoint } from '~/data/reservations/rules/checkpoint'
import { userService } from '~/data/users/user-service'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import type { VisitorsEvent } from '~/data/visitors/visit'
import { isVisitCancelled, isVisitOver } from '~/data/visitors/visitor-standing'
import { CardRow } from '~/kit/layout/card'
import { Avatar } from '~/kit/media/avatar'
import { text } from '~/kit/styles/text.css'
import { CheckpointIcon } from '~/parts/checkpoints/responses/checkpoint-icon'
import { CheckpointStatusText } from '~/parts/checkpoints/responses/checkpoint-status-text'
import { useProfileHref } from '~/parts/users/use-profile-href'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'

interface Props {
  event: VisitorsEvent
  onHostCheckpointClick: (checkpoint: ServerCheckpoint) => void
}

/** Whom visitors come to, and what that person had to do for it. */
export const VisitorEventSidebarHost = observer(function VisitorEventSidebarHost({
  event,
  onHostCheckpointClick,
}: Props) {
  const [host] = event.hosts
  const href = useProfileHref(host?.userId)
  if (!host) return null
  const title = t('EMPLOYEEAPP.VISITORS.LABELS.HOST', 'Host')
  return (
    <section aria-label={title}>
      <h3 className={text.heading5}>{title}</h3>
      <ul>
        <CardRow
          picture={<Avatar url={userService.getUserAvatar(host.userId)} text={host.name} size={40} isDecorative />}
          title={host.name}
          subtitle={host.email}
          href={href ?? undefined}
        />
        {(host.checkpoints ?? []).map((checkpoint) => {
          const { id, reservationRule: rule } = checkpoint
          if (!rule) return null
          return (
            <CardRow
              key={id}
              picture={<CheckpointIcon rule={rule} />}
              title={reservationHelper.getCheckpointLabel(rule)}
              subtitle={<CheckpointStatusText checkpoint={eaVisitorsService.withTargets(checkpoint)} />}
              onClick={canOpen(checkpoint, event) ? () => onHostCheckpointClick(checkpoint) : undefined}
            />
          )
        })}
      </ul>
    </section>
  )
})

/**
 * What has been done can be looked at. The rest has its time, and somebody may have waited for it with the drawer open. Nobody
 * answers in the host's name: a no would take the invitation back.
 */
const canOpen = (checkpoint: ServerCheckpoint, event: VisitorsEvent) =>
  isAnswered(checkpoint, event) ||
  (event.hosts[0]?.userId === permissionHelper.getCurrentUserId() && eaVisitorsService.canDoCheckpointNow(checkpoint))

export const isAnswered = ({ status }: ServerCheckpoint, event: VisitorsEvent): boolean =>
  isVisitCancelled(event) || isVisitOver(event) || status !== ReservationEnums.CheckpointStatus.Pending
