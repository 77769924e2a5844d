import { useQueries } from '@tanstack/react-query'
import type { Article } from '~/data/articles/article'
import { documentApiService } from '~/data/articles/document-api-service'
import { cancelledBy } from '~/parts/screens/api-client'
import { isNotFound } from '~/platform/requests/request-service'

interface Options {
  articleIds: readonly string[]
  /** As people read them, or else with the changes that wait to be published. */
  getPublished?: boolean
}

/** The texts of several languages. One that was never published is missing among those. */
export function useArticles({ articleIds, getPublished = false }: Options) {
  const { getArticle, getPublishedArticle } = documentApiService
  const answers = useQueries({
    queries: articleIds.map((id) => ({
      queryKey: [getPublished ? 'articlePublished' : 'article', id],
      queryFn: ({ signal }: { signal: AbortSignal }): Promise<Article | null> =>
        cancelledBy(signal, getPublished ? getPublishedArticle(id) : getArticle(id)).catch((failure: unknown) => {
          if (getPublished && isNotFound(failure)) return null
          throw failure
        }),
    })),
  })
  return {
    allArticles: answers.flatMap(({ data }) => data ?? []),
    isLoading: answers.some(({ isPending }) => isPending),
    hasFailed: answers.some(({ isError, data }) => isError && data === undefined),
    reload: () => answers.forEach(({ refetch }) => void refetch()),
  }
}
