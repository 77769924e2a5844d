import { address } from '~/platform/requests/address'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'
import type { AnalyticsEventRecord, AnalyticsQuery, AnalyticsRangeResult } from './analytics-query'

/** Something that somebody did in the client. */
export interface AnalyticsEvent {
  eventName: string
  /** "connect" for the client's own events. */
  origin?: string
  /** What the event tells, as a record or as a list. */
  metaData?: Record<string, unknown> | { key: string; value: unknown }[]
}

/** Tells the server at once. What must not get lost goes through `analyticsUIService`. */
export const analyticsService = {
  /** Counts events: an answer for each of the `dateRanges`, in their order. */
  getAnalyticsReport: (query: AnalyticsQuery): Task<AnalyticsRangeResult[]> =>
    sendHttpRequest<{ results?: AnalyticsRangeResult[] }>({
      url: address`${base()}/pivotreports`,
      method: 'POST',
      data: query,
    }).map(({ results = [] }) => results),

  /** The events themselves; filter by "eventnames", "accountid", "startdate", "enddate", "channelId", "userid" and others. */
  getAnalyticsEvents: (criteria?: Criteria): Task<ListPage<AnalyticsEventRecord>> =>
    readPage<AnalyticsEventRecord>(address`${base()}/events`, criteria),

  createAnalyticsEvent: (event: AnalyticsEvent): Task<void> =>
    sendHttpRequest({ url: address`${base()}/events`, method: 'POST', data: event }),

  /** For what people do with posts. Such an event has its details in fields of its own. */
  createContentFeedEvent: (event: { eventName: string }): Task<void> =>
    sendHttpRequest({
      url: address`${configurationService.getContentFeedUrl()}/analytics/events`,
      method: 'POST',
      data: [event],
      ignoreJWTUpdate: true,
    }),
}

const base = configurationService.getAnalyticsUrl
