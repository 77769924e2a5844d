import type { UserPreference } from '~/data/preferences/user-preference'
import { idOf } from '../core/ids'
import { fold } from '../core/fold'
import type { Stored } from '../core/table'
import type { SentFile } from '../core/uploads'
import { harbourHouse } from './locations'
import { fromNow } from './times'
import { everyone } from './user-groups'

/** Somebody who belongs to the organisation and can sign in. */
export interface Person extends Stored {
  firstName: string
  lastName: string
  /** The name that the person chose to be known by. */
  displayName: string
  biography: string
  email: string
  phoneNumber: string
  department: string
  jobTitle: string
  managerId?: string
  /** Where somebody usually works. */
  homeNetworkId: string
  languages: string[]
  /** Somebody who is "pending" was invited and hasn't been here yet. */
  status: 'active' | 'pending' | 'suspended'
  lastLogin?: string
  groupIds: string[]
  favouriteIds: string[]
  /** What only the person and administrators see. */
  hidden: ('email' | 'jobTitle')[]
  /** The sign-in page offers this person, to show what somebody like them sees. */
  offer?: { as: string; does: string }
  /** Other accounts that the person works in, and what they may do there. */
  otherAccounts?: Pick<Person, 'accountId' | 'homeNetworkId' | 'rights'>[]
  /** False until somebody has agreed to the terms, which the client insists on. */
  hasAcceptedTerms?: boolean
  /** A picture that they have put there themselves. It takes the place of `picture`. */
  photo?: SentFile
  /** What the client keeps for the person from one session to the next. */
  sessionConfiguration?: object
  /** What the person has chosen in the client: language, first page, units. */
  preferences?: UserPreference
  /** Permission strings without the account at their front; "#" is everything. */
  rights: string[]
}

/** A person of this name. What isn't given is as with most people. */
export function person(details: Pick<Person, 'firstName' | 'lastName'> & Partial<Person>): Person {
  const name = `${details.firstName} ${details.lastName}`
  return {
    id: idOf(`person ${name}`),
    displayName: name,
    biography: '',
    email: `${fold(name)
      .match(/[a-z]+/g)
      ?.join('.')}@pellandry.example`,
    phoneNumber: '',
    department: '',
    jobTitle: '',
    homeNetworkId: harbourHouse,
    languages: ['English'],
    status: 'active',
    groupIds: [everyone],
    favouriteIds: [],
    hidden: [],
    rights: [],
    createdAt: fromNow({ days: -400 }),
    updatedAt: fromNow({ days: -20 }),
    ...details,
  }
}
