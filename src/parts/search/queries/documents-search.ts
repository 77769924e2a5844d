import { globalSearchMapper, type ContentHit } from '~/data/search/global-search-mapper'
import type { ServerSearchHit } from '~/data/search/sent-hit'
import { universalSearchService } from '~/data/search/universal-search-service'
import { GlobalSearchType, SearchResultKind, SearchSource } from '~/platform/enums/global-search-enums'
import type { StreamMessage } from '~/platform/streams/stream-message'
import type { SearchCriteria } from './contents-search'
import { useStreamInfiniteQuery } from './stream-query'
import { useShownHits } from './use-shown-hits'

export type DocumentHit = Extract<ContentHit, { type: 'orvanti.federated.sharepoint' }>

interface DocumentPage {
  hits: DocumentHit[]
  nextCursor?: string
}

/** Documents of connected services, as each of them answers. Some take their time, so those that are here are shown. */
export function useFoundDocuments({ keywords, limit = 20, options }: SearchCriteria) {
  const words = keywords.trim()
  const enabled = (options?.enabled ?? true) && words !== ''
  const query = useStreamInfiniteQuery<DocumentPage, string>({
    queryKey: ['documents', words, limit],
    streamFetcher: (callbacks, nextCursor) =>
      universalSearchService.globalSearchStream(words, callbacks, {
        limit,
        types: [GlobalSearchType.sharePointDocument],
        sources: [SearchSource.federatedSearch],
        nextCursor,
      }),
    cursorFetcher: ({ nextCursor }) => nextCursor,
    dataCollator: addMessage,
    options: { enabled },
  })
  const found = query.data?.pages.flatMap(({ hits }) => hits) ?? []
  const { hits } = useShownHits({
    search: enabled ? `documents ${words}` : '',
    words,
    found,
    isReady: found.length > 0 || !query.isFetching,
  })
  return {
    /** While nobody has answered, those that still fit. */
    hits,
    /** Some service still has to answer. */
    isFetching: query.isFetching,
    /** A service didn't answer: what others have found is there. */
    hasFailed: query.error !== undefined,
    tryAgain: query.refetch,
    hasNextPage: query.hasNextPage,
    fetchNextPage: query.fetchNextPage,
  }
}

function addMessage(message: StreamMessage, page: DocumentPage = { hits: [] }): DocumentPage {
  const { kind, items, nextCursor, hasMore } = message as StreamMessage & SentDocuments
  if (kind === SearchResultKind.cursor) return { ...page, nextCursor: hasMore ? nextCursor : undefined }
  if (kind !== SearchResultKind.federatedResult) return page
  const hits = (items ?? []).flatMap((item) => {
    const hit = globalSearchMapper.mapSearchHit(item)
    return hit?.type === GlobalSearchType.sharePointDocument ? [hit] : []
  })
  return { ...page, hits: [...page.hits, ...hits] }
}

interface SentDocuments {
  kind?: string
  items?: ServerSearchHit[]
  nextCursor?: string
  hasMore?: boolean
}
