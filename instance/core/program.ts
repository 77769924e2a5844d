import type { ServerApiToken } from '~/data/api-tokens/api-token'
import type { Data } from './data'
import { newRecord, type Stored } from './table'
import type { Login } from './logins'

declare module './data' {
  interface Records {
    apiTokens: Program
  }
}

/** A program that uses the API in somebody's name. */
export interface Program extends Stored, Omit<ServerApiToken, keyof Stored | 'status'> {
  refreshToken: string
  apiKey: string
}

/** The login of a program, as long as nobody has revoked its token. */
export function findProgramLogin(key: string, isApiKey: boolean, data: Data): Login | undefined {
  const program = data.apiTokens
    .all()
    .find((one) => (isApiKey ? one.isApiKeyEnabled && one.apiKey === key : one.refreshToken === key))
  if (!program || program.isRevoked || Date.parse(program.expiredAt ?? '') < Date.now()) return undefined
  const { id, userId: personId, accountId } = program
  data.apiTokens.change(id, { refreshedAt: new Date().toISOString() })
  return data.logins.find(id) ?? data.logins.add({ ...newRecord(), id, personId, accountId })
}
