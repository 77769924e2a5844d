import { isUserAgentMatched } from '~/platform/browser/user-agent'
import { notificationPaneService } from '~/platform/panes'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { readQuery } from '~/platform/router/page-address'
import { isInIframe, isInMobileContainer, isMobileDevice } from '~/platform/session/surroundings'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import { installQuestion } from './install-question'

/** Kept once somebody has closed the notice, or used it. */
const closed = 'homeScreen.isClosed'

/** Offers people on a phone to put the client on their home screen, until they have answered. */
export async function offerHomeScreen(): Promise<void> {
  if (!mayOffer()) return
  // Apple's browsers have no question, but people can do it by hand.
  const question = isUserAgentMatched(/iphone|ipad|ipod/i) ? undefined : await installQuestion
  notificationPaneService.addPane({
    id: 'homeScreen',
    component: 'homeScreenPane',
    model: {
      ask: question && (() => question.prompt()),
      onClose: () => userPreferencesService.setPreference(closed, true),
    },
  })
}

function mayOffer(): boolean {
  const isOnHomeScreen = isInMobileContainer() || window.matchMedia('(display-mode: standalone)').matches
  const isUnwanted = readQuery().addtohomescreen === 'false' || userPreferencesService.getPreference(closed) === true
  return isMobileDevice() && !mobileAppHelper.isApp() && !isOnHomeScreen && !isInIframe() && !isUnwanted
}
