import { useInfiniteQuery } from '@tanstack/react-query'
import { userService } from '~/data/users/user-service'
import { nextStart } from '~/parts/posts/cache/feed-queries'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'

/** People to choose as authors. */
export const useSpotlightUsers = ({ searchText, options }: { searchText: string; options?: { enabled?: boolean } }) =>
  useInfiniteQuery(
    {
      ...options,
      queryKey: ['spotlightFilters', 'users', searchText],
      queryFn: ({ pageParam: start, signal }) =>
        cancelledBy(signal, userService.getProfilesUsers({ limit: 20, keywords: searchText, start, status: 'active' })),
      initialPageParam: 0,
      getNextPageParam: nextStart,
    },
    ovQueryClient,
  )
