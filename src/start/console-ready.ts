import { consoleState, whenCalm } from '~/platform/console-state'
import { kioskHost } from '~/platform/hosts/kiosk-host'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { mobileAuthenticationHelper } from '~/platform/phone/mobile-authentication-helper'
import { change } from '~/platform/records'
import { authorizationService } from '~/platform/session/authorization-service'
import { failedStarts } from '~/platform/session/failed-starts'
import { getLoginDetails } from '~/platform/session/login-details'
import { initializeUserCookie } from '~/platform/session/user-cookie'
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
    void greet(access === 'signed in')
  }
  if (mobileAppHelper.isApp()) await (await import('./phone-events')).followPhone(isSignedIn)
  if (kioskHost.isEnabled()) (await import('./kiosk')).openKiosk()
  showConsole()
}

/** What is done for a signed-in person beside the console itself. */
async function greet(hasJustSignedIn: boolean): Promise<void> {
  await whenCalm()
  initializeUserCookie(authorizationService.getCurrentUser())
  // Without these the console works too.
  const services = await import('./background-services').catch(() => undefined)
  services?.startBackgroundServices(hasJustSignedIn)
}

function showConsole(): void {
  change(consoleState, { isConsoleReady: true, consoleLoadingMessage: '' })
}
