import { deepCopy } from '~/platform/records'
import { encodeValue } from './address'

export type FilterValue = string | number | boolean | Date | readonly (string | number)[] | null | undefined
export interface Filter {
  /** Servers read it without regard to case, in the singular or the plural. */
  key: string
  value: FilterValue
}
export type Filters = Record<string, FilterValue>

/** What a list request asks for: which page, which items, in which order. */
export interface Criteria {
  /** Page size; 0 asks for the total `size` alone, a negative one or none for everything. */
  limit?: number | undefined
  /** The same as `limit`, and read before it. */
  maxResults?: number | undefined
  /** Position of the first item, from 0. */
  start?: number | undefined
  /** Page number, from 1, for lists that count pages. */
  currentPage?: number | undefined
  itemsPerPage?: number | undefined
  /** Where a cursor list goes on; each API client writes it under its server's name. */
  cursor?: string | number | undefined
  nextPage?: string | number | null | undefined
  page?: string | number | undefined
  /** Where a list by change time goes on: the `updatedAt` of the last item received. */
  lastUpdated?: string | undefined
  keywords?: string | null | undefined
  /** Field to sort by; a leading "-" turns the order round. "updated" is "updatedAt". */
  sortBy?: string | undefined
  sortReverse?: boolean | undefined
  /** Comma-separated names of the fields that the answer should carry. */
  field?: string | undefined
  filters?: Filter[] | undefined
}

interface QueryOptions {
  /** Sends no page size. */
  noMaxResult?: boolean
  /** The list goes on by cursor, so its position isn't turned into a page number. */
  isCursorApi?: boolean
}

/** The server hands out at most this many items at once. */
export const largestPage = 999

export const criteriaHelper = {
  /** A copy to change freely, with a list of filters. */
  createCriteria(criteria?: Omit<Criteria, 'filters'> & { filters?: Filter[] | Filters }): Criteria {
    const { filters, ...rest } = deepCopy(criteria ?? {})
    return { ...rest, filters: asFilterList(filters) }
  },

  /** A copy that also has these filters, behind its own. Those without a value are left out. */
  withFilters(criteria: Criteria | undefined, filters: Filters): Criteria {
    const filtered = criteriaHelper.createCriteria(criteria)
    for (const [key, value] of Object.entries(filters)) criteriaHelper.addFilter(filtered, key, value)
    return filtered
  },

  /** Sets a filter, at the end of the list. A value of null or undefined changes nothing. */
  addFilter(criteria: Criteria | undefined, key: string, value: FilterValue): void {
    if (!criteria || !key || value === null || value === undefined) return
    criteriaHelper.removeFilter(criteria, key)
    criteria.filters = [...(criteria.filters ?? []), { key, value }]
  },

  getFilter: (criteria: Criteria | undefined, key: string): Filter | null =>
    criteria?.filters?.find((filter) => filter.key === key) ?? null,

  /** The filter's value; the default (or null) stands in for an empty one, false and 0 included. */
  getFilterValue: <T extends FilterValue>(
    criteria: Criteria | undefined,
    key: string,
    otherwise?: T,
  ): FilterValue | T => criteriaHelper.getFilter(criteria, key)?.value || (otherwise ?? null),

  removeFilter(criteria: Criteria, key: string): void {
    const position = criteria.filters?.findIndex((filter) => filter.key === key) ?? -1
    if (position >= 0) criteria.filters = criteria.filters?.toSpliced(position, 1)
  },

  /** Query text of a flat record, in its order. */
  createQueryParamsURL: (record: Record<string, FilterValue> | undefined): string =>
    writePairs(Object.entries(record ?? {}).map(([key, value]) => [key, value ?? ''])),

  /**
   * Query text of a list that is read by position or page number. It has both: some servers know only pages, counted
   * from 1, and the others believe `start`.
   */
  constructCriteriaUrl(criteria: Criteria | undefined, { noMaxResult, isCursorApi }: QueryOptions = {}): string {
    if (!criteria) return ''
    const size = pageSize(criteria.maxResults ?? criteria.limit ?? criteria.itemsPerPage)
    const start = startOf(criteria, size)
    const page = isCursorApi ? (criteria.page ?? criteria.cursor) : pageAt(start, size)
    return writePairs([
      ...selectionPairs(criteria),
      ['start', start],
      ['page', page],
      ['limit', noMaxResult ? undefined : size],
      ['lastUpdated', criteria.lastUpdated],
    ])
  },

  /** Query text of a list that is read by cursor. */
  constructCursorCriteriaUrl(criteria: Criteria | undefined, { noMaxResult }: QueryOptions = {}): string {
    if (!criteria) return ''
    const cursor = criteria.nextPage ?? criteria.cursor
    return writePairs([
      ...selectionPairs(criteria),
      ['nextPage', cursor === '' ? 0 : cursor],
      ['limit', noMaxResult ? undefined : pageSize(criteria.limit)],
    ])
  },
}

type Pair = [key: string, value: FilterValue]

function asFilterList(filters: Filter[] | Filters | undefined): Filter[] {
  if (Array.isArray(filters)) return filters
  return Object.entries(filters ?? {}).map(([key, value]) => ({ key, value }))
}

const pageSize = (size: number | undefined) => (size === undefined || size === null || size < 0 ? largestPage : size)

function startOf({ start, currentPage }: Criteria, size: number): number | undefined {
  if (start !== undefined) return start
  return currentPage && currentPage > 0 ? (currentPage - 1) * size : undefined
}

const pageAt = (start: number | undefined, size: number) =>
  start === undefined || size === 0 ? undefined : Math.floor(start / size) + 1

function selectionPairs({ sortBy, sortReverse, filters, keywords, field }: Criteria): Pair[] {
  const order = sortBy?.trim() ? `${sortReverse && !sortBy.startsWith('-') ? '-' : ''}${sortBy}` : undefined
  return [
    ['sort', order],
    ...asFilterList(filters).map(({ key, value }): Pair => [key, value]),
    ['keyword', keywords || undefined],
    ['field', field || undefined],
  ]
}

const writePairs = (pairs: Pair[]): string =>
  pairs
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([key, value]) => `${encodeURIComponent(key)}=${writeValue(value)}`)
    .join('&')

const writeValue = (value: FilterValue) => encodeValue(value instanceof Date ? value.toISOString() : (value ?? ''))
