import { generateGuid, isGuid } from '~/platform/guids'
import { deepCopy, isRecord } from '~/platform/records'
import type { ListPage } from './list-page'
import { createTask, isTask, type Task } from './task'

/** A function of an API client that answers a page of a list. Its criteria say in `maxResults` or `limit` how long one is. */
type ListOperation<Values extends unknown[], Page> = (...values: Values) => PromiseLike<Page>

interface CursorPage {
  items: unknown[]
  /** Where the list goes on, by the name that the service has for it. */
  nextPage?: string | number | null
  nextPageCursor?: string | number | null
  isEndOfPage?: boolean
}

/** Some lists go on after the change time of the last item, and say so in their answer. */
interface EitherPage extends ListPage<unknown> {
  isCursorPagedResult?: boolean
  hasMoreResults?: boolean
}

/**
 * Lists as a whole, however the server hands them out: `getAllItemsPaged(userService.getUsers, { limit: 100 })`. The
 * caller's criteria stay as they are, and a fetch that is cancelled asks for no further page.
 */
export const serviceUtils = {
  /** Asks for one page after the other. */
  getAllItemsPaged: <Values extends unknown[], Page extends ListPage<unknown>>(
    list: ListOperation<Values, Page>,
    ...values: Values
  ): Task<Page> => readWhole(list, values, withFields('maxResults', 'limit'), readInTurn),

  /** Asks for all other pages at once when the first has come: sooner done, at the server's cost. */
  getAllItemsPagedParallel: <Values extends unknown[], Page extends ListPage<unknown>>(
    list: ListOperation<Values, Page>,
    ...values: Values
  ): Task<Page> => readWhole(list, values, withFields('maxResults', 'limit'), readAtOnce),

  /** For lists whose answers name the next page. */
  getAllItemsCursor: <Values extends unknown[], Page extends CursorPage>(
    list: ListOperation<Values, Page>,
    ...values: Values
  ): Task<Page> => readWhole(list, values, withFields('maxResults', 'limit', 'filters'), readByCursor),

  /** For lists of either kind. The criteria come last, and have `maxResults`. */
  getAllItemsCursorOrPaged: <Values extends unknown[], Page extends EitherPage>(
    list: ListOperation<Values, Page>,
    ...values: Values
  ): Task<Page> => readWhole(list, values, atTheEnd, readEither),

  /** A page of a list that is here already, as a server would answer it. Pages count from 1; "-name" turns the order. */
  constructData<Item>(
    list: readonly Item[],
    { sort, page = 1, pagecount: limit = 50 }: { sort?: string; page?: number; pagecount?: number } = {},
  ): ListPage<Item> {
    const start = (page - 1) * limit
    const sorted = sort ? list.toSorted(byField(sort)) : list
    return { items: deepCopy(sorted.slice(start, start + limit)), start, limit, size: list.length }
  },

  generateGuid,
  isGuid,
  /** Both ends may come up. */
  randomNumberBetween: (min: number, max: number): number => Math.floor(Math.random() * (max - min + 1) + min),
}

type Criteria = Record<string, unknown>
/** Asks for a page with these changes to the criteria. */
type Ask<Page> = (changes: Criteria) => PromiseLike<Page>

/** How to tell the criteria from an operation's other arguments. */
interface Rule {
  find(values: unknown[]): Criteria | undefined
  /** The size of a page when the criteria name none. */
  pageSize: number
  complaint: string
}

const withFields = (...names: string[]): Rule => ({
  find: (values) =>
    values.filter(isRecord).find((value) => names.some((name) => value[name] !== undefined && value[name] !== null)),
  pageSize: 100,
  complaint: 'Did not pass criteria to getAllItems',
})

const atTheEnd: Rule = {
  find: (values) => withFields('maxResults').find(values.slice(-1)),
  pageSize: 500,
  complaint: 'The last argument is not a valid criteria',
}

