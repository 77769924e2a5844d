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
    if (!id) await forgetAll()
    else if (type === 'recentQuery') await universalSearchService.deleteRecentSearchQuery(id)
    else await universalSearchService.deleteRecentSearchResult(id)
    await ovQueryClient.invalidateQueries({ queryKey })
  }, given)

async function forgetAll(): Promise<void> {
  const onServer = ovQueryClient.getQueryData<RecentSearches>(queryKey)
  const onDevice = browseSearchService.getUserRecentSearchHistory()
  ovQueryClient.setQueryData<RecentSearches>(queryKey, { recentQueries: [], recentResults: [] })
  browseSearchService.clearUserRecentSearchHistory()
  try {
    await universalSearchService.deleteAllRecentResults()
  } catch (failure) {
    ovQueryClient.setQueryData(queryKey, onServer)
    onDevice.toReversed().forEach(browseSearchService.saveRecentSearch)
    notificationHelper.showError(
      t('EMPLOYEEAPP.SEARCH.ERRORS.CLEAR_HISTORY', 'Your searches weren’t cleared. Please try again.'),
    )
    throw failure
  }
}
