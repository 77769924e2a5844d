import type { AnalyticsField, AnalyticsFilter, AnalyticsFilterGroup } from '~/data/analytics/analytics-query'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import type { AnalyticsDateRange } from '~/platform/time/periods'

/** What figures are about: some posts, some feeds, or all feeds that the person runs. */
export interface InsightSubject {
  postIds?: readonly string[]
  feedIds?: readonly string[]
  /** Only feeds of this location, and of those below it. */
  locationId?: string
}

/** The same for some days. Their end no longer belongs to them. */
export interface AnalyticsQueryCriteria extends InsightSubject, AnalyticsDateRange {
  /** Nothing came before these days with which they could be compared. */
  isAllTime?: boolean
  /** What people have chosen. Figures of posts have none. */
  filters?: readonly InsightFilter[]
}

export interface InsightFilter extends AnalyticsFilter {
  /** "In" takes a list. */
  operator: 'Equal' | 'In'
  value: string | readonly string[]
}

/** Which events count. */
export interface InsightEvents {
  eventNames: readonly string[]
  groupBy?: AnalyticsField
  /** Only the largest groups. */
  limit?: number
  /** Besides what people have chosen. */
  filters?: readonly InsightFilter[]
}

/** Something that somebody did with a post or a feed. */
export interface ReaderEvent {
  id: string
  name: string
  sourceId?: string
  sourceName?: string
  timestamp: string
  /** What else is known of it depends on its name. */
  metadata?: {
    readLevel?: string
    reactionType?: string
    mediaContentType?: string
    /** Of a film: "Completed", "Partial" or "Started". */
    viewLevel?: string
    /** In seconds. */
    viewDuration?: number
    attachmentName?: string
    linkUrl?: string
    referrer?: string
    playLevel?: string
    response?: string
    postId?: string
    postType?: string
    feedId?: string
    feedIds?: string[]
    feedType?: string
  }
}

const { FieldName, ContentFeedEvent } = AnalyticsEnum

/** Several values of one field are a choice; of several fields, each limits the figures. */
export function buildFilterCriterion(
  { postIds = [], feedIds = [], filters = [] }: Pick<AnalyticsQueryCriteria, 'postIds' | 'feedIds' | 'filters'>,
  events: InsightEvents,
): AnalyticsFilterGroup[] {
  // Nobody features a feed.
  const isAboutFeeds = events.eventNames.includes(ContentFeedEvent.FeedView)
  const chosen = filters.filter(({ fieldName }) => !(isAboutFeeds && fieldName === FieldName.IsPromoted))
  const all = [
    ...postIds.map((value) => ({ fieldName: FieldName.PostId, operator: 'Equal', value })),
    ...feedIds.map((value) => ({ fieldName: FieldName.FeedId, operator: 'Equal', value })),
    ...chosen,
    ...(events.filters ?? []),
  ]
  return all.length > 0 ? [{ filters: all }] : []
}
