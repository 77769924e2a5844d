import { useQueries } from '@tanstack/react-query'
import { documentApiService } from '~/data/articles/document-api-service'
import { cancelledBy } from '~/parts/screens/api-client'
import { isNotFound } from '~/platform/requests/request-service'

interface Options {
  articleIds: readonly string[]
  /** As people read them, or else with the changes that wait to be published. */
  getPublished?: boolean
}

/** The texts of several languages. */
export function useArticles({ articleIds, getPublished = false }: Options) {
  const { getArticle, getPublishedArticle } = documentApiService
  const answers = useQueries({
    queries: articleIds.map((id) => ({
      // Texts are compared as they were written, with their fields in their order.
      structuralSharing: false,
      queryKey: [getPublished ? 'articlePublished' : 'article', id],
      queryFn: ({ signal }: { signal: AbortSignal }) =>
        getPublished
          ? cancelledBy(signal, getPublishedArticle(id)).catch(nothingPublished)
          : cancelledBy(signal, getArticle(id)),
    })),
  })
  return {
    allArticles: answers.flatMap(({ data }) => data ?? []),
    isLoading: answers.some(({ isPending }) => isPending),
    hasFailed: answers.some(({ isError, data }) => isError && data === undefined),
  }
}

function nothingPublished(failure: unknown): null {
  if (isNotFound(failure)) return null
  throw failure
}
