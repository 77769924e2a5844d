import { SystemEnums } from '~/platform/enums/system-enums'
import { kioskHost } from '~/platform/hosts/kiosk-host'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { mobileAuthenticationHelper } from '~/platform/phone/mobile-authentication-helper'
import { clearFromAddress, readQuery } from '~/platform/router/page-address'
import { authenticationService } from '~/platform/session/authentication-service'
import { isUnanswered } from '~/platform/session/direct-requests'
import { guestAccessHelper } from '~/platform/session/guest-access'
import { redirectToGuestPage } from '~/platform/session/guest-pages'
import { clearLoginDetails, getLoginDetails, isLoggedIn, storeLoginDetails } from '~/platform/session/login-details'
import type { LoginDetails } from '~/platform/session/login-record'
import { handLoginOver } from '~/platform/session/sign-in-beside'
import { isUnauthenticatedAccessEnabled } from '~/platform/session/open-pages'
import { processAuthorizationCodeLogin } from './launches'
import { isHosted, refusesLogin } from './unexpected-login'

/** How the page goes on: "leaving" for another page, for want of a login, or open to a guest or a signed-in person. */
export type Access = 'leaving' | 'nobody' | 'guest' | 'signed in' | 'still signed in'

/** Finds out who has come, by what the address and the storage say. Rejects when a login can't be used. */
export async function takeWayIn(): Promise<Access> {
  if (kioskHost.isEnabled()) return (await import('./kiosk')).takeKioskLogin()
  if (mobileAuthenticationHelper.isLoggingOut()) {
    clearLoginDetails()
    mobileAuthenticationHelper.onLogoutSuccess()
    return 'leaving'
  }
  // Whoever comes from the sign-in page is that person, whatever else the address says.
  const login = loadInjectedData()
  if (login && handLoginOver(login) && closeWindow()) return 'leaving'
  if (login && (isHosted() || !(await refusesLogin(login)))) {
    clearLoginDetails()
    await storeLoginDetails(login)
    // Links for guests that were opened here before are nothing to them.
    if (!guestAccessHelper.isGuestPath()) guestAccessHelper.clearDetails()
    return enter('signed in')
  }
  if (readQuery().authorizationcode) return (await processAuthorizationCodeLogin()) ? enter('signed in') : 'leaving'
  if (isUnauthenticatedAccessEnabled()) return processUnauthenticatedAccess()
  if (mobileAppHelper.isApp() && !isLoggedIn()) await takeStoredLogin()
  if (!isLoggedIn()) return 'nobody'
  return enter(isNewOnPhone() ? 'signed in' : 'still signed in')
}

/** What the organisation's sign-in page puts into the address that it leads people back to. */
const tokenNames = ['coretoken', 'cloudtoken', 'instanceaccessguid']

/** The login in the address, which is cleared of it before anybody can copy it. */
function loadInjectedData(): LoginDetails | undefined {
  const { coretoken, cloudtoken, instanceaccessguid } = readQuery()
  const token = cloudtoken ?? coretoken
  if (!token) return undefined
  clearFromAddress(tokenNames)
  return {
    session_token: token,
    session_coretoken: coretoken,
    session_cloudtoken: cloudtoken,
    session_instanceaccessguid: instanceaccessguid,
  }
}

/** The phone app remembers who was signed in when it closed. */
async function takeStoredLogin(): Promise<void> {
  const loginDetails = mobileAppHelper.getDetails()?.loginDetails
  if (loginDetails?.session_token) await storeLoginDetails(loginDetails)
}

/** People sign in to the app in a window of their organisation's. The app lists them once it has started as theirs. */
const isNewOnPhone = (): boolean =>
  mobileAppHelper.isApp() &&
  mobileAppHelper.getDetails()?.currentUser?.loginDetails?.session_token !== getLoginDetails().session_token

/** Makes sure of an access token. A reload finds it where it was. */
async function enter(access: Access): Promise<Access> {
  if (authenticationService.isJWTStillValid()) {
    authenticationService.startMonitorJWT()
    return access
  }
  await authenticationService.createCoreJWT()
  const { session_coretoken: coreToken, session_cloudtoken: cloudToken } = getLoginDetails()
  authenticationService.setCredentialsDomain(coreToken ?? cloudToken ?? '')
  return access
}

/** Pages for guests, and those on which a launch from another program ends. */
async function processUnauthenticatedAccess(): Promise<Access> {
  if (guestAccessHelper.isGuestPath()) {
    const { error, resourcelinkid: linkId } = readQuery()
    if (linkId) (await import('./door-code')).rememberDoor(linkId)
    guestAccessHelper.showError(error)
    clearFromAddress(['error', 'resourceLinkId'])
    await keepOwnLogin()
    return 'guest'
  }
  if (redirectToGuestPage()) return 'leaving'

  const delay = Number.parseInt(readQuery()[SystemEnums.Key.CloseWindowTimeout.toLowerCase()] ?? '', 10)
  clearFromAddress([SystemEnums.Key.CloseWindowTimeout])
  if (delay > 0) setTimeout(closeWindow, delay)
  return delay === 0 && closeWindow() ? 'leaving' : 'guest'
}

/** Whoever is signed in stays so on the pages for guests, which open without a login just as well. */
async function keepOwnLogin(): Promise<void> {
  if (!isLoggedIn() || getLoginDetails().brenvale_tokens?.isGuest) return
  await enter('guest').catch((failure: unknown) => {
    if (!isUnanswered(failure)) clearLoginDetails()
  })
}

/** Browsers only close windows that a script has opened. */
function closeWindow(): boolean {
  window.close()
  if (!window.closed) console.info('Window cannot be closed. Please close the window manually.')
  return window.closed
}
