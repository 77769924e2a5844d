import { isNullOrUndefined } from '~/platform/emptiness'
import { withQuery, type Address } from './address'
import { criteriaHelper, type Criteria } from './criteria'
import { mapItems } from './list-page'
import { sendHttpRequest, sendOnce } from './request-service'
import type { Task } from './task'

/** One page of a list that goes on where `nextPage` says, to be sent as the next criteria's `page`. */
export interface NextPageList<Item> {
  items: Item[]
  nextPage?: string | number
  isEndOfPage: boolean
}

type SentNextPageList<Sent> = { items?: Sent[] | null; nextPage?: string | number | null; isEndOfPage?: boolean } | ''

export const readNextPageList = <Sent, Item>(
  list: Address,
  criteria: Criteria | undefined,
  mapItem: (sent: Sent) => Item,
): Task<NextPageList<Item>> =>
  sendHttpRequest<SentNextPageList<Sent>>({ url: withQuery(list, writeQuery(criteria)) }).map(mapNextPageList(mapItem))

/** The same for questions that are too long for an address. */
export const searchNextPageList = <Sent, Item>(
  url: Address,
  data: object,
  mapItem: (sent: Sent) => Item,
): Task<NextPageList<Item>> =>
  sendOnce<SentNextPageList<Sent>>({ url, method: 'POST', data, ignoreJWTUpdate: true }).map(mapNextPageList(mapItem))

/** A page without a next one is the last, whatever the server says. An empty answer is an empty list. */
const mapNextPageList =
  <Sent, Item>(mapItem: (sent: Sent) => Item) =>
  (page: SentNextPageList<Sent>): NextPageList<Item> => {
    const { items, nextPage, isEndOfPage = false } = page || {}
    const isLast = isEndOfPage || isNullOrUndefined(nextPage)
    return { items: mapItems(items, mapItem), isEndOfPage: isLast, ...(!isLast && { nextPage }) }
  }

/** Lists on a page know the place by another name than those that are read as a whole. */
const writeQuery = (criteria: Criteria = {}) =>
  criteriaHelper.constructCriteriaUrl(
    { ...criteria, page: criteria.page ?? criteria.cursor ?? criteria.nextPage ?? 0 },
    { isCursorApi: true },
  )
