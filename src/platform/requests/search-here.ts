import { isNamedLike } from '~/platform/texts/plain-words'
import type { Criteria } from './criteria'
import type { ListPage } from './list-page'
import { serviceUtils } from './service-utils'

/** A page of a list that no server searches by words: with some, it reads the list whole, and answers all that fit. */
export async function searchHere<Item>(
  { keywords, ...criteria }: Criteria,
  list: (criteria: Criteria) => PromiseLike<ListPage<Item>>,
  wordsOf: (item: Item) => string,
): Promise<ListPage<Item>> {
  if (!keywords?.trim()) return list(criteria)
  const { sortBy, filters } = criteria
  const { items } = await serviceUtils.getAllItemsPaged(list, { sortBy, filters, limit: 100 })
  const found = items.filter((item) => isNamedLike(wordsOf(item), keywords))
  return { items: found, size: found.length }
}
