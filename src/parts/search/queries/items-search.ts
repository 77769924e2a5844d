import { useInfiniteQuery } from '@tanstack/react-query'
import type { FoundItem } from '~/data/search/found-item'
import { toFoundItem } from '~/data/search/found-items'
import { hasContentFilter } from '~/data/search/search-filters'
import { searchTypesToTabNames } from '~/data/search/search-tabs'
import { universalSearchService } from '~/data/search/universal-search-service'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { nonContentSearchTypes } from '~/platform/enums/global-search-enums'
import { keptForAWhile, type SearchCriteria } from './contents-search'

interface ItemPage {
  hits: FoundItem[]
  next?: number
}

/** Of several kinds side by side only the first few are shown; a kind by itself is read page by page. */
const shownOfEach = 10

/** Apps, channel groups, places, bookings and visits, by their names. */
export function useGlobalSearch({ keywords, filters = {}, limit = 20, options }: SearchCriteria) {
  const types = typesOfItems(filters)
  return useInfiniteQuery(
    {
      ...keptForAWhile,
      queryKey: ['globalSearch', keywords, types, limit],
      queryFn: async ({ pageParam: start, signal }): Promise<ItemPage> => {
        if (types.length !== 1) {
          const criteria = { keywords, types, limitpertype: shownOfEach }
          const { items } = await cancelledBy(signal, universalSearchService.searchItemByTypes(criteria))
          return { hits: items.flatMap((group) => group.items.flatMap((item) => toFoundItem(item) ?? [])) }
        }
        const page = await cancelledBy(signal, universalSearchService.getItems({ keywords, types, start, limit }))
        const next = start + limit
        return { hits: page.items.flatMap((item) => toFoundItem(item) ?? []), ...(page.size > next && { next }) }
      },
      initialPageParam: 0,
      getNextPageParam: ({ next }: ItemPage) => next,
      enabled: (options?.enabled ?? false) && hasItems(keywords, filters),
    },
    ovQueryClient,
  )
}

/** Whether any of them may fit: they have neither tags nor authors. */
export const hasItems = (keywords: string, filters: SearchCriteria['filters'] = {}): boolean =>
  keywords !== '' && !hasContentFilter(filters) && typesOfItems(filters).length > 0

const typesOfItems = ({ types = [] }: NonNullable<SearchCriteria['filters']>): string[] =>
  searchTypesToTabNames(nonContentSearchTypes.filter((type) => types.length === 0 || types.includes(type)))
