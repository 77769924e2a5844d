import type { InsightEvents } from '~/data/insights/insight-query'
import type { FeedPost } from '~/data/posts/post'
import { isArticle } from '~/data/posts/post-actions'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { t } from '~/platform/texts/texts'
import { type AnalyticsColumn, eventColumns } from './event-columns'

/** A figure, and what is told of the events behind it. */
export interface MetricSchema extends InsightEvents {
  title: () => string
  columns: readonly AnalyticsColumn[]
  /** How many people it was, not how often. */
  countsPeople?: boolean
  /** They are a share of those for whom it is, or of those who follow. */
  shareOf?: 'audienceCount' | 'subscriberCount'
}

const {
  AttachmentOpen,
  CommentAdded,
  CommentReactionAdded,
  EventRsvpResponse,
  FeedPostAdded,
  MediaOpen,
  PostImpression,
  PostLinkClick,
  PostNarrationPlayback,
  PostView,
  ReactionAdded,
} = AnalyticsEnum.ContentFeedEvent

const engagements = [CommentAdded, ReactionAdded, CommentReactionAdded]
const { eventType, details, attachmentName, linkUrl, playLevel, response, post, postType, feeds } = eventColumns

/** By their names in addresses, which their cached answers have too. */
export const metricSchemas = {
  postImpressions: {
    title: () => t('EMPLOYEEAPP.ANALYTICS.METRICS.IMPRESSIONS', 'Shown'),
    eventNames: [PostImpression],
    columns: [eventType],
  },
  postReach: {
    title: () => t('EMPLOYEEAPP.ANALYTICS.METRICS.REACH', 'Reach'),
    eventNames: [PostView, ...engagements],
    countsPeople: true,
    shareOf: 'audienceCount',
    columns: [eventType],
  },
  postSubscriberReach: {
    title: () => t('EMPLOYEEAPP.ANALYTICS.METRICS.SUBSCRIBER_REACH', 'Reach among followers'),
    eventNames: [PostView, ...engagements],
    filters: [{ fieldName: AnalyticsEnum.FieldName.IsFollowing, operator: 'Equal', value: 'true' }],
    countsPeople: true,
    shareOf: 'subscriberCount',
    columns: [eventType],
  },
  engagementRate: {
    title: () => t('EMPLOYEEAPP.ANALYTICS.METRICS.ENGAGEMENT', 'Reacted or commented'),
    eventNames: engagements,
    countsPeople: true,
    shareOf: 'audienceCount',
    columns: [eventType],
  },
  postMediaViews: {
    title: () => t('EMPLOYEEAPP.ANALYTICS.METRICS.MEDIA_VIEWS', 'Looked at pictures'),
    eventNames: [MediaOpen],
    countsPeople: true,
    shareOf: 'audienceCount',
    columns: [details],
  },
  postAttachmentOpen: {
    title: () => t('EMPLOYEEAPP.ANALYTICS.METRICS.ATTACHMENTS', 'Opened files'),
    eventNames: [AttachmentOpen],
    countsPeople: true,
    columns: [attachmentName],
  },
  eventResponse: {
    title: () => t('EMPLOYEEAPP.ANALYTICS.METRICS.RESPONSES', 'Answered the invitation'),
    eventNames: [EventRsvpResponse],
    countsPeople: true,
    shareOf: 'audienceCount',
    columns: [response],
  },
  postLinkClicks: {
    title: () => t('EMPLOYEEAPP.ANALYTICS.METRICS.LINKS', 'Followed links'),
    eventNames: [PostLinkClick],
    countsPeople: true,
    columns: [linkUrl],
  },
  postNarrationUsage: {
    title: () => t('EMPLOYEEAPP.ANALYTICS.METRICS.NARRATION', 'Listened'),
    eventNames: [PostNarrationPlayback],
    countsPeople: true,
    columns: [feeds, playLevel],
  },
  newPosts: {
    title: () => t('EMPLOYEEAPP.ANALYTICS.METRICS.NEW_POSTS', 'New posts'),
    eventNames: [FeedPostAdded],
    columns: [post, postType, feeds],
  },
} as const satisfies Record<string, MetricSchema>

export type MetricId = keyof typeof metricSchemas

/** The figures that make sense only for some posts. */
export function getApplicableMetricsForPost(post: FeedPost): MetricId[] {
  const { attachments, postType, additionalInfo } = post
  const has = (embedType: string) => attachments.some((one) => one.embedType === embedType)
  const { Event } = FeedEnums.PostType
  const metrics: [MetricId, boolean][] = [
    ['postMediaViews', has('Inline') && postType !== Event && !isArticle(post)],
    ['postAttachmentOpen', has('Download')],
    ['eventResponse', postType === Event && additionalInfo?.canRsvp === true],
    ['postLinkClicks', isArticle(post) || hasLink(post)],
  ]
  return metrics.flatMap(([id, isApplicable]) => (isApplicable ? [id] : []))
}

const hasLink = ({ caption, captionContent, article }: FeedPost): boolean =>
  /https?:/.test(JSON.stringify([caption, captionContent, article]))
