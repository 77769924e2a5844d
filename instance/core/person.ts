import type { Stored } from './table'

/**
 * Somebody who belongs to the organisation and can sign in, as far as every service has to know them. What else is
 * known of people stands in `people/person.ts`; other subjects add what they keep for them:
 * declare module '../core/person' { interface Person { preferences?: UserPreference } }
 */
export interface Person extends Stored {
  /** Somebody who is "pending" was invited and hasn't been here yet. */
  status: 'active' | 'pending' | 'suspended'
  /** Permission strings without the account at their front; "#" is everything. */
  rights: string[]
  /** Other accounts that the person works in, with what is different there. */
  otherAccounts?: (Partial<Person> & Pick<Person, 'rights'>)[]
}
