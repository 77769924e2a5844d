import { invalidToken } from '~/platform/session/invalid-token'
import type { TokenSet } from '~/platform/session/login-record'

/** What the program on a reception's tablet offers to the client that it shows. */
export interface KioskHost {
  requestBrenvaleTokens?(): Promise<TokenSet>
  onBrenvaleTokensRefreshed?(tokens: TokenSet | undefined): void
  onError?(): void
}

declare global {
  interface Window {
    /** Put there by the kiosk's program before the client's own scripts. */
    orvantiKiosk?: KioskHost
  }
}

/** The client's one door to a reception kiosk. Anywhere else, every call does nothing or answers empty. */
export const kioskHelper = {
  isEnabled: (): boolean => window.orvantiKiosk !== undefined,

  /** Asks for tokens in place of a set that can't be renewed. */
  async requestBrenvaleTokens(): Promise<TokenSet> {
    const tokens = await window.orvantiKiosk?.requestBrenvaleTokens?.()
    if (!tokens) throw invalidToken()
    return tokens
  },

  /** Hands on the tokens that the client has just stored, or that it has none any more. */
  onBrenvaleTokensRefreshed: (tokens: TokenSet | undefined): void =>
    window.orvantiKiosk?.onBrenvaleTokensRefreshed?.(tokens),

  /** Says that the client can't go on. The kiosk decides what happens then. */
  notifyOnError: (): void => window.orvantiKiosk?.onError?.(),
}
