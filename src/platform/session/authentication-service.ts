import { onComingBack } from '~/platform/browser/coming-back'
import { SystemEnums } from '~/platform/enums/system-enums'
import { environmentHelper } from '~/platform/environment'
import { integrationHelper } from '~/platform/hosts/integration-helper'
import { kioskHost } from '~/platform/hosts/kiosk-host'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { address } from '~/platform/requests/address'
import type { Criteria } from '~/platform/requests/criteria'
import { addressOfPage, mapListPage, type ListPage } from '~/platform/requests/list-page'
import { sendDirectly, type HttpRequest, type HttpResponse } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import {
  clearCredentialsDomain,
  getAccessToken,
  getCredentialsDomain,
  getTimeLeft,
  storeAccessToken,
  storeCredentialsDomain,
} from './access-token'
import { createClient, type AuthenticationClient } from './authentication-client'
import { ask, isUnanswered } from './direct-requests'
import { invalidToken, isInvalidToken } from './invalid-token'
import { clearLoginDetails, getLoginDetails, isLoggedIn, storeLoginDetails } from './login-details'
import type { TokenSet } from './login-record'
import { isUnauthenticatedAccessEnabled } from './open-pages'
import { leaveRefusedLogin, sessionTimeout, waitForSignOut } from './sign-out'

/** An access token that the server has given out and that hasn't run out. */
export interface ActiveToken {
  accountId: string
  accountName: string
  userId: string
  username: string
  permissions: string[]
  lastAccessedAt: string
  expiredAt: string
}

type TokenResponse = Promise<HttpResponse<string>>

let creation: TokenResponse | undefined
let reading: TokenResponse | undefined
/** Ends the watch over the access token, while there is one. */
let stopMonitoring: (() => void) | undefined
let client: AuthenticationClient | undefined

const authorization = configurationService.getAuthorizationBaseUrl

/** Owns the login's tokens: the header of every request, and the access token that says who somebody is. */
export const authenticationService = {
  /** The header that proves who asks. Rejects when nobody is signed in; a login that can't be renewed is signed out. */
  async getHeaderToken(): Promise<Record<string, string>> {
    // The server refuses whatever reaches it after the session has ended.
    await waitForSignOut()
    const { session_token: token, brenvale_tokens: tokens } = getLoginDetails()
    if (!token) throw new Error('Token is null.')
    if (!tokens?.accessToken) return { token }
    try {
      const { accessToken } = await authenticationService.getBrenvaleTokens(tokens)
      return { Authorization: `Bearer ${accessToken}` }
    } catch (failure) {
      if (isInvalidToken(failure)) {
        if (kioskHost.isEnabled()) kioskHost.notifyOnError()
        else void leaveRefusedLogin()
      }
      throw failure
    }
  },

  /** Makes a new access token from the stored login. Calls at the same time share one request. */
  createCoreJWT(): TokenResponse {
    creation ??= createToken().finally(() => (creation = undefined))
    return creation
  },

  /** Reads the access token again, for instance after the person's rights have changed. */
  getCoreJWT(): TokenResponse {
    reading ??= readToken().finally(() => (reading = undefined))
    return reading
  },

  /** The access token that belongs to an older session token. */
  async getJWT(token: string | null): TokenResponse {
    if (token === null) throw new Error('token is null')
    return keepToken(await ask({ url: address`${authorization()}/jwt`, headers: { accept: 'text/plain', token } }))
  },

  /** Who is signed in, as far as the signed-in person may know. */
  async getActiveJWTs(criteria?: Criteria): Promise<ListPage<ActiveToken>> {
    type ServerToken = Omit<ActiveToken, 'username' | 'permissions'> & { userName: string; permissions?: string[] }
    const { data } = await ask<ListPage<ServerToken>>({
      url: addressOfPage(address`${authorization()}/userjwts`, criteria),
      headers: await authenticationService.getHeaderToken(),
    })
    return mapListPage(data, ({ userName, permissions = [], ...token }: ServerToken) => ({
      ...token,
      permissions,
      username: userName,
    }))
  },

  /** The token that a name and password stand for. Nothing is kept. */
  async getToken(userName: string, password: string): Promise<string> {
    const { data } = await ask<{ accessToken: string }>({
      url: address`${configurationService.getAuthenticationUrl()}/accesstoken`,
      method: 'POST',
      data: { Username: userName, Password: password },
    })
    return data.accessToken
  },

  /** Carries the login to the phone app, in a link. */
  getDeepLinkCode: (): string =>
    btoa(
      JSON.stringify({ token: getLoginDetails().session_token, config: { apiUrl: configurationService.getApiUrl() } }),
    ),

  isJWTStillValid: (): boolean => (getTimeLeft(getAccessToken()) ?? 0) > 0,

  /** Watches the access token, and renews it unseen. `createCoreJWT` starts this; after a reload somebody else has to. */
  startMonitorJWT(): void {
    if (stopMonitoring) return
    const timer = setInterval(checkExpiry, SystemEnums.TimerValue.OneMinute)
    const stopListening = onComingBack(checkExpiry)
    stopMonitoring = () => {
      clearInterval(timer)
      stopListening()
      stopMonitoring = undefined
    }
  },

  /** Finds out in the background which domain the login belongs to. Access tokens are then read there. */
  setCredentialsDomain(token: string | undefined): void {
    clearCredentialsDomain()
    // The page of the phone app comes from no server that could know.
    if (mobileAppHelper.isApp()) return
    if (environmentHelper.isDevEnviroment()) console.info('Dev environment, skip setting credentials domain')
    else if (token) void readCredentialsDomain(token)
    else console.error('Token is null, skip setting credentials domain')
  },

  /** A set that is valid now. One without the means to renew it is used as it is. */
  async getBrenvaleTokens(tokens: TokenSet): Promise<TokenSet> {
    if (!tokens.idToken || !tokens.refreshToken) return tokens
    const shared = authenticationService.getAuthenticationClient()
    shared.setBrenvaleTokens(tokens)
    return shared.getTokens()
  },

  /** Replaces the login's token set. Resolves when it is stored, or when nobody is signed in to have one. */
  async setBrenvaleTokens(tokens?: TokenSet): Promise<void> {
    if (!isLoggedIn()) {
      kioskHost.onBrenvaleTokensRefreshed(undefined)
      // Not stored like other changes: the phone has to keep its copy.
      clearLoginDetails()
      return
    }
    if (tokens) authenticationService.getAuthenticationClient().setBrenvaleTokens(tokens)
    kioskHost.onBrenvaleTokensRefreshed(tokens)
    await storeLoginDetails({ ...getLoginDetails(), brenvale_tokens: tokens }).catch(() => {})
  },

  refreshBrenvaleTokens: async (tokens: TokenSet | undefined): Promise<TokenSet> => {
    if (!tokens) throw new Error('brenvaleTokens is undefined.')
    return authenticationService.getAuthenticationClient().refreshToken(tokens)
  },

  /** Renews the tokens of whoever is signed in here. */
  getAuthenticationClient(): AuthenticationClient {
    client ??= authenticationService.createAuthenticationClient(keepRenewedTokens)
    return client
  },

  /** For the tokens of somebody else, who may be signed in at another organisation's server. */
  createAuthenticationClient: (
    onBrenvaleTokensRefreshed: (tokens: TokenSet, used: TokenSet) => unknown = () => {},
    server: string = new URL(configurationService.getApiUrl()).origin,
  ): AuthenticationClient =>
    createClient({
      url: address`${configurationService.getApiUrlAt(server)}authorization/token/refresh`,
      requestClient: authenticationService.requestClient,
      requestBrenvaleTokens: kioskHost.requestBrenvaleTokens,
      onBrenvaleTokensRefreshed,
    }),

  /** Sends a request of the authentication client as it is. A refused login rejects with the code `InvalidToken`. */
  async requestClient<Answer>(request: HttpRequest): Promise<Answer> {
    const { status, data } = await sendDirectly<Answer>(request)
    if (!data) throw new Error('Response is invalid.')
    if (status === 401 || status === 403) throw invalidToken(status)
    if (status < 200 || status >= 300) throw data
    return data
  },
}

