import { isObservable, observable } from 'mobx'
import type { Criteria } from '~/platform/requests/criteria'
import { readableName } from '~/platform/texts/names'

export type RecordId = string | number

/**
 * What grid and table read on any record that they show. They make each one observable when it arrives, so whatever
 * is changed on it later, from `getItems()` or a callback, shows at once.
 */
export interface ListRecord {
  /** Unique in the whole list; headings need one too. */
  id: RecordId
  /** A heading over the records that follow. */
  isHeader?: boolean
  /** `false` keeps it from being ticked; `tooltip` says why. */
  isSelectable?: boolean
  /** Comes ticked. With `isSelectable: false` it stays so and isn't among the chosen ones. */
  isSelected?: boolean
  tooltip?: string
}

/** What screen readers call a row. */
export function nameOf(item: ListRecord): string {
  const name: unknown = Reflect.get(item, 'name') ?? Reflect.get(item, 'title')
  return typeof name === 'string' ? readableName(name) : String(item.id)
}

/** What the bar above a list asks for. */
export type ListQuery = Pick<Criteria, 'keywords' | 'sortBy' | 'filters'>

/** Whether it leaves rows out. */
export const isNarrowing = (query: ListQuery | undefined): boolean =>
  Boolean(query?.keywords?.trim() || query?.filters?.length)

export interface ListCriteria extends Criteria {
  /** Set while every row is read because all are to be ticked, so that a loader may leave out what only rows show. */
  getAllQuery?: boolean
}

/** A page as services answer it: with the size of the whole list, or with a cursor where the list goes on. */
export interface ListAnswer<Item> {
  items?: Item[]
  totalItems?: number
  size?: number
  nextPage?: string | number | null
  nextPageCursor?: string | number | null
  isEndOfPage?: boolean
}

export type RetrieveItems<Item> = (criteria: ListCriteria) => PromiseLike<ListAnswer<Item> | undefined | void>

export interface Paging {
  /** "virtual" reads on while people scroll, "ondemand" when they ask for more, "paged" shows one page at a time. */
  type?: 'virtual' | 'ondemand' | 'paged'
  /** The page shown first, from 1. */
  currentPage?: number
  itemsPerPage?: number
}

/** The list and whoever gets a row from it share one record, so that each sees what the other changes. */
export const toLiveRecord = <Item extends ListRecord>(item: Item): Item =>
  isObservable(item) ? item : observable(item, undefined, { deep: false })
