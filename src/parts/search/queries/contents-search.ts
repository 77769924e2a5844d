import { useInfiniteQuery } from '@tanstack/react-query'
import type { ContentHit } from '~/data/search/global-search-mapper'
import { beginningOfRange, hasContentFilter, type SearchFilters } from '~/data/search/search-filters'
import { type GlobalSearchResult, universalSearchService } from '~/data/search/universal-search-service'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { GlobalSearchType, nonContentSearchTypes, SearchSource } from '~/platform/enums/global-search-enums'
import { useMayFindPeople } from './search-rights'

export interface SearchCriteria {
  keywords: string
  filters?: SearchFilters
  /** Of a page. */
  limit?: number
  /** Values of `SearchSortField` and `SearchSortOrder`. */
  sortField?: string
  sortOrder?: string
  options?: { enabled?: boolean }
}

export type SearchResultPage = Partial<Omit<GlobalSearchResult, 'hits'>> & { hits: ContentHit[] }

const minute = 60_000
/** People who come back from a hit find the list as they left it. */
export const keptForAWhile = {
  staleTime: minute,
  gcTime: 30 * minute,
  // Thousands of hits take longer to compare than to draw.
  structuralSharing: false,
} as const

/**
 * Posts, pages, feeds, people and files, page by page. Nothing is asked until `options` say so, nor without words or another
 * question.
 */
export function useGlobalSearchHits(criteria: SearchCriteria) {
  const { keywords, filters, limit = 20, sortField, sortOrder, options } = criteria
  const people = useMayFindPeople()
  return useInfiniteQuery(
    {
      ...keptForAWhile,
      queryKey: ['globalSearchHits', keywords, filters, limit, sortField, sortOrder],
      queryFn: ({ pageParam, signal }) => readHits({ ...criteria, limit }, people.data ?? false, pageParam, signal),
      initialPageParam: undefined as string | undefined,
      getNextPageParam: ({ hasMore, nextCursor }: SearchResultPage) => (hasMore ? nextCursor : undefined),
      enabled: (options?.enabled ?? false) && !people.isPending,
    },
    ovQueryClient,
  )
}

/** A tag, an author or a time is a question too. */
export const isAsking = (keywords: string, filters: SearchFilters = {}): boolean =>
  keywords !== '' || hasContentFilter(filters)

/** Reads on while a page has nothing that is wanted: of the first posts, none may be a film. */
async function readHits(
  criteria: SearchCriteria,
  mayFindPeople: boolean,
  nextCursor: string | undefined,
  signal: AbortSignal,
): Promise<SearchResultPage> {
  const { keywords, filters = {}, limit, sortField, sortOrder } = criteria
  const types = typesToAsk(filters, mayFindPeople)
  if (types.length === 0 || !isAsking(keywords, filters)) return { hits: [] }

  const page = await cancelledBy(
    signal,
    universalSearchService.globalSearch(keywords, {
      limit,
      types: [...new Set(types.map((type) => (type === GlobalSearchType.video ? GlobalSearchType.post : type)))],
      filters: writeFilters(filters),
      sources: [SearchSource.local],
      sortField,
      sortOrder,
      nextCursor,
    }),
  )
  const hits = page.hits.filter((hit) => isWanted(hit, types))
  if (hits.length > 0 || !page.hasMore || !page.nextCursor) return { ...page, hits }
  return readHits({ ...criteria, limit: largePage }, mayFindPeople, page.nextCursor, signal)
}

const largePage = 100

/** All kinds, where people haven't chosen any. */
function typesToAsk({ types = [] }: SearchFilters, mayFindPeople: boolean): GlobalSearchType[] {
  const foundElsewhere: GlobalSearchType[] = [...nonContentSearchTypes, GlobalSearchType.sharePointDocument]
  return (types.length > 0 ? types : Object.values(GlobalSearchType)).filter(
    (type) => !foundElsewhere.includes(type) && (mayFindPeople || type !== GlobalSearchType.user),
  )
}

/** To the server, films are posts. */
function isWanted(hit: ContentHit, types: readonly GlobalSearchType[]): boolean {
  if (hit.type !== GlobalSearchType.post) return true
  return types.includes(hit.postType === 'Video' ? GlobalSearchType.video : GlobalSearchType.post)
}

function writeFilters({ tags = [], author = [], dateRange }: SearchFilters): object {
  return {
    ...(tags.length > 0 && { tags: tags.join(',') }),
    ...(author.length > 0 && { author: author.join(',') }),
    ...(dateRange && { startDate: beginningOfRange(dateRange).toISOString() }),
  }
}
