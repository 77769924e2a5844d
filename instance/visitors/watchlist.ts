/*
 * Keeps the list of people who mustn't come in and tells whether given persons are on it. Entries
 * are looked after through the collection `watchlistEntries`, and `POST /watchlist/matches`
 * compares each person asked about with the entries of the caller's account in the same table.
 */
import type { WatchlistEntry } from '~/data/visitors/watchlist-client'
import type { ScreenedPerson, WatchlistMatch } from '~/data/visitors/watchlist'
import { isOfSameAccount } from '../core/accounts'
import { collection } from '../core/collection'
import { fold } from '../core/fold'
import { hasRight } from '../core/rights'
import type { Call, Operations } from '../core/service'
import { newRecord, type Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    watchedPeople: WatchedPerson
  }
}

/** Somebody who mustn't come in. */
interface WatchedPerson extends Stored, Omit<ScreenedPerson, 'visitorType'> {}

const mayLookAfterAll = (_: unknown, { me }: Call) => hasRight(me, 'visitors.rw')

export const watchlistEntries = collection('watchedPeople', {
  show: (person): WatchlistEntry => person,
  search: ({ firstName, lastName, email, phoneNumber }) => [firstName, lastName, email, phoneNumber].join(' '),
  maySee: mayLookAfterAll,
  mayChange: mayLookAfterAll,
  settable: ['firstName', 'lastName', 'email', 'phoneNumber'],
  // One detail is enough, since a name, an address or a telephone can each match alone.
  faultsIn: ({ firstName, lastName, email, phoneNumber }): Record<string, string> =>
    firstName || lastName || email || phoneNumber ? {} : { firstName: 'Whom is it about?' },
  create: (sent, { me }): WatchedPerson => ({ ...newRecord(), accountId: me.accountId, ...sent }),
})

export const watchlistOperations: Operations = {
  /** An answer for each who is asked about. */
  'POST /watchlist/matches': (call) => {
    const { visitors } = call.body<{ visitors: ScreenedPerson[] }>()
    // Answers come in the order of the questions and repeat only what was sent, not which entry
    // has matched.
    const items = visitors.map((person): WatchlistMatch => {
      const { email, firstName, lastName } = person
      return { isMatch: isWatched(person, call), visitorDetail: { email, firstName, lastName } }
    })
    return { items, size: items.length }
  },
}

/** Those who give another address are still known by their name or their telephone. */
const isWatched = (person: ScreenedPerson, { data, me }: Call): boolean =>
  data.watchedPeople.all().some((watched) => {
    if (!isOfSameAccount(watched, me)) return false
    // Both sides go through the same steps, so that spelling doesn't part them: "+44 20 1234" and
    // "4420-1234" both become "44201234". A missing first or last name leaves no stray space.
    const [known, given] = [watched, person].map((one) => ({
      name: fold([one.firstName, one.lastName].filter(Boolean).join(' ')),
      email: fold(one.email ?? ''),
      phone: one.phoneNumber?.replaceAll(/\D/g, ''),
    }))
    // One equal field is enough. Empty ones are passed over, or two people without an address
    // would match each other.
    return (['name', 'email', 'phone'] as const).some((field) => known?.[field] && known[field] === given?.[field])
  })
