import { camelCase } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { sendDirectly, type HttpResponse } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import { decodeToken, getAccessToken } from './access-token'
import { authenticationService } from './authentication-service'
import { tokenExchange } from './token-exchange'

/** Who is signed in, in which account and location, and with which rights. */
export interface CurrentUser {
  /** Differs from token to token, so it tells two versions of this record apart. */
  createdAt: number
  id: string
  name: string
  email: string
  /** The instance's own number of this person. */
  userId: number | string
  accountId: number | string
  accountName: string
  rootNetworkId: number | string | null
  rootNetworkName: string | null
  networkId: number | string
  networkName: string
  homeNetworkId: string
  /** The name of the account's home location, not of `homeNetworkId`. */
  homeNetworkName: string | null
  instanceId: number | string
  instanceUrl: string
  language: string
  roles: string[]
  permissions: string[]
  /** The older session token, for server pages that still ask for it. */
  accessToken: string
  extensions: unknown[]
  features: Record<string, unknown>
  apiUrl: string
  memberships: { Id: string }[]
  accountNumber: string
  cloudAccountId: string
  cloudUserId: string
  customDomainUrl: string
}

/** The claims as the server writes them. */
export interface AccessTokenClaims {
  exp: number
  user: {
    DisplayName: string
    Username: string
    AccountNumber?: string | number
    CloudAccountGuid: string
    CloudUserGuid: string
    CurrentAccess: {
      UserGuid: string
      UserId: number | string
      AccountHomeNetwork?: { Id: number | string; Name: string }
      HomeNetworkGuid: string
      InstanceUrl: string
      Roles: string[]
      Permissions: string[]
      Token: string
      Extensions: unknown[]
      Features?: Record<string, unknown>
      ApiUrl: string
      Memberships: { Id: string }[]
      CustomDomainUrl: string
    }
    CurrentSession: {
      CurrentAccountId: number | string
      AccountName: string
      CurrentNetworkId: number | string
      NetworkName: string
      CurrentInstanceId: number | string
      Language: string
    }
  }
}

/** The record is made once for each access token. */
let known: { token: string | null; user: CurrentUser | undefined } = { token: null, user: undefined }
let lastStamp: string | undefined

export const authorizationService = {
  ...tokenExchange,

  /** Nobody before the access token has arrived. */
  getCurrentUser(): CurrentUser | undefined {
    const token = getAccessToken()
    if (token !== known.token) known = { token, user: authorizationService.getCurrentUserByJwt(token) }
    return known.user
  },

  getCurrentUserByJwt(token: string | null): CurrentUser | undefined {
    const claims = decodeToken(token)
    return claims && hasUser(claims) ? readUser(claims) : undefined
  },

  /** Reads the token again, and with it the person's rights. Never rejects: the old token goes on serving. */
  async refreshJWT(): Promise<void> {
    try {
      await authenticationService.getCoreJWT()
      console.debug('JWT token was refreshed')
    } catch {
      console.error('Error refreshing token')
    }
  },

  /** Hears from an answer which version of the token the server has, and refreshes when it is a newer one. */
  async validateJWT(stamp: string): Promise<void> {
    if (lastStamp !== undefined && lastStamp !== stamp) await authorizationService.refreshJWT()
    lastStamp = stamp
  },

  /** Changes what the next access token says about the signed-in person. */
  async updateJWTInfo({ displayName, language }: { displayName?: string; language?: string }): Promise<HttpResponse> {
    return sendDirectly({
      url: address`${configurationService.getAuthorizationBaseUrl()}/jwt`,
      method: 'PUT',
      headers: await authenticationService.getHeaderToken(),
      data: { ...(displayName && { displayName }), ...(language && { language }) },
    })
  },
}

const hasUser = (claims: Record<string, unknown>): claims is Record<string, unknown> & AccessTokenClaims =>
  typeof claims.user === 'object' && claims.user !== null && 'CurrentAccess' in claims.user

function readUser({ exp, user }: AccessTokenClaims): CurrentUser {
  const { CurrentAccess: access, CurrentSession: session } = user
  return {
    createdAt: exp,
    id: access.UserGuid,
    name: user.DisplayName,
    email: user.Username,
    userId: access.UserId,
    accountId: session.CurrentAccountId,
    accountName: session.AccountName || 'Orvanti',
    rootNetworkId: access.AccountHomeNetwork?.Id ?? null,
    rootNetworkName: access.AccountHomeNetwork?.Name ?? null,
    networkId: session.CurrentNetworkId,
    networkName: session.NetworkName,
    homeNetworkId: access.HomeNetworkGuid,
    homeNetworkName: access.AccountHomeNetwork?.Name ?? null,
    instanceId: session.CurrentInstanceId,
    instanceUrl: access.InstanceUrl,
    language: session.Language,
    roles: access.Roles,
    permissions: access.Permissions,
    accessToken: access.Token,
    extensions: access.Extensions,
    features: camelCase(access.Features ?? {}),
    apiUrl: access.ApiUrl,
    memberships: access.Memberships,
    accountNumber: Number(user.AccountNumber) === 0 || !user.AccountNumber ? '' : `KTN${user.AccountNumber}`,
    cloudAccountId: user.CloudAccountGuid,
    cloudUserId: user.CloudUserGuid,
    customDomainUrl: access.CustomDomainUrl,
  }
}
