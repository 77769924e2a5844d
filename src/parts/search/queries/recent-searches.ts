import { useQuery } from '@tanstack/react-query'
import { browseSearchService } from '~/data/search/browse-search-service'
import type { SearchHit } from '~/data/search/global-search-mapper'
import { type RecentQuery, type RecentSearches, universalSearchService } from '~/data/search/universal-search-service'
import { type ActionOptions, useAction } from '~/parts/posts/cache/actions'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { nonContentSearchTypes } from '~/platform/enums/global-search-enums'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

const queryKey = ['recentSearchResults']

/** What the person has looked for and opened, on any device. */
export const useRecentSearches = () =>
  useQuery(
    { queryKey, queryFn: ({ signal }) => cancelledBy(signal, universalSearchService.getRecentResults()) },
    ovQueryClient,
  )

interface NewSearches {
  recentQueries?: RecentQuery[]
  recentResults?: readonly SearchHit[]
}

/** For when somebody opens a hit or presses Enter, never while they type. Nobody waits for it. */
export const useAddRecentSearchResults = (given?: ActionOptions<NewSearches>) =>
  useAction(async ({ recentQueries = [], recentResults = [] }: NewSearches) => {
    const others: readonly string[] = nonContentSearchTypes
    // The server keeps only what it finds itself.
    const kept = recentResults.filter(({ type }) => !others.includes(type))
    if (recentQueries.length === 0 && kept.length === 0) return
    await universalSearchService.addRecentResults(recentQueries, kept)
    // Kept in one place, they can be cleared from any device.
    recentQueries.forEach(({ query }) => browseSearchService.removeRecentSearch(query))
    await ovQueryClient.invalidateQueries({ queryKey })
  }, given)

interface Forgotten {
  /** Without one, everything is forgotten. */
  id?: string
  /** "recentQuery" for words; anything else for a hit. */
  type?: string
}

/** Takes back one search, or all of them, on the server and on this device. */
export const useDeleteRecentSearchResults = (given?: ActionOptions<Forgotten>) =>
  useAction(async ({ id, type }: Forgotten) => {
    await ovQueryClient.cancelQueries({ queryKey })
    const isOther = (one: { id?: string }) => one.id !== id
    if (!id) await forgetAll()
    else if (type === 'recentQuery') {
      await forget(
        ({ recentQueries, ...others }) => ({ ...others, recentQueries: recentQueries.filter(isOther) }),
        universalSearchService.deleteRecentSearchQuery(id),
      )
    } else {
      await forget(
        ({ recentResults, ...others }) => ({ ...others, recentResults: recentResults?.filter(isOther) }),
        universalSearchService.deleteRecentSearchResult(id),
      )
    }
    await ovQueryClient.invalidateQueries({ queryKey })
  }, given)

async function forgetAll(): Promise<void> {
  const onDevice = browseSearchService.getUserRecentSearchHistory()
  browseSearchService.clearUserRecentSearchHistory()
  try {
    await forget(() => ({ recentQueries: [], recentResults: [] }), universalSearchService.deleteAllRecentResults())
  } catch (failure) {
    onDevice.toReversed().forEach(browseSearchService.saveRecentSearch)
    throw failure
  }
}

/** Shows at once what is left. What the server keeps comes back. */
async function forget(findLeft: (before: RecentSearches) => RecentSearches, request: PromiseLike<void>): Promise<void> {
  const before = ovQueryClient.getQueryData<RecentSearches>(queryKey)
  ovQueryClient.setQueryData<RecentSearches>(queryKey, before && findLeft(before))
  try {
    await request
  } catch (failure) {
    ovQueryClient.setQueryData(queryKey, before)
    // Only the answer may have got lost.
    void ovQueryClient.invalidateQueries({ queryKey })
    notificationHelper.showError(
      t('EMPLOYEEAPP.SEARCH.ERRORS.CLEAR_HISTORY', 'Your searches weren’t cleared. Please try again.'),
    )
    throw failure
  }
}
