import { SystemEnums } from '~/platform/enums/system-enums'
import { address, type BaseAddress } from '~/platform/requests/address'
import { RequestFailure, sendDirectly } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import { authenticationService } from '~/platform/session/authentication-service'
import { invalidToken, isInvalidToken } from '~/platform/session/invalid-token'
import type { TokenSet } from '~/platform/session/login-record'
import type { AppDetails, StoredUser } from './mobile-app'
import { mobileAppHelper } from './mobile-app-helper'

/** A phone that a server knows as somebody's. */
export interface UserDevice extends TokenSet {
  id: string
}

let cleaning: Promise<void> | undefined
let nextTry: ReturnType<typeof setTimeout> | undefined
let failures = 0

/** Each login on a phone is a registration with its server, which gives it tokens of its own. */
export const userDeviceService = {
  /** Registers this phone for the login that it has stored last. */
  async createToken(): Promise<UserDevice> {
    const details = mobileAppHelper.getDetails() ?? {}
    const token = details.loginDetails?.session_token
    if (!token) throw new Error('Token is null.')

    const { deviceType, deviceModel, deviceSerialNumber } = mobileAppHelper.getDeviceInfo()
    const response = await sendDirectly<UserDevice & { exception?: string }>({
      url: address`${getApiUrl(details)}applicationintegrations/userdevices`,
      method: 'POST',
      headers: { token },
      data: { deviceType, deviceModel, deviceSerialNumber },
    })
    const { status, data } = response
    if (data?.exception) throw new Error(data.exception)
    if (status < 200 || status >= 300) throw new RequestFailure(response, 'Response status not 200')
    if (!data) throw new Error('Response is invalid.')
    return data
  },

  /**
   * Renews somebody's tokens at their own server, which needn't be the one that the client works with now. Rejects with
   * the code `InvalidToken` when they have to sign in anew.
   */
  async refreshTokens({ loginDetails, config }: StoredUser): Promise<TokenSet> {
    const tokens = loginDetails?.brenvale_tokens
    if (!tokens) throw invalidToken()
    return authenticationService.createAuthenticationClient(undefined, config?.apiUrl).refreshToken(tokens)
  },

  /** Tells the servers, in the background, which registrations of this phone are over. Goes on until all know. */
  cleanUsers(): void {
    cleaning ??= clean().finally(() => (cleaning = undefined))
  },
}

const getApiUrl = ({ config }: Pick<AppDetails, 'config'>): BaseAddress =>
  config?.apiUrl ? configurationService.getApiUrlAt(config.apiUrl) : configurationService.getApiUrl()

async function clean(): Promise<void> {
  clearTimeout(nextTry)
  mobileAppHelper.unsubscribeToNetworkChanged(cleanWhenConnected)
  const revoked = Object.entries(mobileAppHelper.getDetails()?.revokedUsers ?? {})
  if (revoked.length === 0) return
  try {
    await mobileAppHelper.checkNetworkConnection()
  } catch {
    mobileAppHelper.subscribeToNetworkChanged(cleanWhenConnected)
    return
  }

  const outcomes = await Promise.allSettled(revoked.map(([id, user]) => deleteRegistration(id, user)))
  const isDone = (id: string) => outcomes[revoked.findIndex(([one]) => one === id)]?.status === 'fulfilled'
  // Others may have been revoked meanwhile.
  const details = mobileAppHelper.getDetails()
  const left = Object.entries(details?.revokedUsers ?? {}).filter(([id]) => !isDone(id))
  await mobileAppHelper.setDetails({ ...details, revokedUsers: Object.fromEntries(left) })
  failures = left.length > 0 ? failures + 1 : 0
  // A server may be gone for good, so the pauses grow up to an hour or so.
  const pause = SystemEnums.TimerValue.MobileDeleteUserRetry * 2 ** Math.min(failures - 1, 10)
  if (failures > 0) nextTry = setTimeout(userDeviceService.cleanUsers, pause)
}

function cleanWhenConnected({ hasConnection }: { hasConnection: boolean }): void {
  if (hasConnection) userDeviceService.cleanUsers()
}

/** Rejects while the server may still know the registration. */
async function deleteRegistration(id: string, { loginDetails, config }: StoredUser): Promise<void> {
  const tokens = loginDetails?.brenvale_tokens
  if (!tokens) return
  const client = authenticationService.createAuthenticationClient(undefined, config?.apiUrl)
  client.setBrenvaleTokens(tokens)
  try {
    const { accessToken } = await client.getTokens()
    const response = await sendDirectly({
      url: address`${getApiUrl({ config })}applicationintegrations/userdevices/${id}`,
      method: 'DELETE',
      headers: { Authorization: `Bearer ${accessToken}` },
    })
    // A server that refuses these tokens has forgotten the registration already.
    const isGone = (response.status >= 200 && response.status < 300) || [401, 403].includes(response.status)
    if (!isGone) throw new RequestFailure(response, 'Response status not 200')
  } catch (failure) {
    if (!isInvalidToken(failure)) throw failure
  }
}
