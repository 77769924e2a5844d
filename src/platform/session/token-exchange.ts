import type { IntegrationSessionData } from '~/platform/hosts/integration-details'
import { address } from '~/platform/requests/address'
import { RequestFailure, type HttpRequest, type HttpResponse } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import { decodeToken } from './access-token'
import { authenticationService } from './authentication-service'
import { ask } from './direct-requests'
import { getLoginDetails } from './login-details'
import type { TokenSet } from './login-record'

/** What an authorisation code stands for. Codes come with launches from outside programs and with links for guests. */
export interface CodeResult extends Partial<TokenSet> {
  sessionToken: string
  /** What the session token says. */
  sessionData: IntegrationSessionData
  /** The person in the outside program, once they are linked. */
  integrationUserId?: string
  coreToken?: string
  cloudToken?: string
  instanceAccessId?: string
}

/** Tokens for one subject, such as a card or a screen. */
export interface SubjectTokens extends TokenSet {
  /** Seconds. */
  expiresIn: number
}

const authorization = configurationService.getAuthorizationBaseUrl
const withSessionToken = () => ({ token: getLoginDetails().session_token ?? '' })

/** Exchanges codes and rights for tokens. Refusals reject with a `RequestFailure`. */
export const tokenExchange = {
  /** For launches from outside programs. */
  requestTokenByAuthorizationCode: (authorizationCode: string, integrationUserId?: string): Promise<CodeResult> =>
    exchange({ url: address`${authorization()}/authorize`, data: { authorizationCode, integrationUserId } }),

  /** For links that guests open. */
  claimAuthorizationCode: (authorizationCode: string): Promise<CodeResult> =>
    exchange({ url: address`${authorization()}/auth/token`, data: { authorizationCode } }),

  async linkCurrentAccount(authorizationCode: string): Promise<Pick<CodeResult, 'sessionData' | 'sessionToken'>> {
    const url = address`${authorization()}/accounts/link`
    const { sessionData, sessionToken } = await exchange({
      url,
      headers: withSessionToken(),
      data: { authorizationCode },
    })
    return { sessionData, sessionToken }
  },

  linkCurrentUser: (authorizationCode: string, integrationType: string): Promise<CodeResult> =>
    exchange({
      url: address`${authorization()}/users/me/link`,
      headers: withSessionToken(),
      data: { authorizationCode, integrationType },
    }),

  async unlinkCurrentUser(
    integrationType: string,
    cloudIntegrationId?: string,
    referenceUserId?: string,
  ): Promise<void> {
    const url = address`${authorization()}/users/me/unlink`
    const data = { integrationType, cloudIntegrationId, referenceUserId }
    await ask({ url, method: 'POST', headers: withSessionToken(), data }, isSuccess)
  },

  async unlinkIntegration(integrationToken: string | undefined): Promise<void> {
    if (!integrationToken) throw new RequestFailure({ status: 403 }, 'Response status not 200')
    const headers = {
      ...(await authenticationService.getHeaderToken()),
      'x-orvanti-brenvale-session': integrationToken,
    }
    const url = address`${authorization()}/integrations/unlink`
    await ask({ url, method: 'POST', headers }, ({ status }) => status === 204)
  },

  /** Tokens that let a subject, such as a card or a screen, speak for the signed-in person. */
  async createBrenvaleToken(subjectId: string, subjectType: string, context?: string): Promise<SubjectTokens> {
    const { data } = await ask<SubjectTokens>({
      url: address`${authorization()}/token`,
      method: 'POST',
      headers: await authenticationService.getHeaderToken(),
      data: { subjectId, subjectType, grantType: 'createToken', ...(context && { context }) },
    })
    return data
  },

  async createCloudToken(context?: string): Promise<SubjectTokens> {
    const url = address`${authorization()}/cloud/token`
    const headers = await authenticationService.getHeaderToken()
    const { data } = await ask<SubjectTokens>({ url, method: 'POST', headers, data: context ? { context } : {} })
    return data
  },
}

async function exchange(request: HttpRequest): Promise<CodeResult> {
  const { data } = await ask<Omit<CodeResult, 'sessionData'>>(
    { ...request, method: 'POST' },
    (response) => response.status === 200 && Boolean(response.data?.sessionToken),
  )
  return { ...data, sessionData: decodeToken(data.sessionToken) ?? {} }
}

const isSuccess = ({ status }: HttpResponse) => status >= 200 && status < 300
