import { criteriaHelper, largestPage } from '~/platform/requests/criteria'
import type { ListAnswer, ListCriteria, ListQuery, ListRecord, RetrieveItems } from './list-record'

/** Where on the server a list goes on. It counts the server's rows, not those on the page: some may be headings. */
export interface ListPosition {
  start: number
  cursor?: string | number
}

export interface Stretch<Item> {
  items: Item[]
  /** Missing where the server doesn't count: in lists read by cursor. */
  totalItems: number | undefined
  /** Missing at the end of the list. */
  next: ListPosition | undefined
}

export interface Reading<Item> {
  retrieve: RetrieveItems<Item>
  query: ListQuery & Pick<ListCriteria, 'getAllQuery'>
  /** Rows a page. Every request starts at the top of one, since some servers only know page numbers. */
  pageSize: number
}

export async function readStretch<Item extends ListRecord>(
  { retrieve, query, pageSize }: Reading<Item>,
  from: ListPosition,
  limit = pageSize,
) {
  const place = { ...from, start: Math.floor(from.start / pageSize) * pageSize }
  const answer = (await retrieve({ ...criteriaHelper.createCriteria(query), ...pageOf(place, limit) })) ?? {}
  const items = answer.items ?? []
  const stretch: Stretch<Item> = {
    items,
    totalItems: answer.totalItems ?? answer.size,
    next: placeAfter(place, answer, limit, pageSize),
  }
  return stretch
}

/** The first rows of the list, at least so many, with as few requests as the server's largest page allows. */
export async function readFromStart<Item extends ListRecord>(
  reading: Reading<Item>,
  count: number,
): Promise<Stretch<Item>> {
  const { pageSize } = reading
  const wholePages = Math.floor(Math.min(largestPage, count + pageSize - 1) / pageSize) * pageSize
  let limit = Math.max(pageSize, wholePages)
  let stretch = await readStretch(reading, { start: 0 }, limit)
  while (stretch.next && stretch.next.start < count) {
    const { items, next } = stretch
    if (next.start % limit !== 0) limit = pageSize
    const further = await readStretch(reading, next, limit)
    stretch = { ...further, items: [...items, ...further.items] }
  }
  return stretch
}

const pageOf = ({ start, cursor }: ListPosition, limit: number): ListCriteria => ({
  limit,
  itemsPerPage: limit,
  ...(cursor === undefined ? { start, currentPage: Math.floor(start / limit) + 1 } : { cursor }),
})

function placeAfter(
  { start }: ListPosition,
  answer: ListAnswer<ListRecord>,
  limit: number,
  pageSize: number,
): ListPosition | undefined {
  const count = answer.items?.filter((item) => !item.isHeader).length ?? 0
  if ('isEndOfPage' in answer || 'nextPage' in answer || 'nextPageCursor' in answer) {
    const cursor = answer.nextPageCursor ?? answer.nextPage
    return answer.isEndOfPage || !cursor ? undefined : { start: start + count, cursor }
  }
  // Nothing more comes, or the loader answers everything at once whatever it is asked for.
  const total = answer.totalItems ?? answer.size ?? (count < limit ? 0 : Infinity)
  if (count === 0 || count >= total) return undefined
  // Fewer rows than asked for: the server may hand out only so many at once.
  const next = start + (count < limit ? Math.max(pageSize, Math.floor(count / pageSize) * pageSize) : limit)
  return next < total ? { start: next } : undefined
}
