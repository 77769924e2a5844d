import type { Account } from '../core/accounts'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'

declare module '../core/accounts' {
  interface Account {
    /** What the organisation has switched on or off. */
    features?: Record<string, unknown>
  }
}

/** An account of this name. */
export const account = (details: Pick<Account, 'name'> & Partial<Account>): Account => ({
  id: idOf(details.name),
  number: '40712',
  ...madeDaysAgo(2900),
  ...details,
})

/** Devices prove with it to whom they belong. */
export const apiKeyOf = ({ id }: Pick<Account, 'id'>): string => idOf(`api key ${id}`)
