import { runInAction } from 'mobx'
import { analyticsHelper } from '~/data/analytics/analytics-helper'
import { analyticsUIService } from '~/data/analytics/analytics-queue'
import { externalAnalyticsService } from '~/data/analytics/external-analytics'
import { consoleState } from '~/platform/console-state'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { mobileAuthenticationHelper } from '~/platform/phone/mobile-authentication-helper'
import { failedStarts } from '~/platform/session/failed-starts'
import { getLoginDetails } from '~/platform/session/login-details'
import { messageStreamingService } from '~/platform/streams/message-streaming-service'
import { pushNotificationService } from '~/platform/streams/push-notification-service'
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
    void externalAnalyticsService.init()
    if (access === 'signed in') void analyticsUIService.createAnalytic(analyticsHelper.generateLoginEvent())
    pushNotificationService.initialize()
    void messageStreamingService.initialize()
  }
  if (mobileAppHelper.isApp()) await followPhone(isSignedIn)
  showConsole()
}

export function showConsole(): void {
  runInAction(() => Object.assign(consoleState, { isConsoleReady: true, consoleLoadingMessage: '' }))
}
