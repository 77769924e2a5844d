import { SystemEnums } from '~/platform/enums/system-enums'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { mobileAuthenticationHelper } from '~/platform/phone/mobile-authentication-helper'
import { dropFromQueries, readQuery } from '~/platform/router/page-address'
import { authenticationService } from '~/platform/session/authentication-service'
import { guestAccessHelper } from '~/platform/session/guest-access'
import { redirectToGuestPage } from '~/platform/session/guest-pages'
import { clearLoginDetails, getLoginDetails, isLoggedIn, storeLoginDetails } from '~/platform/session/login-details'
import { isUnauthenticatedAccessEnabled } from '~/platform/session/open-pages'
import { reLogin } from '~/platform/session/sign-out'
import { signInByCode } from './launches'

/** How the page goes on: "leaving" for another page, or open to a guest or to the person who is signed in. */
export type Access = 'leaving' | 'guest' | 'signed in' | 'still signed in'

/** Finds out who has come, by what the address and the storage say. Rejects when a login can't be used. */
export async function takeWayIn(): Promise<Access> {
  if (mobileAuthenticationHelper.isLoggingOut()) {
    clearLoginDetails()
    mobileAuthenticationHelper.onLogoutSuccess()
    return 'leaving'
  }
  // Whoever comes from the sign-in page is that person, whatever else the address says.
  if (!(await takeTokensFromAddress())) {
    if (readQuery().authorizationcode) return (await signInByCode()) ? renewAccessToken() : 'leaving'
    if (isUnauthenticatedAccessEnabled()) return openWithoutLogin()
  }
  if (mobileAppHelper.isApp() && !isLoggedIn()) await takeStoredLogin()
  if (!isLoggedIn()) {
    reLogin()
    // The phone app shows its own sign-in screen.
    return mobileAppHelper.isApp() ? 'guest' : 'leaving'
  }
  return renewAccessToken()
}

/** What the organisation's sign-in page puts into the address that it leads people back to. */
const tokenNames = ['coretoken', 'cloudtoken', 'instanceaccessguid']

/** Signs in with the tokens in the address, and clears them from it before anybody can copy them. */
async function takeTokensFromAddress(): Promise<boolean> {
  const { coretoken, cloudtoken, instanceaccessguid } = readQuery()
  const token = cloudtoken ?? coretoken
  if (!token) return false

  clearLoginDetails()
  await storeLoginDetails({
    session_token: token,
    ...(coretoken && { session_coretoken: coretoken }),
    ...(cloudtoken && { session_cloudtoken: cloudtoken }),
    ...(instanceaccessguid && { session_instanceaccessguid: instanceaccessguid }),
  })
  clearFromAddress(tokenNames)
  return true
}

/** The phone app remembers who was signed in when it closed. */
async function takeStoredLogin(): Promise<void> {
  const loginDetails = mobileAppHelper.getDetails()?.loginDetails
  if (loginDetails?.session_token) await storeLoginDetails(loginDetails)
}

/** A reload finds the access token where it was. */
async function renewAccessToken(): Promise<Access> {
  if (authenticationService.isJWTStillValid()) {
    authenticationService.startMonitorJWT()
    return 'still signed in'
  }
  await authenticationService.createCoreJWT()
  const { session_coretoken: coreToken, session_cloudtoken: cloudToken } = getLoginDetails()
  authenticationService.setCredentialsDomain(coreToken ?? cloudToken ?? '')
  return 'signed in'
}

/** Pages for guests, and those on which a launch from another program ends. */
async function openWithoutLogin(): Promise<Access> {
  if (guestAccessHelper.isGuestPath()) {
    guestAccessHelper.showError(readQuery().error)
    clearFromAddress(['error', 'resourceLinkId'])
    return 'guest'
  }
  if (redirectToGuestPage()) return 'leaving'

  const delay = Number.parseInt(readQuery()[SystemEnums.Key.CloseWindowTimeout.toLowerCase()] ?? '', 10)
  clearFromAddress([SystemEnums.Key.CloseWindowTimeout])
  if (delay > 0) setTimeout(closeWindow, delay)
  return delay === 0 && closeWindow() ? 'leaving' : 'guest'
}

/** Browsers only close windows that a script has opened. */
function closeWindow(): boolean {
  window.close()
  if (!window.closed) console.info('Window cannot be closed. Please close the window manually.')
  return window.closed
}

const clearFromAddress = (names: readonly string[]): void =>
  window.history.replaceState(window.history.state, '', dropFromQueries(window.location.href, names))