async function createToken(): TokenResponse {
  const { session_useremail: useremail, session_instanceaccessguid: instanceaccessguid } = getLoginDetails()
  const response = await ask<string>({
    url: address`${authorization()}/jwt/core`,
    method: 'POST',
    headers: { accept: 'plain/text, application/json', ...(await authenticationService.getHeaderToken()) },
    data: { useremail, ...(instanceaccessguid && { instanceaccessguid }) },
  })
  authenticationService.startMonitorJWT()
  return keepToken(response)
}

async function readToken(): TokenResponse {
  const domain = getCredentialsDomain()
  const url = address`${authorization()}/jwt/core/me`
  const onThisOrigin = address`${configurationService.getCurrentBaseUrl()}/api/v3/authorization/jwt/core/me`
  const response = await ask<string>({
    url: domain ? onThisOrigin : url,
    headers: {
      accept: 'plain/text',
      'Cache-Control': 'no-cache',
      'If-Modified-Since': 'Mon, 26 Jul 1997 05:00:00 GMT',
      Pragma: 'no-cache',
      ...(domain && { 'x-orvanti-request-credentials-domain': domain }),
      ...(await authenticationService.getHeaderToken()),
    },
  })
  return keepToken(response)
}

function keepToken(response: HttpResponse<string>): HttpResponse<string> {
  storeAccessToken(response.data)
  return response
}

async function checkExpiry(): Promise<void> {
  if (authenticationService.isJWTStillValid()) return
  stopMonitoring?.()
  if (isUnauthenticatedAccessEnabled()) return

  try {
    await authenticationService.getCoreJWT()
  } catch (failure) {
    // Without a connection nobody can sign in again either, so the next minute may help.
    if (isUnanswered(failure)) authenticationService.startMonitorJWT()
    else sessionTimeout()
    return
  }
  if (authenticationService.isJWTStillValid()) authenticationService.startMonitorJWT()
  else sessionTimeout()
}

async function readCredentialsDomain(token: string): Promise<void> {
  const url = address`${configurationService.getCurrentBaseUrl()}/api/v3/authentication/credentialsdomain`
  try {
    const { status, data } = await sendDirectly<{ domain?: string }>({
      url,
      headers: { accept: 'application/json', token },
    })
    if (status === 200 && data) storeCredentialsDomain(data.domain || window.location.hostname)
    else console.error('Response for credentials domain is invalid')
  } catch {
    // No fault: people go offline, or leave the page before the answer.
    console.info('Failed to get credentials domain')
  }
}

function keepRenewedTokens(tokens: TokenSet, used: TokenSet): Promise<void> | void {
  // Somebody else has signed in while the answer was on its way.
  if (getLoginDetails().brenvale_tokens?.refreshToken !== used.refreshToken) return
  if (integrationHelper.isEnabled()) {
    const event = SystemEnums.PluginPostMessageEvent.OnAccessTokenRefreshed
    integrationHelper.notifyContainer(event, { accessToken: tokens.accessToken })
  }
  return authenticationService.setBrenvaleTokens(tokens)
}
