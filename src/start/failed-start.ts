import { consoleState } from '~/platform/console-state'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { environmentHelper } from '~/platform/environment'
import { kioskHost } from '~/platform/hosts/kiosk-host'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { mobileAuthenticationHelper } from '~/platform/phone/mobile-authentication-helper'
import { change } from '~/platform/records'
import { RequestFailure } from '~/platform/requests/request-service'
import { isUnanswered } from '~/platform/session/direct-requests'
import { failedStarts } from '~/platform/session/failed-starts'
import { clearLoginDetails } from '~/platform/session/login-details'
import { logOut, reLogin } from '~/platform/session/sign-out'
import { isInMobileContainer } from '~/platform/session/surroundings'
import { onConsoleReady } from './console-ready'
import { isServingLaunch } from './launches'

/** The start didn't succeed: whoever brought people here hears of it, everybody else signs in again. */
export async function onConsoleLoadError(failure: unknown, hadSession: boolean): Promise<void> {
  console.error('Failed to initialise the console')
  if (kioskHost.isEnabled()) kioskHost.notifyOnError()
  // Nobody has to sign in again because the network was away. Where nobody can, the next try finds another login.
  if ((isUnanswered(failure) && !mobileAppHelper.isApp()) || kioskHost.isEnabled()) {
    change(consoleState, { hasFailed: true })
    return
  }
  // The phone app's own sign-in leads to the terms as well.
  if (hasToAcceptTerms(failure) && !mobileAppHelper.isApp()) {
    reLogin(hadSession, true)
    return
  }
  if (isServingLaunch()) {
    // A launch that was refused is on its way to its error page already.
    if (failure instanceof Error) await logOut({ path: `/error/${RAZEnums.ErrorType.UnhandledError}` })
    clearLoginDetails()
    return
  }
  clearLoginDetails()
  failedStarts.add()
  await signInAgain(hadSession)
}

/** Leads to where people sign in, or lets the program around the client do it. */
export async function signInAgain(hadSession: boolean): Promise<void> {
  if (mobileAuthenticationHelper.isLoggingIn()) {
    mobileAuthenticationHelper.onLoginFailed()
  } else if (mobileAppHelper.isApp()) {
    // The app has a sign-in screen of its own.
    reLogin()
    await onConsoleReady('guest')
  } else if (environmentHelper.isDevEnviroment() && !isInMobileContainer()) {
    console.info('Prevent relogin as in dev mode')
  } else if (isInMobileContainer()) {
    window.history.pushState(null, '', window.location.href)
    setTimeout(reLogin, 1000)
  } else {
    reLogin(hadSession)
  }
}

const hasToAcceptTerms = (failure: unknown): boolean =>
  failure instanceof RequestFailure && failure.error.data?.code === ConsoleEnums.Authorization.Errors.EulaNotAccepted
