import { useQuery } from '@tanstack/react-query'
import { contentFeedReportingService } from '~/data/post-reports/content-feed-reporting-service'
import { buildGetReportedPostsCriteria } from '~/data/post-reports/report-criteria'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { useDecisions } from '../reports/use-decisions'

/** What people can report a post for. The report itself goes out with `useReportPostMutation`. */
export const useReportCategoriesQuery = ({ keyword }: { keyword?: string } = {}) =>
  useQuery(
    {
      queryKey: ['reportCategories', keyword],
      queryFn: ({ signal }) => cancelledBy(signal, contentFeedReportingService.getReportCategories(keyword)),
    },
    ovQueryClient,
  )

/** How many posts of a feed wait for its moderators. It follows what they decide, and what people report here. */
export function useReportCount(feedId: string, { enabled = true } = {}): number {
  useDecisions(() => void ovQueryClient.invalidateQueries({ queryKey: ['postReportCount', feedId] }))
  const { data = 0 } = useQuery(
    {
      queryKey: ['postReportCount', feedId],
      queryFn: async ({ signal }) => {
        const filters = [
          { key: 'status', value: 'pending' },
          { key: 'feedIds', value: feedId },
        ]
        const criteria = buildGetReportedPostsCriteria({ limit: 0, filters })
        return (await cancelledBy(signal, contentFeedReportingService.getReportedPosts(criteria))).size
      },
      enabled,
      staleTime: 30_000,
      refetchOnWindowFocus: true,
    },
    ovQueryClient,
  )
  return data
}
