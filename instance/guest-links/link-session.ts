import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    linkSessions: LinkSession
  }
}

/** Somebody without a login has typed the passcode at a place. */
export interface LinkSession extends Stored {
  linkId: string
  expireAt: string
}
