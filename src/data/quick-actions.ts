import { quickPostHelper } from '~/data/posts/quick-post-helper'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import type { QuickActionKey } from '~/data/search/quick-actions'
import { visitorsSidebarHelper } from '~/data/visitors/visitors-sidebar-helper'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { routerService } from '~/platform/router/router'

/**
 * Carries out what people start right from the search. Each opens its drawer or form above the section that it belongs
 * to, after they have got there: leaving a screen closes what is open.
 */
export const quickActionHelper: Record<QuickActionKey, () => Promise<void>> = {
  async createReservation() {
    await routerService.navigate('browse.reservations')
    reservationSidebarHelper.openReservationSidebar(null)
  },

  async inviteVisitor() {
    await routerService.navigate('browse.visitors')
    visitorsSidebarHelper.openInviteSidebar()
  },

  createPost: () => write(),

  async createEventPost() {
    await routerService.navigate('browse.eventdirectory')
    await write(FeedEnums.PostType.Event)
  },
}

/** Whoever changes their mind has nothing to hear. Lists learn of the new post by themselves. */
const write = (postType?: typeof FeedEnums.PostType.Event): Promise<void> =>
  quickPostHelper.openQuickPostModal({ postType }).then(
    () => {},
    () => {},
  )
