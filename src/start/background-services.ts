import { analyticsUIService } from '~/data/analytics/analytics-ui-service'
import { externalAnalyticsService } from '~/data/analytics/external-analytics-service'
import { generateLoginEvent } from '~/data/analytics/login-event'
import { integrationDetails } from '~/platform/hosts/integration-details'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { authorizationService } from '~/platform/session/authorization-service'
import { getLastLoginCookie } from '~/platform/session/user-cookie'
import { messageStreamingService } from '~/platform/streams/message-streaming-service'
import { offerHomeScreen } from './home-screen'
import { isServingLaunch } from './launches'

/** What the page does for a signed-in person besides showing them something: it reports, and listens to the server. */
export function startBackgroundServices(hasJustSignedIn: boolean): void {
  void externalAnalyticsService.init()
  void messageStreamingService.initialize()
  void offerHomeScreen()
  const user = authorizationService.getCurrentUser()
  if (!hasJustSignedIn || !user) return
  const { loginMethod } = getLastLoginCookie(user)
  void analyticsUIService.createAnalytic(generateLoginEvent(findLoginSource(), loginMethod))
}

function findLoginSource(): string | undefined {
  if (mobileAppHelper.isApp()) return 'mobile'
  return isServingLaunch() ? integrationDetails.read()?.sessionData?.type : undefined
}
