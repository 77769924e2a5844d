import type { Data } from './data'
import { idOf } from './ids'
import type { Login } from './logins'
import type { Person } from '../core/person'
import { newRecord, type Stored } from './table'

/**
 * A part of the organisation with people, rights and contents of its own. Other subjects add what they settle for it:
 * declare module '../core/accounts' { interface Account { portal?: … } }
 */
export interface Account extends Stored {
  name: string
  number: string
  /** What everybody in it may do. */
  rights?: string[]
}

/** The account that a record, or somebody, belongs to. */
export const accountOf = ({ accountId }: Pick<Stored, 'accountId'>, { accounts }: Pick<Data, 'accounts'>): Account =>
  accounts.find(accountId) ?? accounts.all()[0] ?? accounts.add(onlyAccount())

/** Of an organisation that names none. */
const onlyAccount = (): Account => ({ ...newRecord(), id: idOf('only account'), name: 'The organisation', number: '1' })

/** Somebody as they are in the account that they work in at the moment. */
export const atWork = (person: Person, { accountId }: Pick<Login, 'accountId'>): Person => ({
  ...person,
  ...person.otherAccounts?.find((other) => other.accountId === accountId),
})

/** People see only what belongs to their own account. */
export const isOfSameAccount = (one: Pick<Stored, 'accountId'>, other: Pick<Stored, 'accountId'>): boolean =>
  one.accountId === other.accountId
