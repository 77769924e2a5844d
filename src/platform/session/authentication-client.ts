import type { Address } from '~/platform/requests/address'
import type { HttpRequest } from '~/platform/requests/request-service'
import { getTimeLeft } from './access-token'
import { isInvalidToken } from './invalid-token'
import type { TokenSet } from './login-record'

/** Keeps one login's token set fresh. */
export interface AuthenticationClient {
  setBrenvaleTokens(tokens: TokenSet): void
  /** A set that is valid now. Rejects with the code `InvalidToken` when none can be had any more. */
  getTokens(): Promise<TokenSet>
  refreshToken(tokens: TokenSet): Promise<TokenSet>
}

interface Options {
  /** Where the server renews tokens. */
  url: Address
  requestClient<Answer>(request: HttpRequest): Promise<Answer>
  /** Asked for a new set when the server no longer renews the old one. */
  requestBrenvaleTokens(): Promise<TokenSet>
  /** Hears of the new set before anybody is served, so that the used one is nowhere any more. */
  onBrenvaleTokensRefreshed(tokens: TokenSet, used: TokenSet): unknown
}

/** A request takes a moment, and clocks differ a little. */
const margin = 60_000

export function createClient({ url, ...options }: Options): AuthenticationClient {
  let current: TokenSet | undefined
  /** By the refresh token, which the server may take only once. */
  const underWay = new Map<string | undefined, Promise<TokenSet>>()

  async function renew(used: TokenSet): Promise<TokenSet> {
    const { refreshToken, idToken } = used
    const answer = await options
      .requestClient<TokenSet>({ url, method: 'POST', data: { refreshToken, idToken } })
      .catch((failure: unknown) =>
        isInvalidToken(failure) ? options.requestBrenvaleTokens() : Promise.reject(failure),
      )
    const renewed = { ...used, ...answer }
    if (current === used) current = renewed
    await options.onBrenvaleTokensRefreshed(renewed, used)
    return renewed
  }

  const client: AuthenticationClient = {
    setBrenvaleTokens(tokens) {
      current = tokens
    },
    async getTokens() {
      if (!current) throw new Error('brenvaleTokens is undefined.')
      const tokens = current
      const timeLeft = getTimeLeft(tokens.accessToken) ?? Infinity
      if (timeLeft > margin) return tokens
      return client.refreshToken(tokens).catch((failure: unknown) => {
        if (timeLeft > 0 && !isInvalidToken(failure)) return tokens
        throw failure
      })
    },
    refreshToken(tokens) {
      const key = tokens.refreshToken
      const renewal = underWay.get(key) ?? renew(tokens).finally(() => underWay.delete(key))
      underWay.set(key, renewal)
      return renewal
    },
  }
  return client
}
