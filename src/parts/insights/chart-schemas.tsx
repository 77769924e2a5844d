import type { ComponentType } from 'react'
import type { AnalyticsQueryCriteria } from '~/data/insights/insight-query'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { t } from '~/platform/texts/texts'
import type { DateRangeBuckets } from '~/platform/time/periods'
import {
  ContentByTypeChart,
  EngagementChart,
  ReadLevelChart,
  ReferrerChart,
  ShownAndReadChart,
  TopFeedsList,
  TopPostsList,
} from './charts'
import { type AnalyticsColumn, eventColumns } from './event-columns'
import { ViewTimingChart } from './view-timing-chart'

export interface InsightChartProps {
  /** Its title, for screen readers. */
  name: string
  criteria: AnalyticsQueryCriteria
  buckets: DateRangeBuckets
}

/** A chart, and what is told of the events behind it. */
export interface ChartSchema {
  title: () => string
  Chart: ComponentType<InsightChartProps>
  eventNames: readonly string[]
  columns: readonly AnalyticsColumn[]
}

const { CommentAdded, FeedPostAdded, FeedView, PostImpression, PostView, ReactionAdded } =
  AnalyticsEnum.ContentFeedEvent
const { eventType, readLevel, referrer, post, postType, feeds, feedType } = eventColumns

/** By their names in addresses. */
export const chartSchemas = {
  postImpressionsVsViews: {
    title: () => t('EMPLOYEEAPP.ANALYTICS.CHARTS.IMPRESSIONS_VS_VIEWS', 'Shown and opened'),
    Chart: ShownAndReadChart,
    eventNames: [PostImpression, PostView],
    columns: [eventType],
  },
  engagement: {
    title: () => t('EMPLOYEEAPP.ANALYTICS.CHARTS.ENGAGEMENT', 'Reactions and comments'),
    Chart: EngagementChart,
    eventNames: [CommentAdded, ReactionAdded],
    columns: [eventType],
  },
  postReadLevel: {
    title: () => t('EMPLOYEEAPP.ANALYTICS.CHARTS.READ_LEVEL', 'How far people read'),
    Chart: ReadLevelChart,
    eventNames: [PostView],
    columns: [readLevel],
  },
  postReferrers: {
    title: () => t('EMPLOYEEAPP.ANALYTICS.CHARTS.REFERRERS', 'Where readers came from'),
    Chart: ReferrerChart,
    eventNames: [PostView],
    columns: [referrer],
  },
  viewTiming: {
    title: () => t('EMPLOYEEAPP.ANALYTICS.CHARTS.VIEW_TIMING', 'When people read'),
    Chart: ViewTimingChart,
    eventNames: [PostView],
    columns: [post, readLevel],
  },
  feedContentByType: {
    title: () => t('EMPLOYEEAPP.ANALYTICS.CHARTS.CONTENT_BY_TYPE', 'Kinds of new posts'),
    Chart: ContentByTypeChart,
    eventNames: [FeedPostAdded],
    columns: [post, postType, feeds],
  },
  feedTopViewedContent: {
    title: () => t('EMPLOYEEAPP.ANALYTICS.CHARTS.TOP_CONTENT', 'Most read'),
    Chart: TopPostsList,
    eventNames: [PostView],
    columns: [post, readLevel],
  },
  topFeeds: {
    title: () => t('EMPLOYEEAPP.ANALYTICS.CHARTS.TOP_FEEDS', 'Most visited'),
    Chart: TopFeedsList,
    eventNames: [FeedView],
    columns: [feeds, feedType],
  },
} as const satisfies Record<string, ChartSchema>

export type ChartId = keyof typeof chartSchemas
