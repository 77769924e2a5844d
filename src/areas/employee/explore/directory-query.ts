import { useState } from 'react'
import type { ListBarProps, ListChoice, ListFilter } from '~/kit/lists/bar/list-bar'
import type { ListQuery } from '~/kit/lists/store/list-record'
import type { useListQuery } from '~/parts/records/use-list-query'
import { t } from '~/platform/texts/texts'
import { newestPosts } from './read-feeds'

/** What somebody looks for in a directory: in its address, or only here. */
export interface DirectoryQuery {
  bar: Pick<ListBarProps, 'value' | 'onChange' | 'filters' | 'sortItems'>
  list: ReturnType<typeof useListQuery>['list']
}

export const getOrders = (): ListChoice[] => [
  { value: 'name', label: t('COMMON.LABELS.NAME', 'Name') },
  { value: newestPosts, label: t('EMPLOYEEAPP.EXPLORE.LABELS.NEWEST_POSTS', 'Newest posts') },
]

/** For a directory on somebody else's page, whose address isn't ours. */
export function useMountedQuery(filters: readonly ListFilter[] = []): DirectoryQuery {
  const [query, setQuery] = useState<ListQuery>({ sortBy: 'name' })
  return {
    bar: { value: query, onChange: setQuery, filters, sortItems: getOrders() },
    list: {
      query,
      onSortChange: (sortBy) => setQuery({ ...query, sortBy }),
      onClearSearch: () => setQuery({ sortBy: query.sortBy }),
    },
  }
}
