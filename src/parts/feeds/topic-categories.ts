/*
 * Finds topic categories by keyword for suggestions, and looks up single ones by id, both reduced
 * to `id` and `name` or typed as such.
 */
import { topicApiService } from '~/data/feeds/topic-api-service'
import type { RowRange } from '~/kit/fields/suggestions'
import { createNamedRecords } from '~/parts/records/named-records'
import { serviceUtils } from '~/platform/requests/service-utils'

/** For fields in which somebody chooses one. */
export const findTopicCategories = (keywords: string, range: RowRange) =>
  topicApiService
    .getCategories({ keywords, ...range, sortBy: 'name' })
    .map(({ items, size }) => ({ items: items.map(({ id, name }) => ({ id, name })), size }))

/** Nobody can ask for a single one. */
export const knownTopicCategories = createNamedRecords<{ id: string; name: string }>(async (id) => {
  // Reads the whole list, 100 to a page, to find one id.
  const { items } = await serviceUtils.getAllItemsPaged(topicApiService.getCategories, { limit: 100 })
  // An unknown id rejects instead of answering undefined.
  return items.find((category) => category.id === id) ?? Promise.reject(new Error('There is no such category.'))
})
