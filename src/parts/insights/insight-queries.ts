import { type CalendarDate, toCalendarDate } from '@internationalized/date'
import { useQuery } from '@tanstack/react-query'
import { readGroupCount, readTotal } from '~/data/analytics/analytics-helper'
import type { AnalyticsGroupItem, AnalyticsRangeResult } from '~/data/analytics/analytics-query'
import { createDataset } from '~/data/analytics/widget-builders'
import { feedClient } from '~/data/feeds/feed-client'
import type { AnalyticsQueryCriteria, InsightEvents, InsightSubject } from '~/data/insights/insight-query'
import { insightsClient } from '~/data/insights/insights-client'
import { postClient } from '~/data/posts/post-client'
import { useFeedQuery } from '~/parts/posts/cache/feed-queries'
import { usePostQuery } from '~/parts/posts/cache/post-queries'
import { cancelledBy } from '~/parts/screens/api-client'
import type { ChartData } from '~/platform/chart-data'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { type AnalyticsDateRange, type DateRangeBuckets, getPreviousTrendDateRange } from '~/platform/time/periods'
import { toWallClock } from '~/platform/time/time-zone-helper'
import { type MetricId, type MetricSchema, metricSchemas } from './metric-schemas'

/** What a card needs to know of its answer. */
export interface CardQuery<Data> {
  data: Data | undefined
  isError: boolean
  refetch(): Promise<unknown>
}

const { CommentAdded, FeedPostAdded, FeedView, PostImpression, PostView, ReactionAdded } =
  AnalyticsEnum.ContentFeedEvent
const { FeedId, PostId, PostType, ReadLevel, Referrer, SourceId, SourceLocalDay, SourceLocalTimeHour } =
  AnalyticsEnum.FieldName

/** The period before, and the one that is chosen. */
export const getComparativeDateRanges = (range: AnalyticsDateRange): AnalyticsDateRange[] => [
  getPreviousTrendDateRange(range),
  range,
]

/** Figures change while people read them. Whoever comes back to the page sees new ones. */
const fresh = { refetchOnWindowFocus: true } as const

export interface MetricValues {
  previous: number | null
  current: number | null
}

export const useMetric = (id: MetricId, criteria: AnalyticsQueryCriteria): CardQuery<MetricValues> =>
  useQuery({
    ...fresh,
    queryKey: [id, criteria],
    queryFn: async ({ signal }) => {
      const { countsPeople, ...metric }: MetricSchema = metricSchemas[id]
      const range = { startDate: criteria.startDate, endDate: criteria.endDate }
      const ranges = criteria.isAllTime ? [range] : getComparativeDateRanges(range)
      const events = countsPeople ? { ...metric, groupBy: SourceId } : metric
      const results = await cancelledBy(signal, insightsClient.countEvents(events, criteria, ranges))
      const [current = null, previous = null] = results.map(countsPeople ? readGroupCount : readTotal).toReversed()
      return { previous, current }
    },
  })

/**
 * For how many people a post or a feed is: undefined until that is known, and null where nobody can say, as for several
 * feeds, whose people nobody has counted together.
 */
export function useAudience(
  { postIds = [], feedIds = [] }: AnalyticsQueryCriteria,
  shareOf: MetricSchema['shareOf'],
): number | null | undefined {
  const postId = postIds.length === 1 ? postIds[0] : undefined
  const feedId = postIds.length === 0 && feedIds.length === 1 ? feedIds[0] : undefined
  const post = usePostQuery(postId ?? '', { enabled: postId !== undefined })
  const feed = useFeedQuery(feedId ?? '')
  if (!shareOf || (!postId && !feedId)) return null
  const audiences = postId
    ? post.data?.feeds
        .filter(({ id }) => feedIds.length === 0 || id === feedIds[0])
        .map(({ additionalInfo }) => additionalInfo)
    : feed.data && [feed.data.additionalInfo]
  const counts = audiences?.flatMap((audience) => audience?.[shareOf] ?? []) ?? []
  if (counts.length > 0) return Math.max(...counts)
  // Lists of posts don't say it.
  return (postId ? post : feed).isFetching ? undefined : null
}

/** The day since which there is something to count: undefined until that is known. */
export function useBeginning({ feedIds, locationId }: InsightSubject): CalendarDate | undefined {
  const { data } = useQuery({
    queryKey: ['insightsBeginning', feedIds, locationId],
    queryFn: ({ signal }) =>
      cancelledBy(
        signal,
        insightsClient.getEvents(
          { eventNames: [FeedPostAdded, PostImpression, PostView, FeedView] },
          { feedIds, locationId, startDate: new Date(0), endDate: new Date() },
          { start: 0, limit: 1, sort: 'timestamp' },
        ),
      ).map(({ items }) => items[0]?.timestamp ?? null),
  })
  return data ? toCalendarDate(toWallClock(data)) : undefined
}

interface Series {
  eventName: string
  label: () => string
  /** How many people it was, not how often. */
  countsPeople?: boolean
}

