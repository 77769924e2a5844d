import { withQuery, type Address } from './address'
import { criteriaHelper, type Criteria } from './criteria'
import { sendHttpRequest, sendOnce } from './request-service'
import type { Task } from './task'

/** One page of a list. `size` counts the whole list, not the page. */
export interface ListPage<Item> {
  items: Item[]
  size: number
  start?: number
  limit?: number
}

/** A page as servers send it: one that was only counted has no items, and an empty list may come as an empty answer. */
type SentPage<Page extends { items: unknown[] }> =
  | (Partial<Omit<Page, 'items'>> & { items?: Page['items'] | null })
  | ''
  | null
  | undefined

/** Where `readPage` reads, also for `askAhead`. Without criteria it's as much as the server hands out at once. */
export const addressOfPage = (list: Address, criteria: Criteria = {}): Address =>
  withQuery(list, criteriaHelper.constructCriteriaUrl(criteria))

/** Asks for the part of a list that the criteria name. With `mapItem` it makes records of its items. */
export function readPage<Item>(list: Address, criteria?: Criteria): Task<ListPage<Item>>
export function readPage<Sent, Item>(
  list: Address,
  criteria: Criteria | undefined,
  mapItem: (sent: Sent) => Item,
): Task<ListPage<Item>>
export function readPage<Item>(list: Address, criteria?: Criteria, mapItem = (sent: Item) => sent) {
  const page = sendHttpRequest<SentPage<ListPage<Item>>>({ url: addressOfPage(list, criteria) })
  return page.map((page) => mapListPage(page, mapItem))
}

/** The same for questions that are too long for an address. */
export const searchPage = <Sent, Item>(
  url: Address,
  data: object,
  mapItem: (sent: Sent) => Item,
): Task<ListPage<Item>> =>
  sendOnce<SentPage<ListPage<Sent>>>({ url, method: 'POST', data }).map(async (page) => {
    const { items, ...rest } = mapListPage(page, (item: Sent) => item)
    return { ...rest, items: await mapCalmly(items, mapItem) }
  })

/** In milliseconds. A frame has sixteen. */
const longestStep = 4

/** Searches answer with hundreds of large records. Whoever scrolls meanwhile would notice if they came all at once. */
async function mapCalmly<Sent, Item>(items: Sent[], mapItem: (sent: Sent) => Item): Promise<Item[]> {
  const mapped: Item[] = []
  let begun = performance.now()
  for (const item of items) {
    if (performance.now() - begun > longestStep) {
      // Others have their turn in between, so it can't be done side by side.
      // oxlint-disable-next-line no-await-in-loop
      await new Promise((resolve) => setTimeout(resolve))
      begun = performance.now()
    }
    mapped.push(mapItem(item))
  }
  return mapped
}

/** For pages that come in another way. An empty answer is an empty list. */
export function mapListPage<Sent, Item>(page: SentPage<ListPage<Sent>>, mapItem: (sent: Sent) => Item): ListPage<Item> {
  const { items, ...position } = page || {}
  return { size: 0, ...position, items: mapItems(items, mapItem) }
}

/** One page of a list that goes on by cursor. */
export interface CursorPage<Item> {
  items: Item[]
  /** What the next page is asked for with. Missing at the end. */
  nextPageCursor?: string
  isEndOfPage: boolean
}

/**
 * Asks for a page of a list that goes on by cursor, and makes records of its items. Services have different names for
 * the cursor, so the address says where the page begins. A page without a next cursor is the last, whatever the server
 * says.
 */
export const readCursorPage = <Sent, Item>(url: Address, mapItem: (sent: Sent) => Item): Task<CursorPage<Item>> =>
  sendHttpRequest<SentPage<CursorPage<Sent>>>({ url }).map((page) => {
    const { items, nextPageCursor, isEndOfPage } = page || {}
    return {
      items: mapItems(items, mapItem),
      ...(nextPageCursor && { nextPageCursor }),
      isEndOfPage: isEndOfPage || !nextPageCursor,
    }
  })

/** A record that is missing, or that has no fields, costs none of the others. */
export const mapItems = <Sent, Item>(
  items: readonly (Sent | Record<string, never> | null)[] | null | undefined,
  mapItem: (sent: Sent) => Item,
): Item[] => (items ?? []).filter((one): one is Sent => Object.keys(one ?? {}).length > 0).map((one) => mapItem(one))