function readWhole<Values extends unknown[], Page>(
  list: ListOperation<Values, Page>,
  values: Values,
  rule: Rule,
  read: (ask: Ask<Page>, criteria: Criteria) => Promise<Page>,
): Task<Page> {
  return createTask((work) => {
    const criteria = rule.find(values)
    if (!criteria) {
      console.error(rule.complaint)
      work.reject(undefined)
      return undefined
    }

    const size = Number(criteria.maxResults ?? criteria.limit)
    const limit = size > 0 ? size : rule.pageSize
    const requests: PromiseLike<Page>[] = []
    let isCancelled = false
    const ask = (changes: Criteria) => {
      // Not every list operation can be cancelled; some answer all the same.
      if (isCancelled) return new Promise<never>(() => {})
      const copies = deepCopy(values)
      Object.assign(rule.find(copies) ?? {}, { maxResults: undefined, limit, ...changes })
      const request = list(...copies)
      requests.push(request)
      return request
    }
    read(ask, criteria).then(work.resolve, work.reject)
    return () => {
      isCancelled = true
      requests.forEach((request) => isTask(request) && request.cancel())
    }
  })
}

async function readInTurn<Page extends ListPage<unknown>>(ask: Ask<Page>): Promise<Page> {
  const first = await ask({ start: 0 })
  const items = [...(first.items ?? [])]
  while (items.length < first.size) {
    const { items: more = [] } = await ask({ start: items.length })
    // Somebody has removed items meanwhile.
    if (more.length === 0) break
    items.push(...more)
  }
  return { ...first, items, limit: first.size }
}

async function readAtOnce<Page extends ListPage<unknown>>(ask: Ask<Page>): Promise<Page> {
  return readOthersAtOnce(ask, await ask({ start: 0 }))
}

async function readOthersAtOnce<Page extends ListPage<unknown>>(ask: Ask<Page>, first: Page): Promise<Page> {
  // As many as came, since the server may hand out fewer than it was asked for.
  const limit = first.items?.length ?? 0
  const count = limit > 0 ? Math.ceil(first.size / limit) - 1 : 0
  const others = await Promise.all(
    Array.from({ length: Math.max(count, 0) }, (_, index) => ask({ start: (index + 1) * limit, limit })),
  )
  const items = [first, ...others].flatMap((page) => page.items ?? [])
  return { ...first, items, limit: first.size }
}

async function readByCursor<Page extends CursorPage>(ask: Ask<Page>, { page: firstPage }: Criteria): Promise<Page> {
  const items: unknown[] = []
  let position: Criteria = { page: firstPage ?? 0 }
  for (;;) {
    const answer = await ask({ start: undefined, ...position })
    items.push(...(answer.items ?? []))
    const cursor = answer.nextPage ?? answer.nextPageCursor
    // Without a cursor the list would begin again.
    if (answer.isEndOfPage || cursor === undefined || cursor === null) return { ...answer, items }
    // API clients read it by any of these names.
    position = { cursor, nextPage: cursor, page: cursor }
  }
}

async function readEither<Page extends EitherPage>(ask: Ask<Page>): Promise<Page> {
  const first = await ask({ start: 0 })
  if (!first.isCursorPagedResult) return readOthersAtOnce(ask, first)

  const items = new Map((first.items ?? []).map((item) => [keyOf(item), item]))
  for (let { hasMoreResults } = first; hasMoreResults;) {
    const last = [...items.values()].at(-1)
    const answer = await ask({ start: 0, ...(isRecord(last) && { lastUpdated: last.updatedAt }) })
    // What has changed meanwhile comes again, and so do all of the last moment.
    const news = (answer.items ?? []).filter((item) => !items.has(keyOf(item)))
    news.forEach((item) => items.set(keyOf(item), item))
    hasMoreResults = answer.hasMoreResults && news.length > 0
  }
  return { ...first, items: [...items.values()] }
}

const keyOf = (item: unknown) => (isRecord(item) ? (item.id ?? item) : item)

function byField(sort: string): (one: unknown, other: unknown) => number {
  const direction = sort.startsWith('-') ? -1 : 1
  const field = sort.replace(/^-/, '')
  const valueOf = (item: unknown) => Object(item)[field]
  return (one, other) => direction * (Number(valueOf(one) > valueOf(other)) - Number(valueOf(one) < valueOf(other)))
}
