import { runInAction } from 'mobx'
import { consoleState } from '~/platform/console-state'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { environmentHelper } from '~/platform/environment'
import { kioskHelper } from '~/platform/hosts/kiosk-helper'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { mobileAuthenticationHelper } from '~/platform/phone/mobile-authentication-helper'
import { RequestFailure } from '~/platform/requests/request-service'
import { isUnanswered } from '~/platform/session/direct-requests'
import { failedStarts } from '~/platform/session/failed-starts'
import { clearLoginDetails } from '~/platform/session/login-details'
import { reLogin } from '~/platform/session/sign-out'
import { isInMobileContainer } from '~/platform/session/surroundings'
import { showConsole } from './console-ready'
import { isServingLaunch } from './launches'

/** The start didn't succeed: whoever brought people here hears of it, everybody else signs in again. */
export async function onConsoleLoadError(failure: unknown, hadSession: boolean): Promise<void> {
  console.error('Failed to initialise the console')
  if (isServingLaunch()) {
    clearLoginDetails()
    return
  }
  // Nobody has to sign in again because the network was away.
  if (isUnanswered(failure) && !mobileAppHelper.isApp() && !kioskHelper.isEnabled()) {
    runInAction(() => (consoleState.hasFailed = true))
    return
  }
  clearLoginDetails()
  if (
    failure instanceof RequestFailure &&
    failure.error.data?.code === ConsoleEnums.Authorization.Errors.EulaNotAccepted
  ) {
    reLogin(hadSession, true)
  } else if (mobileAuthenticationHelper.isLoggingIn()) {
    mobileAuthenticationHelper.onLoginFailed()
  } else if (kioskHelper.isEnabled()) {
    kioskHelper.notifyOnError()
  } else if (mobileAppHelper.isApp()) {
    failedStarts.add()
    reLogin()
    showConsole()
  } else if (environmentHelper.isDevEnviroment() && !isInMobileContainer()) {
    console.info('Prevent relogin as in dev mode')
  } else if (isInMobileContainer()) {
    window.history.pushState(null, '', window.location.href)
    setTimeout(reLogin, 1000)
  } else {
    reLogin(hadSession)
  }
}
