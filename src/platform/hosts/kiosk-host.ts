import { invalidToken } from '~/platform/session/invalid-token'
import type { TokenSet } from '~/platform/session/login-record'

/** What the program on a reception's tablet offers to the client that it shows. It may lack any of it. */
export interface KioskHost {
  /** What the client is to show. */
  getGuestInfo?(): GuestInfo | undefined
  notifyOnLoad?(): void
  onError?(): void

  getAuthenticationClient?(): { getTokens(): Promise<TokenSet> }
  getBrenvaleTokens?(): TokenSet | undefined
  requestBrenvaleTokens?(): Promise<TokenSet>
  onBrenvaleTokensRefreshed?(tokens: TokenSet | undefined): void

  /** "base64://", followed by a PNG picture. */
  printBadge?(content: string): void
  /** The device itself. */
  getApi?(): KioskPlayer | undefined

  subscribeToBackgroundColor?(listener: Listener<string>): void
  /** "auto" prints at once, "ask" offers a button, "none" doesn't print; in any case. */
  subscribeToPrintBadge?(listener: Listener<string>): void
  subscribeToPrintBadgePhoto?(listener: Listener<boolean>): void
  subscribeToCheckinTitle?(listener: Listener<string>): void
  subscribeToCheckinDescription?(listener: Listener<string>): void
  subscribeToNotifyTitle?(listener: Listener<string>): void
  subscribeToNotifyDescription?(listener: Listener<string>): void
  subscribeToWelcomeTitle?(listener: Listener<string>): void
  subscribeToWelcomeDescription?(listener: Listener<string>): void
}

export type Listener<Value> = (value: Value) => void

export interface GuestInfo {
  /** The state to open. */
  state?: string
  [other: string]: unknown
}

export interface KioskPlayer {
  getPlaybackContext(): unknown
  PLAYBACKCONTEXT: Record<'SCREENSHOT' | 'THEME' | 'THEMESCREENSHOT', unknown>
  /** "network.guid" is the location where the kiosk stands. */
  getConfig(): { properties: Record<string, string | undefined> }
}

declare global {
  interface Window {
    /** Put there by the kiosk's program before the client's own scripts. */
    orvantiKiosk?: KioskHost
  }
}

/** Badges are printed in a frame, which belongs to the program around the page around it. */
export function findKiosk(): KioskHost | undefined {
  try {
    return window.orvantiKiosk ?? window.parent.orvantiKiosk
  } catch {
    // That page is another's.
    return undefined
  }
}

/**
 * What every start has to know of a reception kiosk; `kioskHelper` has the rest. Anywhere else, every call does nothing
 * or answers empty.
 */
export const kioskHost = {
  isEnabled: (): boolean => findKiosk() !== undefined,

  /** Asks for tokens in place of a set that can't be renewed. */
  async requestBrenvaleTokens(): Promise<TokenSet> {
    const tokens = await findKiosk()?.requestBrenvaleTokens?.()
    if (!tokens) throw invalidToken()
    return tokens
  },

  /** Hands on the tokens that the client has just stored, or that it has none any more. */
  onBrenvaleTokensRefreshed: (tokens: TokenSet | undefined): void => findKiosk()?.onBrenvaleTokensRefreshed?.(tokens),

  /** Says that the client can't go on. The kiosk decides what happens then. */
  notifyOnError: (): void => findKiosk()?.onError?.(),
}
