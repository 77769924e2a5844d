import type { Data } from './data'
import { findProgramLogin } from './program'
import { newRecord, type Stored } from './table'
import { readToken } from './tokens'

/** A sign-in of somebody. It changes with every request, so `updatedAt` says when they were last here. */
export interface Login extends Stored {
  personId: string
  /** Somebody signed out, or was signed out. */
  hasEnded?: boolean
  /** One of the person's other accounts, while they work in it. */
  accountId?: string
  /** Where the person went to from their home location. */
  networkId?: string
  language?: string
  /** Somebody from outside, whom a link has let in. */
  guest?: GuestPass
}

/** A guest's login is good for one visitor and one visit, and only where a service has something for guests. */
export interface GuestPass {
  visitorId: string
  eventId: string
}

/** A player's token says only what it may show. */
const isForPlayer = (claims: { subjectType?: unknown }): boolean =>
  claims.subjectType === 'Device' || claims.subjectType === 'Channel'

/** The login that a token belongs to, noted as in use. Nothing when the token isn't valid, or once somebody signed out. */
export function findLogin(token: string | undefined, data: Data): Login | undefined {
  // Only people's own have three parts.
  if (token && !token.includes('.')) return findProgramLogin(token, false, data)
  const holder = readToken(token)
  if (!holder || 'renews' in holder.claims || isForPlayer(holder.claims)) return undefined
  // The instance may have started again since somebody signed in.
  const { personId, loginId: id = personId } = holder
  const { guest } = holder.claims as Pick<Login, 'guest'>
  const login = data.logins.find(id) ?? data.logins.add({ ...newRecord(), id, personId, guest })
  return login.hasEnded ? undefined : data.logins.change(id, {})
}
