import { printBadges } from '~/data/visitors/badge-job'
import { checkVisitors } from '~/data/visitors/check-visitors'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import type { InvitationVisitor, VisitorsEvent } from '~/data/visitors/visit'
import type { VisitAction } from '~/data/visitors/visit-menu'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { routerService } from '~/platform/router/router'

/** Does what somebody has chosen in the menu of a visit, or of one of its visitors. To look at it is the caller's. */
export async function actOnVisit(
  action: Exclude<VisitAction, 'preview'>,
  visit: VisitorsEvent,
  visitor?: InvitationVisitor,
): Promise<void> {
  switch (action) {
    case 'checkin':
    case 'checkinParty':
      return void (await checkVisitors('checkin', [visit], visitor?.visitorId))
    case 'checkout':
    case 'checkoutParty':
      return void (await checkVisitors('checkout', [visit], visitor?.visitorId))
    case 'printBadge':
    case 'printBadgeParty':
      return printBadges([visit], visitor)
    case 'visitorportal':
      return openVisitorPortal(visit, visitor)
    case 'cancel':
      return eaVisitorsService.cancelInvite(visit)
    case 'delete':
      return eaVisitorsService.deleteInvite(visit)
  }
}

/** The visitor's own page, where they say who they are before they come. */
function openVisitorPortal({ id: eventId, visitors }: VisitorsEvent, visitor = visitors[0]): void {
  const page = { visitorid: visitor?.visitorId, eventId }
  if (mobileAppHelper.isApp()) return void routerService.navigate('guests.visitors.preregistration', page)
  const href = routerService.getHref('guests.visitors.preregistration', page)
  // With "noopener" nobody would be signed in there.
  if (href) window.open(href, '_blank')
}
