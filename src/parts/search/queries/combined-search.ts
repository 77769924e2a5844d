import { useEffect, useState } from 'react'
import type { SearchHit } from '~/data/search/global-search-mapper'
import { useRested } from '~/kit/layout/use-rested'
import { isAsking, type SearchCriteria, useGlobalSearchHits } from './contents-search'
import { hasItems, useGlobalSearch } from './items-search'
import { useShownHits } from './use-shown-hits'

interface SearchFailure {
  /** What couldn't be searched: contents and people, or apps, places, bookings and visits. */
  search: 'contents' | 'items'
  tryAgain(): void
}

/** Milliseconds without another letter before anything is asked. */
const pause = 150
/** How long the list waits for the slower search. */
const patience = 400

/**
 * Everything that fits what people type, as one list. It wants to hear of each letter, and asks once they pause. While an
 * answer is under way, `hits` are those that still fit; once it is there, none of them moves any more.
 */
export function useCombinedSearchResults({ keywords, filters, options, ...criteria }: SearchCriteria) {
  const words = keywords.trim().replaceAll(/\s+/g, ' ')
  const isSearching = (options?.enabled ?? true) && isAsking(words, filters)
  const search = isSearching ? JSON.stringify([words, filters, criteria]) : ''
  const enabled = useRested(search, pause) === search && isSearching
  const contents = useGlobalSearchHits({ ...criteria, keywords: words, filters, options: { enabled } })
  const items = useGlobalSearch({ ...criteria, keywords: words, filters, options: { enabled } })

  const searches = [
    { search: 'contents' as const, query: contents },
    ...(hasItems(words, filters) ? [{ search: 'items' as const, query: items }] : []),
  ]
  const isLate = useIsOver(patience, enabled ? search : '')
  const found = searches.flatMap(({ query }) => query.data?.pages.flatMap((page): SearchHit[] => page.hits) ?? [])
  // What only one of them hasn't found may still come.
  const isAnswered = searches.every(({ query }) => !query.isPending) || (isLate && found.length > 0)
  const shown = useShownHits({
    search,
    words,
    filters,
    found,
    isSorted: criteria.sortField !== undefined,
    isReady: isAnswered,
  })

  const further = searches.filter(({ query }) => query.hasNextPage && !query.isFetchNextPageError)
  const [first] = contents.data?.pages ?? []
  return {
    hits: shown.hits,
    suggestions: (isSearching && first?.suggestions?.filter((one) => typeof one === 'string')) || [],
    /** The server hasn't read everything yet, so more may be found later. */
    isStillIngesting: first?.isStillIngesting ?? false,
    /** There is no answer to this search yet. Further pages don't count. */
    isLoading: shown.search !== search,
    isFetchingNextPage: searches.some(({ query }) => query.isFetchingNextPage),
    hasNextPage: further.length > 0,
    fetchNextPage: () =>
      further.forEach(({ query }) => !query.isFetching && void query.fetchNextPage({ cancelRefetch: false })),
    refetch: () => searches.forEach(({ query }) => void query.refetch()),
    /** Each search fails alone. */
    failures: searches
      .filter(({ query }) => query.isError)
      .map(({ search: name, query }): SearchFailure => ({
        search: name,
        tryAgain: () => void (query.isFetchNextPageError ? query.fetchNextPage() : query.refetch()),
      })),
  }
}

/** Whether so many milliseconds have passed since `search` began. An empty one never does. */
function useIsOver(milliseconds: number, search: string): boolean {
  const [over, setOver] = useState('')
  useEffect(() => {
    if (!search) return undefined
    const timer = setTimeout(() => setOver(search), milliseconds)
    return () => clearTimeout(timer)
  }, [milliseconds, search])
  return search !== '' && over === search
}
