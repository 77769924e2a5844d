import { announceReturn } from '~/platform/browser/coming-back'
import { openPopupWindow } from '~/platform/browser/windows'
import { isRecord } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { readQuery } from '~/platform/router/page-address'
import { storeAccessToken } from './access-token'
import { authenticationService } from './authentication-service'
import { authorizationService } from './authorization-service'
import { ask } from './direct-requests'
import { getLoginDetails, storeLoginDetails, updateMobileDetails } from './login-details'
import type { LoginDetails } from './login-record'
import { sessionService } from './session-service'
import { getSignInPage } from './sign-in-address'

// Somebody whose session has ended while they were typing signs in beside their page, in a window of its own. That
// window hands the login over and closes.

/** Names the page in the window's address. Other pages of ours don't know the name, so none takes the login. */
const key = 'signinfor'

/** Opens the sign-in page for the page of this name. False when the browser blocks windows. */
export const openSignInWindow = (page: string): boolean =>
  openPopupWindow(getSignInPage(`${window.location.pathname}?${key}=${page}`, true), {}, key) !== null

/** Hears of the login that the window hands over. Answers how to stop. */
export function receiveLogin(page: string, handle: (login: LoginDetails) => void): () => void {
  const channel = new BroadcastChannel(page)
  channel.addEventListener('message', ({ data }) => {
    if (isRecord(data) && typeof data.session_token === 'string') handle(data)
  })
  return () => channel.close()
}

/** In such a window: hands the login over. False in any other. */
export function handLoginOver(login: LoginDetails): boolean {
  const page = readQuery()[key]
  if (!page) return false
  const channel = new BroadcastChannel(page)
  // oxlint-disable-next-line unicorn/require-post-message-target-origin -- a channel reaches this origin only
  channel.postMessage(login)
  channel.close()
  return true
}

/**
 * Goes on with a new login, on the page as it stands and in the same account. False when it is another person's, who
 * couldn't save what this one has typed.
 */
export async function continueWith(login: LoginDetails): Promise<boolean> {
  const before = authorizationService.getCurrentUser()
  const { accessToken, user } = await findOwner(login)
  if (before && before.id !== user?.id) {
    // A phone has taken note of them already.
    await updateMobileDetails(getLoginDetails())
    return false
  }

  // Both at once: screens ask all the time who is signed in, and what they may do.
  void storeLoginDetails(login)
  storeAccessToken(accessToken)
  if (before && (before.accountId !== user?.accountId || before.networkId !== user.networkId)) {
    await sessionService.updateUserSession({ currentAccountId: before.accountId, currentNetworkId: before.networkId })
  }
  await authenticationService.createCoreJWT()
  authenticationService.setCredentialsDomain(login.session_coretoken ?? login.session_cloudtoken ?? '')
  announceReturn()
  return true
}

/** Whose login this is, and the access token that says so. Nothing is kept. */
export async function findOwner({ session_token: token = '' }: LoginDetails) {
  const url = address`${configurationService.getAuthorizationBaseUrl()}/jwt`
  const { data: accessToken } = await ask<string>({ url, headers: { accept: 'text/plain', token } })
  return { accessToken, user: authorizationService.getCurrentUserByJwt(accessToken) }
}
