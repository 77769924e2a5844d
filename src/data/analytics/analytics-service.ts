import { address } from '~/platform/requests/address'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'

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
  createAnalyticsEvent: (event: AnalyticsEvent): Task<void> =>
    sendHttpRequest({ url: address`${configurationService.getApiUrl()}analytics/events`, method: 'POST', data: event }),

  /** For what people do with posts. Such an event has its details in fields of its own. */
  createContentFeedEvent: (event: { eventName: string }): Task<void> =>
    sendHttpRequest({
      url: address`${configurationService.getContentFeedUrl()}/analytics/events`,
      method: 'POST',
      data: [event],
      ignoreJWTUpdate: true,
    }),
}
