import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { InvitationVisitor, VisitorsEvent } from './visit'
import { visitMenu } from './visit-menu'

/** What the page that prints badges finds in its storage. It refuses a job that is older than half a minute. */
interface BadgeJob {
  badges: { invite: VisitorsEvent; visitor: InvitationVisitor; showPhoto: boolean }[]
  /** In milliseconds. */
  timestamp: number
}

export const badgeJobKey = 'visitors.print.badges'

/**
 * Opens the page that prints badges: for one visitor, or for all of these visits who are there. Call it in the tap
 * itself, or the browser blocks the page.
 */
export function printBadges(visits: readonly VisitorsEvent[], visitor?: InvitationVisitor): void {
  const address = routerService.getHref('print.visitorbadge')
  if (!address) return
  const badges = visits.flatMap((invite) =>
    (visitor ? [visitor] : visitMenu.getVisitorsFor('printBadge', invite)).map((one) => ({
      invite,
      visitor: one,
      showPhoto: true,
    })),
  )
  const job: BadgeJob = { badges, timestamp: Date.now() }
  sessionStorage.setItem(badgeJobKey, JSON.stringify(job))
  // With "noopener" the new page would begin with an empty storage, without the job.
  const page = window.open(address, '_blank')
  if (!page) {
    notificationHelper.showError(
      t(
        'EMPLOYEEAPP.VISITORS.LABELS.BADGE_BLOCKED',
        'Your browser has blocked the page with the badges. Allow it to open.',
      ),
    )
  }
}
