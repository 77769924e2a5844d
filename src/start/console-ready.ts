import { analyticsHelper } from '~/data/analytics/analytics-helper'
import { analyticsUIService } from '~/data/analytics/analytics-ui-service'
import { externalAnalyticsService } from '~/data/analytics/external-analytics-service'
import { consoleState } from '~/platform/console-state'
import { integrationDetails } from '~/platform/hosts/integration-details'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { mobileAuthenticationHelper } from '~/platform/phone/mobile-authentication-helper'
import { change } from '~/platform/records'
import { authorizationService, type CurrentUser } from '~/platform/session/authorization-service'
import { failedStarts } from '~/platform/session/failed-starts'
import { getLoginDetails } from '~/platform/session/login-details'
import { initializeUserCookie } from '~/platform/session/user-cookie'
import { messageStreamingService } from '~/platform/streams/message-streaming-service'
import { pushNotificationService } from '~/platform/streams/push-notification-service'
import { isServingLaunch } from './launches'
import { followPhone } from './phone-events'
import type { Access } from './ways-in'

/** The common end of every start that succeeds. */
export async function onConsoleReady(access: Access): Promise<void> {
  const isSignedIn = access !== 'guest'
  // This window belongs to the phone app, which shows the console itself.
  if (isSignedIn && mobileAuthenticationHelper.isLoggingIn()) {
    mobileAuthenticationHelper.onLoginSuccess(getLoginDetails())
    return
  }
  if (isSignedIn) {
    failedStarts.clear()
    greet(authorizationService.getCurrentUser(), access === 'signed in')
    void externalAnalyticsService.init()
    void messageStreamingService.initialize()
  }
  if (mobileAppHelper.isApp()) await followPhone()
  showConsole()
}

/** What is done for a signed-in person beside the console itself. */
function greet(user: CurrentUser | undefined, hasJustSignedIn: boolean): void {
  initializeUserCookie(user)
  pushNotificationService.initialize()
  if (user) void pushNotificationService.setUser(user)
  if (hasJustSignedIn) void analyticsUIService.createAnalytic(analyticsHelper.generateLoginEvent(findLoginSource()))
}

function findLoginSource(): string | undefined {
  if (mobileAppHelper.isApp()) return 'mobile'
  return isServingLaunch() ? integrationDetails.read()?.sessionData?.type : undefined
}

function showConsole(): void {
  change(consoleState, { isConsoleReady: true, consoleLoadingMessage: '' })
}
