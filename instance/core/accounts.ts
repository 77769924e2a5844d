import type { Account } from '../organisation/account'
import type { Login } from '../organisation/logins'
import type { Person } from '../organisation/person'
import type { Data } from './data'
import type { Stored } from './table'

/** The account that a record, or somebody, belongs to. */
export const accountOf = ({ accountId }: Pick<Stored, 'accountId'>, data: Data): Account =>
  accountId === data.newAccount.id ? data.newAccount : data.account

/** Somebody as they are in the account that they work in at the moment. */
export const atWork = (person: Person, { accountId }: Pick<Login, 'accountId'>): Person => ({
  ...person,
  ...person.otherAccounts?.find((other) => other.accountId === accountId),
})

/** People see only what belongs to their own account. */
export const isOfSameAccount = (
  one: Pick<Stored, 'accountId'>,
  other: Pick<Stored, 'accountId'>,
  data: Data,
): boolean => accountOf(one, data) === accountOf(other, data)