/** Several kinds of events, each counted in every piece of the period. */
const createSeriesQuery =
  (name: string, series: readonly Series[]) =>
  (criteria: AnalyticsQueryCriteria, { dateRange, rangeLabels }: DateRangeBuckets): CardQuery<ChartData> =>
    useQuery({
      ...fresh,
      queryKey: [name, criteria, dateRange],
      queryFn: ({ signal }) =>
        Promise.all(
          series.map(({ eventName, countsPeople }) => {
            const events = { eventNames: [eventName], ...(countsPeople && { groupBy: SourceId }) }
            return cancelledBy(signal, insightsClient.countEvents(events, criteria, dateRange))
          }),
        ),
      select: (results) => {
        const datasets = series.map(({ label, countsPeople }, place) =>
          createDataset(label(), dateRange, (results[place] ?? []).map(countsPeople ? readGroupCount : readTotal)),
        )
        const isNothing = datasets.every(({ data }) => data.every((value) => !value))
        return { labels: rangeLabels, datasets: isNothing ? [] : datasets }
      },
    })

export const usePostImpressionsVsViewsSeries = createSeriesQuery('postImpressionsVsViews', [
  { eventName: PostImpression, label: () => t('EMPLOYEEAPP.ANALYTICS.LABELS.IMPRESSIONS', 'Shown') },
  { eventName: PostView, label: () => t('EMPLOYEEAPP.ANALYTICS.LABELS.VIEWS', 'Opened') },
  { eventName: PostView, label: () => t('COMMON.RESOURCES.PEOPLE', 'People'), countsPeople: true },
])

/** Of posts and of feeds. */
export const usePostEngagementSeries = createSeriesQuery('engagementSeries', [
  { eventName: ReactionAdded, label: () => t('COMMON.SOCIAL.REACTIONS', 'Reactions') },
  { eventName: CommentAdded, label: () => t('COMMON.SOCIAL.COMMENTS', 'Comments') },
])

interface Groups {
  items: readonly AnalyticsGroupItem[]
  /** Also of what is in no group. */
  total: number
}

const createGroupsQuery =
  (name: string, events: InsightEvents) =>
  (criteria: AnalyticsQueryCriteria): CardQuery<Groups> =>
    useQuery({
      ...fresh,
      queryKey: [name, criteria],
      queryFn: ({ signal }) => cancelledBy(signal, readGroups(events, criteria)),
    })

const readGroups = (events: InsightEvents, criteria: AnalyticsQueryCriteria) =>
  insightsClient
    .countEvents(events, criteria, [{ startDate: criteria.startDate, endDate: criteria.endDate }])
    .map(([result]: AnalyticsRangeResult[]): Groups => {
      const items = result?.items ?? []
      const inGroups = items.reduce((sum, { count }) => sum + count, 0)
      return { items, total: Math.max(inGroups, readTotal(result) ?? 0) }
    })

export const usePostReadLevelBreakdown = createGroupsQuery('postReadLevel', {
  eventNames: [PostView],
  groupBy: ReadLevel,
})
export const usePostReferrers = createGroupsQuery('postReferrers', { eventNames: [PostView], groupBy: Referrer })
export const useContentByType = createGroupsQuery('feedContentByType', {
  eventNames: [FeedPostAdded],
  groupBy: PostType,
})
export const useViewHours = createGroupsQuery('viewHours', { eventNames: [PostView], groupBy: SourceLocalTimeHour })
export const useViewDays = createGroupsQuery('viewDays', { eventNames: [PostView], groupBy: SourceLocalDay })

/** What a ranked list names. */
interface Ranked<Item> {
  item: Item
  count: number
}

const mostRanked = 6
/** Some of them may be gone. */
const mostAsked = 20

/** Asks for the largest groups, then for the records that they are named after. */
const createRankingQuery =
  <Item extends { id: string }>(
    name: string,
    events: InsightEvents,
    readItems: (ids: string[]) => PromiseLike<{ items: Item[] }>,
  ) =>
  (criteria: AnalyticsQueryCriteria): CardQuery<Ranked<Item>[]> =>
    useQuery({
      ...fresh,
      queryKey: [name, criteria],
      queryFn: async ({ signal }) => {
        const { items: groups } = await cancelledBy(signal, readGroups({ ...events, limit: mostAsked }, criteria))
        if (groups.length === 0) return []
        const { items } = await readItems(groups.map(({ name: id }) => id))
        return groups
          .toSorted((one, two) => two.count - one.count)
          .flatMap(({ name: id, count }) => items.filter((item) => item.id === id).map((item) => ({ item, count })))
          .slice(0, mostRanked)
      },
    })

export const useFeedTopViewedContent = createRankingQuery(
  'feedTopViewedContent',
  { eventNames: [PostView], groupBy: PostId },
  (postIds) => postClient.getPosts(criteriaHelper.withFilters({ limit: postIds.length }, { postIds })),
)

export const useTopFeeds = createRankingQuery('topFeeds', { eventNames: [FeedView], groupBy: FeedId }, (feedIds) =>
  feedClient.getFeeds(criteriaHelper.withFilters({ limit: feedIds.length }, { feedIds })),
)
