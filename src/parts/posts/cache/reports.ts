import { useQuery } from '@tanstack/react-query'
import { contentFeedReportingService } from '~/data/post-reports/content-feed-reporting-service'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'

/** What people can report a post for. The report itself goes out with `useReportPostMutation`. */
export const useReportCategoriesQuery = ({ keyword }: { keyword?: string } = {}) =>
  useQuery(
    {
      queryKey: ['reportCategories', keyword],
      queryFn: ({ signal }) => cancelledBy(signal, contentFeedReportingService.getReportCategories(keyword)),
    },
    ovQueryClient,
  )
