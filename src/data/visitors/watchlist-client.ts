import { ifFilled } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'

/** Somebody who mustn't come in, as administrators have written them down. */
export interface WatchlistEntry {
  id: string
  firstName?: string
  lastName?: string
  email?: string
  phoneNumber?: string
}

/** Refused with 403 to everybody but account owners. */
export const watchlistClient = {
  getEntries: (criteria?: Criteria): Task<ListPage<WatchlistEntry>> => readPage(entries(), criteria, readEntry),
  createEntry: (entry: Omit<WatchlistEntry, 'id'>): Task<WatchlistEntry | null> =>
    sendOnce<WatchlistEntry>({ url: entries(), method: 'POST', data: entry }).map(ifFilled(readEntry)),
  /** Send only what is to change. */
  patchEntry: ({ id, ...changes }: WatchlistEntry): Task<WatchlistEntry | null> =>
    sendOnce<WatchlistEntry>({ url: address`${base()}/watchlist/entries/${id}`, method: 'PATCH', data: changes }).map(
      ifFilled(readEntry),
    ),
  deleteEntry: (id: string): Task<unknown> =>
    sendOnce({ url: address`${base()}/watchlist/entries/${id}`, method: 'DELETE' }),
}

const base = configurationService.getVisitorsUrl
const entries = () => address`${base()}/watchlist/entries`

const readEntry = ({ id, firstName, lastName, email, phoneNumber }: WatchlistEntry): WatchlistEntry => ({
  id,
  firstName,
  lastName,
  email,
  phoneNumber,
})
