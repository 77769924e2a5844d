import type { ReaderEvent } from '~/data/insights/insight-query'
import { getPostTypeLabel } from '~/data/posts/managing/managed-post'
import type { FeedPost } from '~/data/posts/post'
import { t } from '~/platform/texts/texts'
import {
  describeReaderEvent,
  describeMedia,
  describePlayLevel,
  describeReadLevel,
  describeReferrer,
  describeResponse,
  getFeedTypeLabel,
} from './insight-words'

/** What a list of events tells of each, besides who it was and when. An export has it under the same names. */
export interface AnalyticsColumn {
  propertyName: string
  /** Its heading. */
  name: () => string
  /** "Post" and "FeedList" are ids, for which names are shown. */
  dataType: 'Text' | 'Post' | 'FeedList'
  read: (event: ReaderEvent) => unknown
}

export type ReaderEventRow = ReturnType<typeof toReaderRow>

/** As tables and exports have it. */
export const toReaderRow = (event: ReaderEvent, columns: readonly AnalyticsColumn[]) => ({
  id: event.id,
  user: { id: event.sourceId, name: event.sourceName },
  timestamp: event.timestamp,
  ...(Object.fromEntries(columns.map(({ propertyName, read }) => [propertyName, read(event)])) as Record<
    string,
    unknown
  >),
})

const text = (propertyName: string, name: () => string, read: AnalyticsColumn['read']): AnalyticsColumn => ({
  propertyName,
  name,
  dataType: 'Text',
  read,
})

export const eventColumns = {
  eventType: text(
    'eventType',
    () => t('EMPLOYEEAPP.ANALYTICS.LABELS.EVENT_TYPE', 'What they did'),
    describeReaderEvent,
  ),
  readLevel: text(
    'readLevel',
    () => t('EMPLOYEEAPP.ANALYTICS.LABELS.READ_LEVEL', 'How far they read'),
    ({ metadata }) => describeReadLevel(metadata?.readLevel),
  ),
  referrer: text(
    'referrer',
    () => t('EMPLOYEEAPP.ANALYTICS.LABELS.REFERREAL_SOURCE', 'Where they came from'),
    ({ metadata }) => describeReferrer(metadata?.referrer),
  ),
  details: text(
    'details',
    () => t('COMMON.LABELS.DETAILS', 'Details'),
    ({ metadata = {} }) => describeMedia(metadata),
  ),
  attachmentName: text(
    'attachmentName',
    () => t('COMMON.LABELS.FILE_NAME', 'File name'),
    ({ metadata }) => metadata?.attachmentName,
  ),
  linkUrl: text(
    'linkUrl',
    () => t('COMMON.LABELS.LINK', 'Link'),
    ({ metadata }) => metadata?.linkUrl,
  ),
  playLevel: text(
    'playLevel',
    () => t('EMPLOYEEAPP.ANALYTICS.LABELS.NARRATION_PLAY_LEVEL', 'How far they listened'),
    ({ metadata }) => describePlayLevel(metadata?.playLevel),
  ),
  response: text(
    'response',
    () => t('EMPLOYEEAPP.ANALYTICS.LABELS.RESPONSE', 'Answer'),
    ({ metadata }) => describeResponse(metadata?.response),
  ),
  postType: text(
    'postType',
    () => t('EMPLOYEEAPP.ANALYTICS.LABELS.POST_TYPE', 'Kind of post'),
    ({ metadata }) => getPostTypeLabel({ postType: (metadata?.postType ?? 'Undefined') as FeedPost['postType'] }),
  ),
  feedType: text(
    'feedType',
    () => t('EMPLOYEEAPP.ANALYTICS.LABELS.FEED_TYPE', 'Kind of feed'),
    ({ metadata }) => getFeedTypeLabel(metadata?.feedType),
  ),
  post: {
    propertyName: 'postId',
    name: () => t('COMMON.RESOURCES.POST', 'Post'),
    dataType: 'Post',
    read: ({ metadata }) => metadata?.postId,
  },
  feeds: {
    propertyName: 'feedIds',
    name: () => t('COMMON.RESOURCES.FEED', 'Feed'),
    dataType: 'FeedList',
    read: ({ metadata: { feedIds, feedId } = {} }) => feedIds ?? (feedId ? [feedId] : []),
  },
} satisfies Record<string, AnalyticsColumn>
