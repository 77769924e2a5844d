import type { ScreenedPerson, WatchlistMatch } from '~/data/visitors/watchlist'
import { fold } from '../core/fold'
import type { Call, Operations } from '../core/service'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    watchedPeople: WatchedPerson
  }
}

/** Somebody who mustn't come in. */
interface WatchedPerson extends Stored, Pick<ScreenedPerson, 'email' | 'phoneNumber'> {
  firstName: string
  lastName: string
}

export const watchlistOperations: Operations = {
  /** An answer for each who is asked about. */
  'POST /watchlist/matches': (call) => {
    const { visitors } = call.body<{ visitors: ScreenedPerson[] }>()
    const items = visitors.map((person): WatchlistMatch => {
      const { email, firstName, lastName } = person
      return { isMatch: isWatched(person, call), visitorDetail: { email, firstName, lastName } }
    })
    return { items, size: items.length }
  },
}

/** Those who give another address are still known by their name or their telephone. */
const isWatched = (person: ScreenedPerson, { data }: Call): boolean =>
  data.watchedPeople.all().some((watched) => {
    const [known, given] = [watched, person].map((one) => ({
      name: fold([one.firstName, one.lastName].filter(Boolean).join(' ')),
      email: fold(one.email ?? ''),
      phone: one.phoneNumber?.replaceAll(/\D/g, ''),
    }))
    return (['name', 'email', 'phone'] as const).some((field) => known?.[field] && known[field] === given?.[field])
  })
