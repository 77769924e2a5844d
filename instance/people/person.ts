import type { UserPreference } from '~/data/preferences/user-preference'
import { fold } from '../core/fold'
import { idOf } from '../core/ids'
import type { Person } from '../core/person'
import { madeDaysAgo } from '../core/times'

declare module '../core/person' {
  interface Person {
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
    /** What the organisation wants to know of its people beside all this, by the attributes' keys. */
    attributes: Record<string, string[]>
    /** By which people without an e-mail address sign in. */
    userName?: string
    /** Floor and zone in the home location, when somebody has chosen them. Otherwise it's where their desk is. */
    homeSpot?: { floorId?: string; zoneId?: string }
    /** "Hidden" from the directory that everybody looks into. */
    profileVisibility?: 'Visible' | 'Hidden'
    lastLogin?: string
    /** Those that somebody was put into. `groupIdsOf` also has those whose rules choose the person. */
    groupIds: string[]
    favouriteIds: string[]
    /** What only the person and administrators see. */
    hidden: ('email' | 'jobTitle')[]
    /** The sign-in page offers this person, to show what somebody like them sees. */
    offer?: { as: string; does: string }
    /** False until somebody has agreed to the terms, which the client insists on. */
    hasAcceptedTerms?: boolean
    /** What the client keeps for the person from one session to the next. */
    sessionConfiguration?: object
    /** What the person has chosen in the client: language, first page, units. */
    preferences?: UserPreference
  }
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
    homeNetworkId: '',
    attributes: { languages: ['English'] },
    status: 'active',
    groupIds: [],
    favouriteIds: [],
    hidden: [],
    rights: [],
    ...madeDaysAgo(400),
    ...details,
  }
}
