import { fold } from '../core/fold'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    providerPeople: ProviderPerson
  }
}

/** Somebody whom the identity provider knows. The organisation needn't. */
export interface ProviderPerson extends Stored {
  email: string
  /** What the provider says of people, by names of its own. */
  attributes: Record<string, string>
}

export const providerPerson = (firstName: string, lastName: string, department: string): ProviderPerson => ({
  id: idOf(`provider's ${firstName} ${lastName}`),
  email: `${fold(`${firstName}.${lastName}`)}@pellandry.example`,
  attributes: { firstName, lastName, department },
  ...madeDaysAgo(30),
})
