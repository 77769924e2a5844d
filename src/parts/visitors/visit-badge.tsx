import { observer } from 'mobx-react-lite'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import type { InvitationVisitor, VisitorsEvent } from '~/data/visitors/visit'
import { isWaitingDropIn } from '~/data/visitors/visit-menu'
import { isVisitCancelled, isVisitOver } from '~/data/visitors/visitor-standing'
import { Badge } from '~/kit/feedback/badge'
import { t } from '~/platform/texts/texts'

/** How far one visitor is, or how many of a party are there. */
export const VisitBadge = observer(function VisitBadge({ visit }: { visit: VisitorsEvent }) {
  const { visitors } = visit
  const [first] = visitors
  if (isWaitingDropIn(visit) && !isVisitCancelled(visit) && !isVisitOver(visit)) {
    return <Badge tone="warn">{t('EMPLOYEEAPP.VISITORS.LABELS.WAITS_FOR_HOST', 'Waiting at reception')}</Badge>
  }
  if (visitors.length <= 1 || isVisitCancelled(visit)) return first && <VisitorBadge visit={visit} visitor={first} />
  const present = visitors.filter(isInHouse).length
  return (
    <Badge tone={present > 0 ? 'good' : 'neutral'}>
      {t('EMPLOYEEAPP.VISITORS.LABELS.PRESENT_OF_PARTY', '{{number}} of {{total}} are here', {
        number: present,
        total: visitors.length,
      })}
    </Badge>
  )
})

export const VisitorBadge = observer(function VisitorBadge({
  visit,
  visitor,
}: {
  visit: VisitorsEvent
  visitor: InvitationVisitor
}) {
  const { fullLabel, color } = eaVisitorsService.getVisitorStatusIcon(visitor, visit)
  return <Badge tone={color}>{fullLabel}</Badge>
})

/** Whoever has left no longer counts. */
const isInHouse = ({ checkedInTime, checkedOutTime }: InvitationVisitor) => Boolean(checkedInTime) && !checkedOutTime
