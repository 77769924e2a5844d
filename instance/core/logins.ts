import type { Login } from '../organisation/logins'
import type { Data } from './data'
import { newRecord } from './table'
import { readToken } from './tokens'

/** The login that a token belongs to, noted as in use. Nothing when the token isn't valid, or once somebody signed out. */
export async function findLogin(token: string | undefined, data: Data): Promise<Login | undefined> {
  const holder = await readToken(token)
  if (!holder || 'renews' in holder.claims) return undefined
  // The instance may have started again since somebody signed in.
  const { personId, loginId: id = personId } = holder
  const login = data.logins.find(id) ?? data.logins.add({ ...newRecord(), id, personId })
  return login.hasEnded ? undefined : data.logins.change(id, {})
}
