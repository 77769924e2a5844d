import { consoleState } from '~/platform/console-state'
import { environmentHelper } from '~/platform/environment'
import { kioskHost } from '~/platform/hosts/kiosk-host'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { change } from '~/platform/records'
import { address, encodeValue, withQuery, type Address } from '~/platform/requests/address'
import { sendHttpRequest, type HttpResponse } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import { getAccessToken } from './access-token'
import { authenticationService } from './authentication-service'
import { authorizationService, type CurrentUser } from './authorization-service'
import { ask, isUnanswered } from './direct-requests'
import { guestAccessHelper } from './guest-access'
import { clearLoginDetails, getLoginDetails } from './login-details'
import { reLogin } from './sign-out'

/** Where the client works now: fields are missing while nobody is signed in, and for guests. */
export interface UserSession {
  currentAccountId?: CurrentUser['accountId']
  currentAccountName?: string
  currentNetworkId?: CurrentUser['networkId']
  currentNetworkName?: string
  currentInstanceId?: CurrentUser['instanceId']
  currentLanguage?: string
}

let session: UserSession | undefined
let waiting: ((session: UserSession) => void)[] = []
let handshake: Promise<boolean> | undefined

export const sessionService = {
  getUserSession(): UserSession {
    if (guestAccessHelper.isGuestMode()) session = guestAccessHelper.getDetails()?.session ?? {}
    if (!session) console.error('User session not initialized')
    return session ?? {}
  },

  /** Waits for the first session, which start-up sets. */
  getUserSessionAsync: (): Promise<UserSession> =>
    session ? Promise.resolve(sessionService.getUserSession()) : new Promise((resolve) => waiting.push(resolve)),

  /** Takes the session over from the access token. */
  async refreshUserSession(): Promise<UserSession> {
    const user = authorizationService.getCurrentUser()
    session = {
      currentAccountId: user?.accountId,
      currentAccountName: user?.accountName,
      currentNetworkId: user?.networkId,
      currentNetworkName: user?.networkName,
      currentInstanceId: user?.instanceId,
      currentLanguage: user?.language,
    }
    waiting.forEach((resolve) => resolve(sessionService.getUserSession()))
    waiting = []
    return session
  },

  /** Moves to another account, location or language. The access token still names the old one: fetch it again. */
  updateUserSession: (next: UserSession): Task<UserSession> =>
    sendHttpRequest<{ result: UserSession }>({
      url: address`${configurationService.getSessionUrl()}/currentuser`,
      method: 'PUT',
      data: next,
    }).map(({ result }) => (session = result)),

  /** A page of the instance that keeps its own session alive. Each call gives another address, so none is cached. */
  getKeepAlivePageUrl: (): Address =>
    withQuery(address`${configurationService.getInstanceBaseUrl()}/app/keepalive.aspx`, `ts=${encodeValue(Date())}`),

  /**
   * Tells the instance's older pages who is signed in, once for each page load. The areas that show such pages in frames
   * wait for it. When the server refuses, people have to sign in again.
   */
  performSessionHandshake(): Promise<boolean | void> {
    if (mobileAppHelper.isApp()) return Promise.resolve()
    handshake ??= shakeHands()
    return handshake
  },
}

async function shakeHands(): Promise<boolean> {
  const { session_token: token } = getLoginDetails()
  showSplash(true)
  try {
    if (environmentHelper.isDevEnviroment()) await new Promise((resolve) => setTimeout(resolve, 100))
    else await tellWhoIsSignedIn(token)
    return true
  } catch (failure) {
    console.error('Error performing session handshake.')
    handshake = undefined
    // Nobody has to sign in again because the network was away.
    if (isUnanswered(failure)) throw failure
    clearLoginDetails()
    kioskHost.notifyOnError()
    reLogin(Boolean(token))
    throw false
  } finally {
    showSplash(false)
  }
}

const showSplash = (isShown: boolean) => change(consoleState, { isPerformingSessionHandshake: isShown })

/** A page that was asleep has a token that has run out, and by clocks that differ that needn't show. The login is good. */
async function tellWhoIsSignedIn(token: string | undefined): Promise<void> {
  if (authenticationService.isJWTStillValid()) {
    try {
      return await sendAccessToken(token)
    } catch (failure) {
      if (isUnanswered(failure)) throw failure
    }
  }
  await authenticationService.getCoreJWT()
  await sendAccessToken(token)
}

async function sendAccessToken(token = ''): Promise<void> {
  const url = address`${configurationService.getCurrentBaseUrl()}/app/session-handshake.aspx`
  const isGood = ({ status }: HttpResponse) => status === 200
  await ask(
    {
      url,
      method: 'POST',
      headers: { token, 'Content-Type': 'plain/text' },
      data: getAccessToken() ?? '',
    },
    isGood,
  )
}
